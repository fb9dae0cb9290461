using System;
using Quorvi.PlayFabPhotonPlugin;

/// <content>What buttons and windows ask.</content>
public sealed partial class TournamentManager
{
    /// <summary>The tournament whose result has shown by itself.</summary>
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

    /// <summary>The tournament of a kind, by its number.</summary>
    public static Tournament? GetTournamentById(int id) => tournaments.Find(tournament => (int)tournament.type == id);

    public static TournamentStatus GetTournamentStatus(int id) => GetTournamentById(id)?.GetStatus() ?? TournamentStatus.NotAvailable;

    /// <summary>Seconds until the tournament of a kind opens, closes or ends, whichever comes next.</summary>
    public static float GetTime(int id)
    {
        if (GetTournamentById(id) is not { } tournament || tournament.rewarded)
            return 0f;
        return (float)((tournament.Ends ?? tournament.JoinEnds ?? tournament.NextStarts) - ServerClock.Now).TotalSeconds;
    }

    public static string GetTimeText(float seconds) => TimeText.Clock(seconds);

    public static int GetTournamentsCount() => tournaments.Count;

    /// <summary>There is a tournament for those who have come far.</summary>
    public static bool isPlayerWhale() => GetTournamentById((int)TournamentType.Premium) != null;

    /// <summary>The result of an ended tournament shows by itself, once in each run of the game.</summary>
    private static void AnnounceEnd()
    {
        // One whose prize is on its way shows it when that has come.
        if (ToCollect is not { } ended || ended.name == Instance.announced || collecting.Value.StartsWith(ended.name + ";", StringComparison.Ordinal))
            return;
        Instance.announced = ended.name;
        // The last of the score follows: once the prize is taken it is too late for it.
        PlayerPrefsController.SaveAndSend();
        Doorbell.Ring(Visitor.CupEnd, OpenTournamentPopup, static () => RewardToCollect && ConnectivityManager.Instance.IsInternetConnected() && !PlayFabHelper.IsElsewhere);
    }
}
