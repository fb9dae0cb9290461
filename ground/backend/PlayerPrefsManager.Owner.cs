using System.Collections.Generic;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <content>Whose save this is, and whether that is settled: only then anything goes up.</content>
/// <remarks>
/// It is settled by a look at the copy in the cloud, after each login and after another device has played. The copy is known if it
/// went up from here or was dealt with here: what has happened since is newer. Of any other copy nobody can tell but the player.
/// So each upload bears a mark, which also a data folder from a backup can't know.
/// </remarks>
public static partial class PlayerPrefsManager
{
    /// <summary>The account whose copy was dealt with last: the state here is its own.</summary>
    private const string LastUserPrefName = Prefix + "LastUser";

    /// <summary>The service that has this account.</summary>
    private const string LastServicePrefName = Prefix + "LastService";

    /// <summary>The name of the copy that the cloud is known to hold for it.</summary>
    private const string LastCopyPrefName = Prefix + "LastCopy";

    /// <summary>The mark of an upload of which nobody knows yet whether it has arrived.</summary>
    private const string MarkPrefName = Prefix + "Mark";

    private static Standing standing = new();

    /// <summary>Whether the state here goes to the account that is logged in.</summary>
    public static bool IsSettled => standing.Owner != null && standing.Owner == PlayFabAuthentication.PlayFabId;

    /// <summary>Whether the state here belongs to another account of this service than the one that is logged in.</summary>
    public static bool IsAnothers =>
        Settings.GetString(LastUserPrefName) is { Length: > 0 } owner && owner != PlayFabAuthentication.PlayFabId
            && Settings.GetString(LastServicePrefName) == BackendAddress.Name;

    private static bool MaySend => IsSettled && !standing.IsAway;

    /// <summary>Holds all uploads back while sign-ins take this device to other accounts for a moment.</summary>
    public static void DisableSend() => standing = standing with { IsAway = true };

    public static void EnableSend()
    {
        standing = standing with { IsAway = false };
        StartSendCourutine();
    }

    /// <summary>Holds all uploads back until the next comparison is settled.</summary>
    public static void HoldUntilCompared() => standing = standing with { Owner = null };

    private static void Settle()
    {
        standing = standing with { Owner = PlayFabAuthentication.PlayFabId };
        Settings.SetString(LastUserPrefName, standing.Owner ?? "");
        Settings.SetString(LastServicePrefName, BackendAddress.Name);
        Settings.SetString(LastCopyPrefName, standing.Copy);
        Settings.Delete(MarkPrefName);
        StartSendCourutine();
    }

    /// <summary>Whether the state here has come out of this copy.</summary>
    private static bool IsKnown(PlayerPrefsData copy)
    {
        string name = CopyName(copy.revisionData.deviceId, copy.mark);
        return name == Settings.GetString(LastCopyPrefName)
            || name == CopyName(DeviceId.Value, Settings.GetString(MarkPrefName))
            || IsSameHere(copy.playerPrefs);
    }

    private static bool IsSameHere(Dictionary<string, string> state)
    {
        foreach ((string key, string value) in state)
        {
            if (!Settings.Has(Prefix + key) || Get(key, "") != value)
                return false;
        }
        return state.Count == Keys.Count;
    }

    /// <summary>The mark of the next upload. It is kept before that leaves: the copy is known also if the answer gets lost.</summary>
    private static string NextMark()
    {
        string mark = Settings.GetString(MarkPrefName);
        if (mark.Length > 0)
            return mark;
        mark = PlayFabAuthentication.GetDate() + PlayFabAuthentication.RandomString();
        Settings.SetString(MarkPrefName, mark);
        Settings.Flush();
        return mark;
    }

    private static void TakeNote(string? arrivedMark)
    {
        if (arrivedMark == null || arrivedMark != Settings.GetString(MarkPrefName))
            return;
        Settings.SetString(LastCopyPrefName, CopyName(DeviceId.Value, arrivedMark));
        Settings.Delete(MarkPrefName);
    }

    private static string CopyName(string device, string mark) => device + " " + mark;

    /// <param name="Owner">The account for which it is settled; null while it isn't for any.</param>
    /// <param name="IsAway">The device visits other accounts.</param>
    /// <param name="Copy">The name of the copy that was fetched last.</param>
    private sealed record Standing(string? Owner = null, bool IsAway = false, string Copy = "");
}
