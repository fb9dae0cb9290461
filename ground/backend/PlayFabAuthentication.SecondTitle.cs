using System.Collections.Generic;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Social identities that are shared with a second game. There is no second game yet, so its data is always empty.</summary>
public static partial class PlayFabAuthentication
{
    /// <summary>
    /// Links an identity. If another account owns it, the failure callback gets what the second game has stored about that account.
    /// </summary>
    public static void LinkFacebookAccountForSecondTitle(string facebookToken, EmptyResult? OnSuccess, LinkFacebookSecondTitleError? OnFail)
    {
        if (PlayFabHelper.IsRefused(Fail))
            return;
        if (string.IsNullOrEmpty(facebookToken))
        {
            Fail(ErrorType.InvalidParams, "Facebook token is epmty");
            return;
        }
        ChangeIdentity("link", AccountType.Facebook, facebookToken, () => OnSuccess?.Invoke(), error =>
        {
            if (error.Code == BackendError.LinkedElsewhere)
                Visit(AccountType.Facebook, facebookToken, LookAround, _ => Fail(ErrorType.Other, "Login with facebook fail"));
            else
                Fail(ErrorType.PlayFab, error.Message);
        });

        void LookAround(LoginReply there) => ExecuteCloudScript(
            "GetSecondTitleUserData",
            new() { ["User"] = there.playerId },
            (value, _) =>
            {
                FacebookUserSecondTitleData? read = Read(value, OtherAccountJson.Default.FacebookUserSecondTitleData);
                var user = new FacebookUserSecondTitleData { playfabID = there.playerId, soft = read?.soft, hard = read?.hard, lv = read?.lv ?? 0 };
                ComeBack("Get user data fail", () => OnFail?.Invoke(ErrorType.AccountAlreadyLinked, "", user), Fail);
            },
            (_, _, _) => LoseAccount("Get user data fail", Fail),
            null);

        void Fail(ErrorType kind, string msg) => OnFail?.Invoke(kind, msg, null);
    }

    /// <summary>Takes an identity from the account that owns it.</summary>
    public static void OverrideFacebookAccountInSecondTitle(string facebookToken, EmptyResult? OnSuccess, Error? OnFail) =>
        Override(AccountType.Facebook, facebookToken, hasOne: false, null, OnSuccess, OnFail);

    /// <summary>Reads what the second game has stored about the player's friends.</summary>
    public static void GetFacebookFriends(FacebookUserSecondTitleDataListResult? OnSuccess, Error? OnFail)
    {
        if (Refuses("GetFacebookFriends", OnFail))
            return;
        List<FacebookUserSecondTitleData> friends = [];
        ExecuteCloudScript("GetFacebookFriends", [], (value, _) => Take(value, isFirst: true), (kind, msg, _) => OnFail?.Invoke(kind, msg), null);

        void Take(JsonElement value, bool isFirst)
        {
            FacebookUserSecondTitleDataList answer = ReadList(value);
            foreach (FacebookUserSecondTitleData raw in answer.userList ?? [])
            {
                FacebookUserSecondTitleData user = CheckFacebookUserSecondTitleData(raw);
                int known = isFirst ? -1 : friends.FindIndex(friend => friend.playfabID == user.playfabID);
                if (isFirst)
                    friends.Add(user);
                else if (known >= 0)
                    friends[known] = friends[known] with { soft = user.soft, avatarId = user.avatarId, bestTrophie = user.bestTrophie, lv = user.lv };
            }
            if (answer.userWithoutDataList is not { Count: > 0 } missing)
            {
                OnSuccess?.Invoke(friends);
                return;
            }
            ExecuteCloudScript(
                "GetFacebookFriendsUserData",
                new() { ["Users"] = missing },
                (more, _) => Take(more, isFirst: false),
                (kind, msg, _) => OnFail?.Invoke(kind, "GetFacebookFriendsUserDataFail fail: " + msg),
                null);
        }
    }

    /// <summary>Returns the same record, but with an empty text if the cash, the avatar or the best trophy is missing.</summary>
    public static FacebookUserSecondTitleData CheckFacebookUserSecondTitleData(FacebookUserSecondTitleData userData) =>
        userData with { soft = userData.soft ?? "", avatarId = userData.avatarId ?? "", bestTrophie = userData.bestTrophie ?? "" };

    /// <summary>The script returns the friends as a JSON object, or as a text that contains one.</summary>
    private static FacebookUserSecondTitleDataList ReadList(JsonElement value) =>
        (value.ValueKind == JsonValueKind.Object
            ? JsonSerializer.Deserialize(value, OtherAccountJson.Default.FacebookUserSecondTitleDataList)
            : Read(value, OtherAccountJson.Default.FacebookUserSecondTitleDataList)) ?? new FacebookUserSecondTitleDataList();
}
