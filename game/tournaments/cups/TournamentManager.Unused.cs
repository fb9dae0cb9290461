// Nothing in the game calls these yet.
using Quorvi.PlayFabPhotonPlugin;

public sealed partial class TournamentManager
{
    /// <summary>
    /// Seconds until the joined tournament ends, until joining closes, and until the next tournament starts; 0 for what doesn't apply now.
    /// </summary>
    public static float[] GetTimes()
    {
        var times = new float[3];
        if (!ConnectivityManager.Instance.IsInternetConnected())
            return times;
        if (Current is { } current)
            times[GetTournamentStatus()] = GetTime((int)current.type);
        else if (Next is { } next)
            times[2] = GetTime((int)next.type);
        return times;
    }

    /// <summary>0 if the player is in a tournament, 1 if one can be joined, else 2.</summary>
    public static int GetTournamentStatus() => Current is not { } current ? 2 : current.timeToEnd != null ? 0 : 1;

    /// <summary>The time left to join or to finish the current tournament, such as "01:02:03". Null if there is none.</summary>
    public static string? GetActualTournamentTime() => Current is { } current ? GetTimeString((int)current.type) : null;

    /// <summary>The result of <see cref="GetTime"/> as a text such as "01:02:03". Null if it is 0.</summary>
    public static string? GetTimeString(int id) => GetTime(id) is var time && time != 0f ? GetTimeText(time) : null;

    /// <summary>Whether the tournament can be joined, or the player is in it.</summary>
    public static bool TournamentActive(Tournament tournament) => tournament.joinEndDate != null || tournament.endDate != null;

    public static void Notif() => SetNotifications();

    /// <summary>Opens the same window as for all other kinds of tournaments.</summary>
    public static void OpenRegionalTournamentPopup() => OpenTournamentPopup();
}
