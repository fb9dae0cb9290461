using System;
using System.Collections.Generic;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <content>Knows which account the state on this device belongs to. Until that is settled, nothing is uploaded.</content>
/// <remarks>
/// After each login, the state is compared with the cloud's copy: docs/accounts.md lists the cases. Uploads carry a mark, so that this device
/// recognises its own copies.
/// </remarks>
public static partial class PlayerPrefsManager
{
    /// <summary>Key of the account whose copy was compared last.</summary>
    private const string LastUserPrefName = Prefix + "LastUser";

    /// <summary>Key of the name of the service for which the last comparison was settled.</summary>
    private const string LastServicePrefName = Prefix + "LastService";

    /// <summary>Key of the name of the copy that this device has last uploaded or compared.</summary>
    private const string LastCopyPrefName = Prefix + "LastCopy";

    /// <summary>Key of the mark of an upload that may not have arrived.</summary>
    private const string MarkPrefName = Prefix + "Mark";

    private static Standing standing = new();

    /// <summary>Returns when the state on this device was last played, in UTC. Code in a higher layer sets this function.</summary>
    public static Func<DateTime> LastPlayed { get; set; } = static () => PlayFabHelper.CurrentDate;

    /// <inheritdoc cref="Standing.CopyLastPlayed"/>
    public static DateTime? CopyLastPlayed => standing.CopyLastPlayed;

    /// <summary>Whether it is settled that the state on this device belongs to the account that is logged in.</summary>
    public static bool IsSettled => standing.Owner != null && standing.Owner == PlayFabAuthentication.PlayFabId;

    /// <summary>Whether the state on this device belongs to another account of this service than the one that is logged in.</summary>
    public static bool IsAnothers =>
        LastOwner is { Length: > 0 } owner && owner != PlayFabAuthentication.PlayFabId
            && Settings.GetString(LastServicePrefName) == BackendAddress.Name;

    /// <summary>The id of the account to which the state on this device belonged at the last comparison; empty before the first one.</summary>
    public static string LastOwner => Settings.GetString(LastUserPrefName);

    /// <summary>Whether this device may be logged in to another account for a moment.</summary>
    public static bool IsAway => standing.IsAway;

    /// <summary>Whether the game is logged in to the account to which the state on this device belongs.</summary>
    public static bool MaySend => IsSettled && !IsAway;

    /// <summary>Stops all uploads while this device may be logged in to another account.</summary>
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

    /// <summary>Whether the state on this device is based on this copy, and so at least as new.</summary>
    private static bool IsKnown(PlayerPrefsData copy)
    {
        // Only the beginning of the mark is compared: an upload that is repeated, because its answer got lost, has another end.
        string name = CopyName(copy.revisionData.deviceId, IdOf(copy.mark));
        return (Settings.GetString(LastCopyPrefName) + " ").StartsWith(name + " ", StringComparison.Ordinal)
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

    /// <summary>Returns the beginning of the mark for the next upload. It is saved at once, because the answer to the upload may get lost.</summary>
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
        if (arrivedMark == null || IdOf(arrivedMark) != Settings.GetString(MarkPrefName))
            return;
        Settings.SetString(LastCopyPrefName, CopyName(DeviceId.Value, arrivedMark));
        Settings.Delete(MarkPrefName);
    }

    private static string IdOf(string mark) => mark.Split(' ')[0];

    private static string CopyName(string device, string mark) => device + " " + mark;

    /// <param name="Owner">The account that the state is known to belong to; null until that is settled.</param>
    /// <param name="IsAway">True while the device may be logged in to another account.</param>
    /// <param name="Copy">The name of the copy that was fetched last.</param>
    /// <param name="CopyLastPlayed">When that copy was last played; null if that isn't known.</param>
    private sealed record Standing(string? Owner = null, bool IsAway = false, string Copy = "", DateTime? CopyLastPlayed = null);
}
