using System;
using Quorvi.PlayFabPhotonPlugin;

/// <content>What buttons and windows need to know about tournaments.</content>
public sealed partial class TournamentManager
{
    /// <summary>The tournament whose result has already opened by itself.</summary>
    private string? announced;

    /// <summary>Opens the window that fits: a prize that waits, the tournament that the player is in, or the next one.</summary>
    public static void OpenTournamentPopup()
    {
        GUIController gui = GUIController.instance;
        if (!ConnectivityManager.Instance.IsInternetConnected())
            gui.failPopup.Tell("no_internet_connection");
        else if (ToCollect is { } ended)
            gui.activeTournamentPopup.Show(ended);
        else if (Current is { timeToEnd: not null } joined)
            gui.activeTournamentPopup.Show(joined);
        else if (Current is { } open)
            gui.startTournamentPopup.Show(open, isOpen: true);
        else if (Next is { } next)
            gui.startTournamentPopup.Show(next, isOpen: false);
        else
            gui.failPopup.Tell("connection_toserver_fail");
    }

    public static TournamentButtonState GetButtonState() =>
        removal.Value.Length > 0 && leaving is { kickEnable: true } ? TournamentButtonState.TournamentInactive
        : ToCollect != null ? TournamentButtonState.GetReward
        : Current is not { } current ? TournamentButtonState.TournamentInactive
        : current.timeToEnd != null ? TournamentButtonState.InTournament
        : TournamentButtonState.JoinToTournament;

    /// <summary>Finds a tournament by the number of its kind.</summary>
    public static Tournament? GetTournamentById(int id) => tournaments.Find(tournament => (int)tournament.type == id);

    public static TournamentStatus GetTournamentStatus(int id) => GetTournamentById(id)?.GetStatus() ?? TournamentStatus.NotAvailable;

    /// <summary>Seconds until the tournament of a kind ends, if the player is in it. Otherwise until joining closes or opens.</summary>
    public static float GetTime(int id)
    {
        if (GetTournamentById(id) is not { } tournament || tournament.rewarded)
            return 0f;
        return (float)((tournament.Ends ?? tournament.JoinEnds ?? tournament.NextStarts) - ServerClock.Now).TotalSeconds;
    }

    public static string GetTimeText(float seconds) => TimeText.Clock(seconds);

    public static int GetTournamentsCount() => tournaments.Count;

    /// <summary>Whether there is a tournament for advanced players.</summary>
    public static bool isPlayerWhale() => GetTournamentById((int)TournamentType.Premium) != null;

    /// <summary>Opens the result of an ended tournament by itself, once after each start of the game.</summary>
    private static void AnnounceEnd()
    {
        // If the prize was already requested, the result is shown when the prize arrives.
        if (ToCollect is not { } ended || ended.name == Instance.announced || collecting.Value.StartsWith(ended.name + ";", StringComparison.Ordinal))
            return;
        Instance.announced = ended.name;
        // Save now: scores are only sent after a save, and the service refuses them once the prize is collected.
        PlayerPrefsController.SaveAndSend();
        Doorbell.Ring(Visitor.CupEnd, OpenTournamentPopup, static () => RewardToCollect && ConnectivityManager.Instance.IsInternetConnected() && !PlayFabHelper.IsElsewhere);
    }
}
