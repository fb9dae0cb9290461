using System.Text.Json.Nodes;
using System.Threading.Tasks;

namespace Backend;

/// <summary>Friends of a social network outside: none is connected, so nobody has any there.</summary>
internal static class Networks
{
    public static void AddTo(Scripts scripts)
    {
        foreach (string name in (string[])["GetFacebookFriends", "GetFacebookFriendsUserData"])
            scripts.Add(name, _ => Task.FromResult<JsonNode?>("""{"userList":[],"userWithoutDataList":[],"friendList":[],"facebookFriendsWithoutData":[],"apiCallCount":0}"""));
        foreach (string name in (string[])["GetFacebookFriendsData", "GetSucceedInvitation"])
            scripts.Add(name, _ => Task.FromResult<JsonNode?>(new JsonArray()));
        foreach (string name in (string[])["ConfirmInvitation", "ClaimRewardForInvitation"])
            scripts.Add(name, _ => Task.CompletedTask);
    }
}
