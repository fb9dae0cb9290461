using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.Json;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Invitations by link, and the records that friends see of each other. Both need a server.</summary>
public static class FirebaseDynamicLinksHelper
{
    /// <summary>The error of <see cref="GetFriendsList"/> for a player without friends.</summary>
    public const string NoFriends = "Friends count is 0";

    private const string RefererKey = "refererFirebaseID";
    private const string Query = "refererId=";
    private const float RetrySeconds = 10f;
    private const int LongestId = 40;

    private static int maxFriends;
    private static bool initialized;
    private static Routine? waiting;

    /// <summary>Whether the game uses a server, on which friends can meet.</summary>
    public static bool HasServer => BackendAddress.Server != null;

    private static string? Me => PlayFabAuthentication.LoggedIn ? PlayFabAuthentication.PlayFabId : null;

    public static void Initialize(string link, string domain, string androidPackageName, string iosPackageName, string databaseUrl, int maxFriendsCount)
    {
        maxFriends = maxFriendsCount;
        initialized = true;
        Host.AddressCame = static link => Open(link);
        if (Host.Address == null || !Open(Host.Address))
            SendRefererInfoToDatabase();

        // Without a server, only store the invitation for the next start with a server.
        static bool Open(string link) => HasServer ? InviteFriendsController.Take(link) : DynamicLinkReceived(link);
    }

    /// <summary>Takes an invitation: a whole link, or only its id.</summary>
    /// <returns>False if the id is invalid or the player's own.</returns>
    public static bool DynamicLinkReceived(string link)
    {
        string id = IdIn(link.Trim());
        // The id becomes part of a path, so it may only have letters and digits.
        if (id.Length is 0 or > LongestId || !id.All(char.IsAsciiLetterOrDigit) || (Me != null && id.StartsWith(Me, StringComparison.Ordinal)))
            return false;
        Settings.SetString(RefererKey, id);
        SendRefererInfoToDatabase();
        return true;
    }

    /// <summary>Gets the player's own link, which they can send to friends.</summary>
    public static void GetDynamicLink(Action<string> onSuccess, Action<string> onFail)
    {
        if (!initialized || Me == null || BackendAddress.Server is not { } server)
            onFail("GetDynamicLink error: not initialized");
        else
            BackendClient.Send("invitation", null, answer => onSuccess(new Uri(server, "welcome/?" + Query + answer.GetString()).ToString()), error => onFail(error.Message));
    }

    public static void GetCurrentUser(Action<FirebaseUserData> onSuccess, Action<string> onFail)
    {
        if (Me is { } id)
            GetUser(id, onSuccess, onFail);
        else
            onFail("nobody is signed in");
    }

    public static void GetUser(string userId, Action<FirebaseUserData> onSuccess, Action<string> onFail) => Read("Users/" + userId, text =>
    {
        if (text == null)
            onFail("GetUser fail. user not found in database");
        else
            onSuccess(FirebaseUserData.Read(text));
    }, message => onFail("GetUser encountered an error: " + message));

    /// <summary>Gets the records of all friends, in no particular order.</summary>
    public static void GetFriendsList(Action<List<FirebaseUserData>> onSuccess, Action<string> onFail) => BackendClient.Send("friends", null, answer =>
    {
        var friends = new List<FirebaseUserData>();
        foreach (JsonElement record in answer.EnumerateArray())
            friends.Add(FirebaseUserData.Read(record.GetString()!));
        if (friends.Count == 0)
            onFail(NoFriends);
        else
            onSuccess(friends);
    }, error => onFail(error.Message));

    /// <summary>Publishes name, best stage and car; the rest of the record stays as it is.</summary>
    public static void UpdateCurrentUserData(FirebaseUserData record)
    {
        if (!HasServer || Me is not { } id)
            return;
        Read("Users/" + id, text =>
        {
            FirebaseUserData own = text == null ? new FirebaseUserData() : FirebaseUserData.Read(text);
            own.UpdateUserData(record);
            Write("Users/" + id, own.Write());
        }, static _ => { });
    }

    /// <summary>Finds the id in a link: the value of its last parameter. A text without parameters is the id itself.</summary>
    private static string IdIn(string link)
    {
        string id = link;
        foreach (string part in link[(link.IndexOf('?') + 1)..].Split('&'))
        {
            if (part.Split('=') is [_, var value, ..])
                id = value;
        }
        return id;
    }

    /// <summary>Makes the player a friend of their inviter, and pays the inviter. Each start repeats this, but the service pays only once.</summary>
    private static void SendRefererInfoToDatabase()
    {
        waiting?.Stop();
        string invitation = Settings.GetString(RefererKey);
        if (invitation.Length == 0 || !HasServer)
            return;
        if (!initialized || Me is not { } me)
        {
            waiting = PlayFabHelper.PlayFabController.CallLater(SendRefererInfoToDatabase, new WaitForSeconds(RetrySeconds));
            return;
        }
        // The invitation is the inviter's id and a code. The code proves to the service that this player was invited.
        string inviter = invitation[..Math.Min(invitation.Length, me.Length)];
        if (inviter == me)
            return;
        ReadOrNew(me, own => GetUser(inviter, other =>
        {
            if (own.friendList.Count >= maxFriends || other.friendList.Count >= maxFriends)
                return;
            own.AddFriend(inviter);
            if (own.refererId.Length == 0)
                own.refererId = inviter;
            Read("Devices/" + DeviceId.Value, used => Link(me, own, inviter, invitation, other, isDeviceUsed: used != null), static _ => { });
        }, static _ => { }));
    }

    private static void Link(string me, FirebaseUserData own, string inviter, string invitation, FirebaseUserData other, bool isDeviceUsed)
    {
        // If the player's record is marked as claimed but the inviter's record doesn't list the player, an earlier attempt failed halfway.
        bool isCutOff = own.isClaimed && own.refererId == inviter && !other.friendList.Contains(me);
        bool isPaid = !isDeviceUsed && (isCutOff || own.CanReceiveRewardForPlayer(inviter));
        if (isPaid)
        {
            other.invitedUsersCount++;
            own.isClaimed = true;
        }
        other.AddFriend(me);
        // Publish the player's name and car, so that the inviter sees who has come.
        if (World.One<GameController>() != null)
            own.UpdateUserData(FirebaseUserData.OfPlayer());
        // Write the records one after the other: the service checks the device and the player's own record before it pays.
        if (isPaid)
            Write("Devices/" + DeviceId.Value, """{"used":true}""", WriteBoth);
        else
            WriteBoth();

        void WriteBoth() => Write("Users/" + me, own.Write(), () => Write("Users/" + invitation, other.Write(), () => InviteFriendsController.friendsCount = own.friendList.Count));
    }

    private static void ReadOrNew(string id, Action<FirebaseUserData> onSuccess) =>
        Read("Users/" + id, text => onSuccess(text == null ? new FirebaseUserData() : FirebaseUserData.Read(text)), static _ => { });

    private static void Read(string path, Action<string?> onSuccess, Action<string> onFail) => BackendClient.Send(
        "read", new Dictionary<string, object?> { ["path"] = path }, answer => onSuccess(answer.ValueKind == JsonValueKind.String ? answer.GetString() : null), error => onFail(error.Message));

    private static void Write(string path, string text, Action? onSuccess = null) => BackendClient.Send(
        "write", new Dictionary<string, object?> { ["path"] = path, ["text"] = text }, _ => onSuccess?.Invoke(), static error => Log.Warn("A friend's record wasn't written: " + error.Message));
}
