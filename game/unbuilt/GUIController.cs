/*
 * Keeps a stack of open windows and lets the back key close the top one through IClose. Windows
 * enter by AddToBackQueue and leave by RemoveFromBakcQueue. Handling the key does not itself
 * remove the entry, so the closing code has to.
 */
using System.Collections.Generic;
using Engine;

/// <summary>The root of the user interface; there is little of it yet.</summary>
public sealed class GUIController : Component
{
    public SceneObject? dailyButton;
    public AdPopup? adOffPopup;
    public PlayerPrefsConflictPopup? playerPrefsConflictPopup;
    public FacebookConflictPopup? facebookConflictPopup;
    public StarterpackButton? starterPackButton;
    public TournamentButtonController? tournamentButton;
    public TournamentProgress? tournamentProgress;
    public CompetitionController? competition;
    public MenuCompetitionController? competitionMenuView;
    public RaterWindow? rater;
    public RaterWindow2? rater2;

    /// <summary>The open windows; the back key closes the last one.</summary>
    private readonly List<SceneObject> backQueue = [];

    public static GUIController? instance => World.One<GUIController>();

    public void Init() => NitroPanel.instance?.Init();

    public void InitGuildButton()
    {
    }

    public void InitTournamentButton()
    {
    }

    public void ShowDaily(bool force)
    {
    }

    public void ShowCompetition()
    {
    }

    public void ShowRater()
    {
        // Variant 1 alone selects rater2; any other value falls to rater. An unassigned window is
        // skipped silently.
        if (StandardRater.Instance.RaterWindowVariant == 1)
            rater2?.Show();
        else
            rater?.Show();
    }

    public void ShowThanksPopup()
    {
    }

    public void AddToBackQueue(SceneObject window) => backQueue.Add(window);

    /// <summary>
    /// Drops the newest entry, whichever window calls, so windows must leave in the reverse order
    /// of opening. An empty list is left as it is.
    /// </summary>
    public void RemoveFromBakcQueue()
    {
        if (backQueue.Count > 0)
            backQueue.RemoveAt(backQueue.Count - 1);
    }

    public void CloseAllWindows()
    {
    }

    public void ShowUpSwipeInfo()
    {
    }

    public void ShowLeftSwipeInfo()
    {
    }

    public void ShowRightSwipeInfo()
    {
    }

    public void HideSwipeInfo()
    {
    }

    protected override void OnStep()
    {
        // The count comes first, so the back key is not queried while no window is listed.
        if (backQueue.Count > 0 && Input.UseBack())
            backQueue[^1].Get<IClose>()?.Close();
    }
}
