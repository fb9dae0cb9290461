using System;
using System.Collections.Generic;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The player's friends in a social network. The service isn't connected to any network, so it always sends an empty list.</summary>
public static partial class PlayFabFriends
{
    private const string DataScript = "GetFacebookFriendsData";

    /// <summary>How many lists of values one call asks for at most. A friend has up to two: leaderboard scores and saved entries.</summary>
    private const int MostInCall = 14;

    private static readonly ScriptGroup scripts = new(ScriptType.PlayFabFriends);
    private static List<FriendData> friendList = [];
    private static Engine.Routine? updates;
    private static bool forceUpdate;

    /// <summary>How many complete lists of friends have arrived so far.</summary>
    private static int answers;

    private static int shown;

    /// <summary>Fetches the friends every <paramref name="updateInterval"/> minutes, with their scores and entries of their saved state.</summary>
    public static void Init(float updateInterval, List<string> leaderboards, List<string> dataKeys)
    {
        updates?.Stop();
        updates = PlayFabHelper.PlayFabController.StartRoutine(UpdateFriends(updateInterval * 60f, leaderboards, dataKeys));
    }

    public static void ForceUpdate() => forceUpdate = true;

    private static IEnumerator<Engine.Wait> UpdateFriends(float interval, List<string> leaderboards, List<string> dataKeys)
    {
        while (true)
        {
            scripts.Run("GetFacebookFriends", ScriptType.PlayFabFriends, Wanted(leaderboards, dataKeys), value => TakeFriends(value, leaderboards, dataKeys), null);
            forceUpdate = false;
            for (float left = interval; left > 0f && !forceUpdate; left -= Time.deltaTime)
                yield return null;
        }
    }

    private static Dictionary<string, object?> Wanted(List<string> leaderboards, List<string> dataKeys)
    {
        var parameters = new Dictionary<string, object?>();
        if (leaderboards.Count > 0)
            parameters["Leaderboards"] = leaderboards;
        if (dataKeys.Count > 0)
            parameters["DataKeys"] = dataKeys;
        return parameters;
    }

    /// <summary>Some friends come without their values. Their values are requested for a few friends at a time.</summary>
    private static void TakeFriends(JsonElement value, List<string> leaderboards, List<string> dataKeys)
    {
        (List<FriendData> whole, List<JsonElement> others) = ScriptGroup.Read(
            value, static result => (result.List("friendList", FriendData.Read) ?? [], result.List("facebookFriendsWithoutData", static friend => friend) ?? []));
        // A request that still waits belongs to an earlier answer, which is out of date now.
        LaterCalls.Forget(DataScript);
        int lists = (leaderboards.Count > 0 ? 1 : 0) + (dataKeys.Count > 0 ? 1 : 0);
        AskForData();

        void AskForData()
        {
            if (others.Count == 0)
                PlayFabHelper.PlayFabController.StartRoutine(GetAvatars(whole));
            else
                LaterCalls.Send(DataScript, Send, static _ => { });
        }

        void Send(Error onFail)
        {
            int count = lists == 0 ? others.Count : Math.Min(MostInCall / lists, others.Count);
            Dictionary<string, object?> parameters = Wanted(leaderboards, dataKeys);
            parameters["FacebookFriends"] = others.GetRange(0, count);
            scripts.Run(
                DataScript,
                ScriptType.PlayFabFriends,
                parameters,
                answer =>
                {
                    whole.AddRange(ScriptGroup.Read(answer, static all => Replies.All(all, FriendData.Read)));
                    others.RemoveRange(0, count);
                    AskForData();
                },
                onFail);
        }
    }

    /// <summary>Loads the friends' pictures, and only then replaces the old list of friends.</summary>
    private static IEnumerator<Engine.Wait> GetAvatars(List<FriendData> friends)
    {
        int answer = ++answers;
        for (int i = 0; i < friends.Count; i++)
        {
            int at = i;
            if (friends[i].facebookData?.facebookID is { } id)
                yield return PlayFabHelper.PlayFabController.StartRoutine(SocialNetwork.GetPicture(id, picture => friends[at] = friends[at] with { avatar = picture }));
        }
        // A list whose pictures arrive late must not replace a newer list.
        if (answer > shown)
            (shown, friendList) = (answer, friends);
    }
}
