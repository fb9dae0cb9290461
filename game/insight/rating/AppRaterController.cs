/*
 * Weighs the callbacks and conditions that the game registers, together with the loaded settings,
 * when an occasion to ask arises. Init loads the build's settings and may start a download.
 * ShowAppRater then consults CanShowRaterForTrigger, which returns the first obstacle it finds,
 * and only on Ok marks the session, raises RaterWillOpen and runs the launch action. Register the
 * has-rated callback before Init, which uses it to decide whether to download.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text;

namespace Quorvi.Rater.Controller;

/// <summary>Decides whether the player may be asked for a rating now. A trigger is the name of an occasion to ask.</summary>
public static partial class AppRaterController
{
    private static readonly Dictionary<string, ICondition> conditions = [];
    private static Func<bool>? isRaterWindowReady;
    private static Action? launchRaterWindow;
    private static Func<bool>? alreadyRated;
    private static Func<bool>? skippedTooMuchTimes;

    /// <summary>Raised just before the launch action is called. That action may open the window a little later.</summary>
    public static event Action? RaterWillOpen;

    /// <summary>Whether the player was asked since the game was started. The game asks only once per start.</summary>
    public static bool ShownInSession { get; private set; }

    public static void Init()
    {
        // Must come before the download, which takes its address from these values and leaves them
        // in force when it fails.
        LoadInitialValues();
        if (ShouldTryDownloading())
            DownloadConfig();
    }

    /// <summary>
    /// Without a registered callback the player counts as not having rated, so this is true.
    /// </summary>
    public static bool ShouldTryDownloading() => alreadyRated == null || !alreadyRated();

    public static void SetRaterLaunchAction(Action action) => launchRaterWindow = action;

    public static void SetRaterHasRatedFunc(Func<bool> f) => alreadyRated = f;

    public static void SetRaterHasSkippedTooMuchTimes(Func<bool> f) => skippedTooMuchTimes = f;

    public static void SetRaterWindowReadinessGetter(Func<bool> f) => isRaterWindowReady = f;

    /// <summary>
    /// The name must be the full settings key, because it also finds the target in targetValues.
    /// The lambda looks the target up when it is called, not here, and throws if the key is missing
    /// or the target isn't a bool.
    /// </summary>
    public static void SetCondition(string conditionName, Func<bool> getter, ConditionOperator comparisonOperator) =>
        conditions[conditionName] = new Condition<bool>(() => (bool)targetValues[conditionName], getter, comparisonOperator);

    /// <summary>
    /// The target must have been read as an int: "3" fits, but "3.5" is kept as a string and the
    /// cast would throw.
    /// </summary>
    public static void SetCondition(string conditionName, Func<int> getter, ConditionOperator comparisonOperator) =>
        conditions[conditionName] = new Condition<int>(() => (int)targetValues[conditionName], getter, comparisonOperator);

    /// <summary>Calls the launch action, which opens the window, if the player may be asked now. Returns whether it did.</summary>
    public static bool ShowAppRater(string trigger)
    {
        if (CanShowRaterForTrigger(trigger) != RaterShowResult.Ok)
            return false;
        // Set before the event is raised, so a handler that calls ShowAppRater again gets false.
        ShownInSession = true;
        RaterWillOpen?.Invoke();
        LaunchRater();
        return true;
    }

    public static RaterShowResult CanShowRaterForTrigger(string trigger)
    {
        // A null configReceived blocks only once a download has begun; if Init skipped the
        // download, this check passes.
        if (configReceived == null && debugConfigDownloadAttempted)
            return RaterShowResult.ConfigBeingDownloaded;
        if (ShownInSession)
            return RaterShowResult.AlreadyShown;
        if (!raterEnabled)
            return RaterShowResult.IsNotEnabled;
        if (!string.Equals(trigger, raterTrigger, StringComparison.Ordinal))
            return RaterShowResult.InactiveTrigger;
        if (alreadyRated != null && alreadyRated())
            return RaterShowResult.AlreadyRated;
        if (skippedTooMuchTimes != null && skippedTooMuchTimes())
            return RaterShowResult.SkippedTooManyTimes;
        if (isRaterWindowReady != null && !isRaterWindowReady())
            return RaterShowResult.WindowNotReady;
        if (!NetworkState.IsConnected())
            return RaterShowResult.NoConnection;
        // All conditions must hold; with none registered the answer is Ok.
        foreach (ICondition condition in conditions.Values)
        {
            if (!condition.IsSatisfied())
                return RaterShowResult.ConditionsNotSatisfied;
        }
        return RaterShowResult.Ok;
    }

    public static string GetDebugString()
    {
        var text = new StringBuilder();
        Line("Config download attempted: ", debugConfigDownloadAttempted);
        // "-" means that no answer has come yet, False that the download failed.
        Line("Received config: ", configReceived?.ToString() ?? "-");
        Line("Config valid: ", debugConfigValid?.ToString() ?? "-");
        Line("Config name: ", currentConfigName);
        Line("Review url: ", ReviewUrl);
        Line("Condition count: ", conditions.Count);
        Line("Trigger: ", raterTrigger);
        foreach ((string name, ICondition condition) in conditions)
            Line(name + " => ", condition.GetDebugString());
        Line("Variant: ", RaterWindowVariant);
        Line("Mail: ", RaterFeedbackMail);
        return text.ToString();

        void Line(string label, object? value) => text.Append(CultureInfo.InvariantCulture, $"{label}{value}\n");
    }

    private static void LaunchRater() => launchRaterWindow?.Invoke();
}
