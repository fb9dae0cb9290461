// Nothing in the game calls these yet.
using Quorvi.PlayFabPhotonPlugin;

public sealed partial class TournamentManager
{
    /// <summary>Seconds until the joined one ends, until joining closes, and until the next one starts; only the one that counts now isn't 0.</summary>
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

    /// <summary>0 in a tournament, 1 while one can be joined, else 2.</summary>
    public static int GetTournamentStatus() => Current is not { } current ? 2 : current.timeToEnd != null ? 0 : 1;

    /// <summary>The time of the present one as a clock; null without one.</summary>
    public static string? GetActualTournamentTime() => Current is { } current ? GetTimeString((int)current.type) : null;

    /// <summary>The time of the one of a kind as a clock; null if there is none.</summary>
    public static string? GetTimeString(int id) => GetTime(id) is var time && time != 0f ? GetTimeText(time) : null;

    /// <summary>It can be joined, or the player is in it.</summary>
    public static bool TournamentActive(Tournament tournament) => tournament.joinEndDate != null || tournament.endDate != null;

    public static void Notif() => SetNotifications();

    /// <summary>All kinds share one set of windows.</summary>
    public static void OpenRegionalTournamentPopup() => OpenTournamentPopup();
}
