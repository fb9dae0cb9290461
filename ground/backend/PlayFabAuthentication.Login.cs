/*
 * Turns LoginData values into login requests, singly or as a priority list. Both public overloads
 * check IsReady and end in LoginWith, which extracts the credential, swaps it for a fresh code
 * where the game services need one, and calls SendLogin. For a list, the private overload calls
 * itself with the next index from the failure callback, so an attempt starts only after the one
 * before has failed.
 */
using System;
using System.Collections.Generic;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Logins with given credentials. Of a list, the first that works is used.</summary>
public static partial class PlayFabAuthentication
{
    /// <summary>Tries the credentials one after the other; answers with the kind that worked.</summary>
    public static void LoginWithCustomData(List<LoginData>? loginPriority, AccountTypeResult? OnSuccess, Error? OnFail)
    {
        Log("LoginWithCustomData");
        if (!IsReady(OnFail))
            return;
        // Null fails here, while an empty list goes on to index 0 and fails there with the
        // end-of-list message.
        if (loginPriority == null)
            OnFail?.Invoke(ErrorType.Other, "Login priority not set");
        else
            LoginWithCustomData(loginPriority, 0, OnSuccess, OnFail);
    }

    /// <summary>Logs in with one credential.</summary>
    /// <param name="create">Whether to create a new account if the credential belongs to none.</param>
    public static void LoginWithCustomData(LoginData loginData, EmptyResult? OnSuccess, Error? OnFail, bool create = false)
    {
        Log("LoginWithCustomData - " + loginData.Type);
        // Past IsReady, each failure reaches the caller as ErrorType.PlayFab; a missing credential
        // arrives with an empty message.
        if (IsReady(OnFail))
            LoginWith(loginData, (_, _) => OnSuccess?.Invoke(), (_, _, msg, _) => OnFail?.Invoke(ErrorType.PlayFab, msg), null, create);
    }

    private static void LoginWithCustomData(List<LoginData> loginPriority, int index, AccountTypeResult? OnSuccess, Error? OnFail)
    {
        // With three entries, the failure of index 2 leads to a call with index 3, which ends the
        // walk here.
        if (index >= loginPriority.Count)
        {
            OnFail?.Invoke(ErrorType.Other, "Non custom data succeeded");
            return;
        }
        // Leaves create at false: a credential that belongs to no account has to fail, so that the
        // next entry gets its turn instead of a new account being made.
        LoginWith(
            loginPriority[index],
            (kind, _) => OnSuccess?.Invoke(kind),
            (kind, fault, msg, _) =>
            {
                // The reason for a single failure goes only to the log; the caller's OnFail waits
                // for the end of the list.
                Log($"OnLoginCustomDataFail - {kind}, {Reason(fault, msg)}");
                LoginWithCustomData(loginPriority, index + 1, OnSuccess, OnFail);
            },
            null);
    }

    /// <summary>
    /// customData plays no part in the login and is handed back unchanged to whichever callback
    /// runs.
    /// </summary>
    private static void LoginWith(LoginData login, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData, bool create = false)
    {
        AccountType kind = login.Type;
        Log("LoginWith" + kind);
        // Has to come before CredentialOf, which has no arm for this type and would turn the
        // failure into InvalidParams.
        if (login is TwitchLoginData)
        {
            OnFail?.Invoke(kind, ErrorType.Other, "This kind of login is not supported yet.", customData);
            return;
        }
        object? credential = CredentialOf(login);
        if (credential == null)
        {
            OnFail?.Invoke(kind, ErrorType.InvalidParams, "", customData);
            return;
        }
        // Send takes an object, so it serves as the callback for a code and also accepts a text or
        // a dictionary.
        if (login is GoogleAccountLoginData)
            WithFreshCode(Send, () => OnFail?.Invoke(kind, ErrorType.PlayFab, "There is no code.", customData));
        else
            Send(credential);

        // An accepted login isn't a success yet. If SetUserData fails afterwards, the caller gets
        // TicketFailed, although later requests already use the new account.
        void Send(object shown) => SendLogin(
            kind,
            shown,
            create,
            reply => SetUserData(reply, () => OnSuccess?.Invoke(kind, customData), () => OnFail?.Invoke(kind, ErrorType.PlayFab, TicketFailed, customData)),
            error => OnFail?.Invoke(kind, ErrorType.PlayFab, error.Message, customData));
    }

    /// <summary>The credential of a login; null if a part of it is missing.</summary>
    private static object? CredentialOf(LoginData login)
    {
        // A new LoginData type needs an arm here, or LoginWith rejects it with InvalidParams.
        return login switch
        {
            AndroidDeviceLoginData device => One(device.deviceID),
            CustomIDLoginData custom => One(custom.customID),
            EmailAddressLoginData mail => Two("email", mail.email, mail.password),
            FacebookLoginData social => One(social.accessToken),
            GameCenterLoginData player => One(player.playerID),
            GoogleAccountLoginData games => One(games.accessToken),
            IOSDeviceLoginData device => One(device.deviceID),
            KongregateLoginData player => Two("id", player.kongregateID, player.authTicket),
            PlayFabLoginData own => Two("userName", own.userName, own.password),
            SteamLoginData steam => One(steam.steamTicket),
            _ => null,
        };

        static object? One(string? text) => string.IsNullOrEmpty(text) ? null : text;

        // The first key depends on the kind: Two("id", "7", "t") gives id = 7 and password = t,
        // while Two("id", "7", "") gives null.
        static object? Two(string name, string? who, string? password) => string.IsNullOrEmpty(who) || string.IsNullOrEmpty(password)
            ? null
            : new Dictionary<string, string> { [name] = who, ["password"] = password };
    }

    /// <summary>Gets a new code from the game services for each request, because a code works only once.</summary>
    private static void WithFreshCode(Action<string> go, Action onNone) => ProfileClient.Games.GetCode(code =>
    {
        // Null and empty codes both lead to onNone, so go can count on a non-empty text.
        if (string.IsNullOrEmpty(code))
            onNone();
        else
            go(code);
    });
}
