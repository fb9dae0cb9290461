/*
 * Keeps the player's answer to the rating prompt and passes the prompt's rules to
 * AppRaterController, which decides whether it may show. A subclass's Init() hands its getters and
 * window actions to the longer Init, which loads the saved answer and registers them. Show then
 * launches the prompt, and the window answers through NoAction, LowAction or HighAction. Init has
 * to run before these, because getting Instance doesn't load what was saved.
 */
using System;
using Engine;
using Quorvi.Rater.Controller;

namespace Quorvi.Rater.Standard;

/// <summary>Saves the player's answer, and opens the review page after a high rating. Reports the answer if an analytics action is set.</summary>
public abstract class StandardRaterBase<T> : Component
    where T : StandardRaterBase<T>, new()
{
    private const string RatedKey = "Rater";
    private const string SkipsKey = "RaterSkips";
    /// <summary>
    /// Stored in place of the count once the limit is reached, so HasSkippedTooMuchTimes doesn't
    /// depend on a later value of MaxSkips.
    /// </summary>
    private const int DisabledBySkips = -1;

    /// <summary>
    /// Static in a generic class, so each T has an instance of its own. The settings keys are the
    /// same for all of them.
    /// </summary>
    private static T? instance;

    private bool rated;
    private int skips;
    private bool ratedHighAndMinimized;
    private Action<string, string>? analyticsAction;

    /// <summary>
    /// A destroyed component counts as missing here and is replaced by one that survives scene
    /// changes.
    /// </summary>
    public static T Instance => Life.Alive(instance) ? instance : instance = SceneObject.Surviving<T>();

    public int MaxSkips => AppRaterController.MaxSkips;

    public string? ReviewUrl => AppRaterController.ReviewUrl;

    public int RaterWindowVariant => AppRaterController.RaterWindowVariant;

    public string? RaterFeedbackMail => AppRaterController.RaterFeedbackMail;

    public abstract void Init();

    public void Init(
        Func<int> sessionGetter,
        Func<int> gameCounterGetter,
        Func<int> gameBalanceGetter,
        Func<int> wonInARowGetter,
        Func<bool> canLaunchWindowFunc,
        Action launchWindowAction)
    {
        // Comes first because the two checks registered next read rated and skips.
        Load();
        AppRaterController.SetRaterHasRatedFunc(HasRatedAlready);
        AppRaterController.SetRaterHasSkippedTooMuchTimes(HasSkippedTooMuchTimes);
        AppRaterController.Init();
        // GEqualThan lets a value equal to its target pass, such as 3 sessions with a target of 3.
        AppRaterController.SetCondition("apprater_cond_gamesession", sessionGetter, ConditionOperator.GEqualThan);
        AppRaterController.SetCondition("apprater_cond_game_counter", gameCounterGetter, ConditionOperator.GEqualThan);
        AppRaterController.SetCondition("apprater_cond_minimum_game_balance", gameBalanceGetter, ConditionOperator.GEqualThan);
        AppRaterController.SetCondition("apprater_cond_minimum_win_in_row", wonInARowGetter, ConditionOperator.GEqualThan);
        AppRaterController.SetRaterWindowReadinessGetter(canLaunchWindowFunc);
        AppRaterController.SetRaterLaunchAction(launchWindowAction);
    }

    public bool CanShow(string trigger) => GetDebugResultForTrigger(trigger) == RaterShowResult.Ok;

    /// <summary>Launches the prompt if the player may be asked now. Returns whether it did. The window may open a little later.</summary>
    public bool Show(string trigger) => AppRaterController.ShowAppRater(trigger);

    /// <summary>The player has answered "later".</summary>
    public void NoAction()
    {
        Report(RaterResult.Later);
        if (MaxSkips <= 0)
            return;
        skips++;
        // With MaxSkips 3, the first two answers store 1 and 2, and the third stores -1.
        if (skips >= MaxSkips)
            skips = DisabledBySkips;
        Save();
    }

    public void LowAction()
    {
        rated = true;
        Report(RaterResult.Low);
        Save();
    }

    public void HighAction()
    {
        rated = true;
        Report(RaterResult.High);
        // Set before the page opens, because opening it can send the game to the background.
        // OnPaused then reports the return.
        ratedHighAndMinimized = true;
        OpenReviewURL();
        Save();
    }

    public bool HasRatedAlready() => rated;

    public bool HasSkippedTooMuchTimes() => skips == DisabledBySkips;

    /// <summary>Opens the game's page in the store. A build that is in no store yet has none.</summary>
    public void OpenReviewURL()
    {
        if (ReviewUrl is { Length: > 0 } page)
            DesktopShell.OpenLink(page);
    }

    public void SetAnalyticsAction(Action<string, string> action) => analyticsAction = action;

    public void SetParent(SceneObject parent) => Transform.SetParent(parent.Transform);

    public void SetConfigUrlOverride(string url) => AppRaterController.SetConfigUrlOverride(url);

    public RaterShowResult GetDebugResultForTrigger(string trigger) => AppRaterController.CanShowRaterForTrigger(trigger);

    public string GetDebugString()
    {
        // The disabled state is tested first, as its -1 would otherwise print as a count, like
        // -1/3.
        string skipped = HasSkippedTooMuchTimes() ? $"Disabled ({MaxSkips})" : MaxSkips >= 1 ? $"{skips}/{MaxSkips}" : "Not used";
        return AppRaterController.GetDebugString() + "\nSkips to disable: " + skipped;
    }

    public string GetTag() => "[StandardRater] ";

    protected override void OnPaused(bool paused)
    {
        if (paused)
            return;
        if (ratedHighAndMinimized)
            Report(RaterResult.CameBackAfterHigh);
        // Cleared on each return, so that later returns don't report the same rating again.
        ratedHighAndMinimized = false;
    }

    private void Report(RaterResult result)
    {
        if (analyticsAction != null && AppRaterController.GetAnalyticsEventFor(result) is { } pair)
            analyticsAction(pair.category, pair.action);
    }

    private void Load()
    {
        rated = Settings.GetInt(RatedKey) == 1;
        skips = Settings.GetInt(SkipsKey);
    }

    private void Save()
    {
        Settings.SetInt(RatedKey, rated ? 1 : 0);
        Settings.SetInt(SkipsKey, skips);
        Settings.Flush();
    }
}
