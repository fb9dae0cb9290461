using System.Text.Json.Nodes;

namespace Backend;

/// <summary>Scripts for friends from an outside social network. No network is connected, so the lists of friends are empty.</summary>
internal static class Networks
{
    public static void AddTo(Scripts scripts)
    {
        foreach (string name in (string[])["GetFacebookFriends", "GetFacebookFriendsUserData"])
            scripts.AddIdle(name, static () => """{"userList":[],"userWithoutDataList":[],"friendList":[],"facebookFriendsWithoutData":[],"apiCallCount":0}""");
        scripts.AddIdle("GetSucceedInvitation", static () => new JsonArray());
        foreach (string name in (string[])["ConfirmInvitation", "ClaimRewardForInvitation"])
            scripts.AddIdle(name);
        FriendsData.AddTo(scripts);
    }
}
