/*
 * Keeps the side button's badge, caption and pulse in step with the player's tournament. About
 * once a second, OnStep asks TournamentManager for the state and passes it to SetState, which
 * stores it and lets Refresh draw it. SetActive and SetParticleActive end in the same Refresh, so
 * the look is derived in one place.
 */
using Engine;
using Quorvi.Localization;

/// <summary>The states of the tournament button beside the race.</summary>
public enum TournamentButtonState
{
    TournamentInactive = 0,
    JoinToTournament = 1,
    InTournament = 2,
    GetReward = 3,
}

/// <summary>A button beside the race: opens the tournaments and shows their state.</summary>
public sealed class TournamentButtonController : Component
{
    private const float AskSeconds = 1f;

    private SideButton button = null!;
    private Pulse pulse = null!;
    private TournamentButtonState state;
    private bool isCalm;
    private float untilAsked;

    /// <summary>
    /// Tournaments open after the first ascend. A join ends the current run, and new players shall not lose their first one.
    /// </summary>
    public static bool IsOpen => PlayerDataController.AscendsCount >= 1;

    public static TournamentButtonController Add(SideButton button)
    {
        var controller = button.Object.Add<TournamentButtonController>();
        controller.button = button;
        controller.pulse = button.Object.Add<Pulse>();
        // The button and the pulse have to be set before this, because SetState ends in Refresh,
        // which uses both.
        controller.SetState(TournamentButtonState.TournamentInactive);
        return controller;
    }

    public void SetActive(bool value)
    {
        Object.Active = value && IsOpen;
        SetState(TournamentManager.GetButtonState());
    }

    /// <summary>Allows or forbids the pulsing.</summary>
    public void SetParticleActive(bool value)
    {
        isCalm = !value;
        Refresh();
    }

    public void SetState(TournamentButtonState newState)
    {
        state = IsOpen ? newState : TournamentButtonState.TournamentInactive;
        Refresh();
    }

    protected override void OnStep()
    {
        // Unscaled time keeps the query going at any game speed. untilAsked starts at 0, so the
        // first step asks at once.
        untilAsked -= Time.unscaledDeltaTime;
        if (untilAsked > 0f)
            return;
        untilAsked = AskSeconds;
        SetState(TournamentManager.GetButtonState());
    }

    private void Refresh()
    {
        button.Badge.Count = state switch
        {
            TournamentButtonState.GetReward => 1,
            TournamentButtonState.JoinToTournament => -1,
            _ => 0,
        };
        // Has to come after the badge is set: a count of 1 or -1 lets the button pulse, 0 doesn't,
        // and isCalm stops it in either case.
        pulse.Enabled = button.Badge.Count != 0 && !isCalm;
        // A joined tournament shows its time left, which counts down because OnStep redraws it
        // about every second. Without an end time, it falls through to the plain caption.
        button.Text = state switch
        {
            TournamentButtonState.JoinToTournament => LocalizationManager.GetText("hud_cup_join"),
            TournamentButtonState.GetReward => LocalizationManager.GetText("hud_cup_finished"),
            TournamentButtonState.InTournament when TournamentManager.Current is { Ends: { } end } => TimeLeft(end),
            _ => LocalizationManager.GetText("hud_cup"),
        };
    }

    private static string TimeLeft(System.DateTime end) => TimeText.Of((end - ServerClock.Now).TotalSeconds);
}
