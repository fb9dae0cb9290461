using System;
using System.Collections.Generic;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Links identities of other networks to the account, so that the player finds the account again on other devices.</summary>
/// <remarks>
/// These methods may log in to another account for a moment. If they fail with <see cref="ErrorType.LogOut"/>, the device has to log in again.
/// </remarks>
public static partial class PlayFabAuthentication
{
    /// <summary>
    /// Links an identity of the social network. If it belongs to another account, the failure callback gets that account's values for
    /// the keys in <paramref name="playerPrefsToShow"/>.
    /// </summary>
    public static void LinkFacebook(string facebookToken, List<string> playerPrefsToShow, EmptyResult? OnSuccess, LinkFacebookError? OnFail) =>
        Link(AccountType.Facebook, facebookToken, playerPrefsToShow, OnSuccess, OnFail);

    /// <summary>Does the same as <see cref="LinkFacebook"/> for an identity of the game services.</summary>
    public static void LinkGooglePlay(string googleToken, List<string> playerPrefsToShow, EmptyResult? OnSuccess, LinkFacebookError? OnFail) =>
        Link(AccountType.GoogleAccount, googleToken, playerPrefsToShow, OnSuccess, OnFail);

    /// <summary>Takes an identity of the social network from the account that owns it.</summary>
    public static void OverrideFacebook(string facebookToken, List<string> prefsToCopy, EmptyResult? OnSuccess, Error? OnFail) =>
        Override(AccountType.Facebook, facebookToken, FacebookInfo != null, prefsToCopy, OnSuccess, OnFail);

    /// <summary>Does the same as <see cref="OverrideFacebook"/> for the identity that is signed in to the game services.</summary>
    public static void OverrideGoogle(List<string> prefsToCopy, EmptyResult? OnSuccess, Error? OnFail) =>
        Override(AccountType.GoogleAccount, "", GoogleInfo != null, prefsToCopy, OnSuccess, OnFail);

    private static void Link(AccountType kind, string token, List<string> keys, EmptyResult? OnSuccess, LinkFacebookError? OnFail)
    {
        Log($"Link {kind} - {string.Join(",", keys)}");
        if (PlayFabHelper.IsRefused((fault, msg) => OnFail?.Invoke(fault, msg, null)))
            return;
        if (string.IsNullOrEmpty(token))
        {
            OnFail?.Invoke(ErrorType.InvalidParams, kind == AccountType.Facebook ? "Facebook token is epmty" : "Google token is epmty", null);
            return;
        }
        bool hasUnlinked = false;
        Try();

        void Try() => ChangeIdentity("link", kind, token, Done, error =>
        {
            switch (error.Code)
            {
                case BackendError.AlreadyLinked when !hasUnlinked:
                    hasUnlinked = true;
                    ChangeIdentity("unlink", kind, "", Try, _ => OnFail?.Invoke(ErrorType.Other, UnlinkFailed(kind), null));
                    break;
                case BackendError.LinkedElsewhere:
                    Visit(kind, token, LookAround, _ => OnFail?.Invoke(ErrorType.Other, "Login with facebook fail", null));
                    break;
                default:
                    OnFail?.Invoke(ErrorType.PlayFab, error.Message, null);
                    break;
            }
        });

        void Done()
        {
            Remember(kind, isLinked: true);
            OnSuccess?.Invoke();
        }

        void LookAround(LoginReply there) => ExecuteCloudScript(
            "GetUserData",
            new() { ["User"] = there.playerId, ["Keys"] = keys },
            (value, _) =>
            {
                FacebookUserData user = Read(value, OtherAccountJson.Default.FacebookUserData) ?? new FacebookUserData();
                user.playfabID = there.playerId;
                user.data ??= [];
                ComeBack("Get user data fail", () => OnFail?.Invoke(ErrorType.AccountAlreadyLinked, "", user), Lost);
            },
            (_, _, _) => LoseAccount("Get user data fail", Lost),
            null);

        void Lost(ErrorType fault, string msg) => OnFail?.Invoke(fault, msg, null);
    }

    /// <param name="hasOne">True if this account has another identity of the same kind, which has to be unlinked first.</param>
    private static void Override(AccountType kind, string token, bool hasOne, List<string>? keys, EmptyResult? OnSuccess, Error? OnFail)
    {
        Log($"Override {kind} - {string.Join(",", keys ?? [])}");
        if (PlayFabHelper.IsRefused(OnFail))
            return;
        // First make sure that there is a code for the new identity. If not, the account keeps its old identity.
        if (hasOne)
            WithCredential(kind, token, TakeOff, () => OnFail?.Invoke(ErrorType.Other, "There is no code."));
        else
            GoThere();

        void TakeOff(string code) => ChangeIdentity("unlink", kind, "", GoThere, _ => OnFail?.Invoke(ErrorType.Other, "Unlink facebook fail"));

        void GoThere() => Visit(kind, token, TakeAway, msg => OnFail?.Invoke(ErrorType.Other, "Login with facebook fail - " + (msg.Length > 0 ? ", " + msg : "")));

        void TakeAway(LoginReply there) => ChangeIdentity(
            "unlink",
            kind,
            "",
            () => ComeBack("Login with custom id fail", () => LinkHere(there), OnFail),
            _ => LoseAccount("Unlink with facebook fail", OnFail));

        void LinkHere(LoginReply there) => WithCredential(
            kind,
            token,
            shown => ChangeIdentity("link", kind, shown, () => Copy(there), _ => OnFail?.Invoke(ErrorType.Other, "Link facebook fail")),
            () => OnFail?.Invoke(ErrorType.Other, "Link facebook fail"));

        void Copy(LoginReply there)
        {
            Remember(kind, isLinked: true);
            var parameters = new Dictionary<string, object?> { ["PlayFabId"] = there.playerId };
            if (keys != null)
                parameters["Keys"] = keys;
            // The identity is linked to this account now. It is a success even if the values can't be copied.
            ExecuteCloudScript("OverrideFacebook", parameters, (_, _) => OnSuccess?.Invoke(), (_, _, _) => OnSuccess?.Invoke(), null);
        }
    }

    /// <summary>Links or unlinks an identity of the account that the game is logged in to at the moment.</summary>
    private static void ChangeIdentity(string request, AccountType kind, object credential, Action onDone, Action<BackendError> onError) => BackendClient.Send(
        request,
        new Dictionary<string, object?> { ["kind"] = (int)kind, ["credential"] = credential },
        _ => onDone(),
        error =>
        {
            Log($"{request} {kind} failed - {error.Message}");
            onError(error);
        });

    /// <summary>Logs in to the account that owns an identity.</summary>
    private static void Visit(AccountType kind, string token, Action<LoginReply> onThere, Action<string> onFail) => WithCredential(
        kind, token, shown => SendLogin(kind, shown, create: false, onThere, error => onFail(error.Message)), () => onFail(""));

    /// <summary>Logs in to the device's own account again, and registers the new ticket.</summary>
    private static void ComeBack(string loginFault, Action onBack, Error? OnFail)
    {
        string id = CustomId;
        if (id.Length == 0)
        {
            LoseAccount("Custom id is epmty", OnFail);
            return;
        }
        SendLogin(
            AccountType.CustomID,
            id,
            create: false,
            reply =>
            {
                SessionTicket = reply.session;
                RegisterTicket(onBack, () => LoseAccount("Set session ticket fail", OnFail));
            },
            _ => LoseAccount(loginFault, OnFail));
    }

    private static void LoseAccount(string msg, Error? OnFail)
    {
        loggedIn = false;
        OnFail?.Invoke(ErrorType.LogOut, msg);
    }

    /// <summary>Gets the token or code that proves the identity. The game services need a new code each time.</summary>
    private static void WithCredential(AccountType kind, string token, Action<string> go, Action onNone)
    {
        if (kind == AccountType.GoogleAccount)
            WithFreshCode(go, onNone);
        else
            go(token);
    }

    private static void Remember(AccountType kind, bool isLinked)
    {
        if (kind == AccountType.Facebook)
            FacebookInfo = isLinked ? new FacebookInfo(ProfileClient.Social.Id, ProfileClient.Social.Name) : null;
        else if (kind == AccountType.GoogleAccount)
            GoogleInfo = isLinked ? new GoogleInfo(ProfileClient.Games.Id, ProfileClient.Games.Name) : null;
    }

    private static string UnlinkFailed(AccountType kind) => kind == AccountType.Facebook ? "Unlink facebook fail" : "Unlink google fail";

    /// <summary>Reads an object that a script has sent as a JSON text. Returns null if it can't be read.</summary>
    private static T? Read<T>(JsonElement value, System.Text.Json.Serialization.Metadata.JsonTypeInfo<T> type)
        where T : class
    {
        try
        {
            return value.ValueKind == JsonValueKind.String ? JsonSerializer.Deserialize(value.GetString()!, type) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
