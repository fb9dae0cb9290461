/*
 * Queries the account's data and changes its display name or currencies. The public methods start
 * with Refuses, which logs the operation and lets PlayFabHelper.IsRefused decide. Request then
 * sends and reports service errors as ErrorType.PlayFab. GetAccountInfo and SetDisplayName check
 * the session ticket in between, so their request starts only from that check's callback. Rename
 * sends for itself, because it also updates displayName and reports an unavailable name
 * separately.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The account's names, identities and possessions, and the service's clock.</summary>
public static partial class PlayFabAuthentication
{
    /// <summary>Reads the account's name and the identities that are linked to it.</summary>
    public static void GetAccountInfo(UserDataResult? OnSuccess, Error? OnFail)
    {
        if (Refuses("GetAccountInfo", OnFail))
            return;
        // If the ticket check fails, no account request goes out, and the caller gets the kind and
        // message of the check.
        PlayFabHelper.CheckSessionTicket(
            _ => Request("account", null, account => OnSuccess?.Invoke(ReadAccount(account)), OnFail),
            (kind, msg, _) => OnFail?.Invoke(kind, msg),
            null);
    }

    /// <summary>Changes the name that others see.</summary>
    public static void SetDisplayName(string newName, EmptyResult? OnSuccess, Error? OnFail)
    {
        if (Refuses("SetDisplayName", OnFail))
            return;
        // Only null and an empty text stop here; a name made of blanks goes on to the service.
        if (string.IsNullOrEmpty(newName))
        {
            OnFail?.Invoke(ErrorType.InvalidParams, "");
            return;
        }
        // Kept from before the ticket check so that Go can compare. If the call was made as "A"
        // and PlayFabId is "B" when the check answers, the comparison fails, OnFail gets
        // ErrorType.Other, and B keeps its name.
        string? player = PlayFabId;
        PlayFabHelper.CheckSessionTicket(_ => Go(), (kind, msg, _) => OnFail?.Invoke(kind, msg), null);

        void Go()
        {
            // Since the call, the game may have been logged in to another account.
            if (player == PlayFabId && PlayerPrefsManager.MaySend)
                Rename(newName, OnSuccess, OnFail);
            else
                OnFail?.Invoke(ErrorType.Other, "");
        }
    }

    /// <summary>Asks for the service's date, in UTC.</summary>
    public static void GetTime(DateTimeResult? OnSuccess, Error? OnFail)
    {
        // RoundtripKind respects the zone in the text: a time ending in Z stays as it is, while
        // 12:00+02:00 comes out as 10:00 UTC.
        if (!Refuses("GetTime", OnFail))
            Request("time", null, time => OnSuccess?.Invoke(DateTime.Parse(time.GetString()!, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind).ToUniversalTime()), OnFail);
    }

    /// <summary>Reads the account's inventory. The answer is the service's JSON, unchanged.</summary>
    public static void GetUserInventory(Action<JsonElement>? OnSuccess, Error? OnFail)
    {
        if (!Refuses("GetUserInventory", OnFail))
            Request("inventory", null, OnSuccess, OnFail);
    }

    /// <summary>Adds to a currency of the account. This always fails, because the service keeps no currencies.</summary>
    public static void AddUserVirtualCurrencyRequest(string virtualCurrency, int amount, Action<JsonElement>? OnSuccess, Error? OnFail) =>
        ChangeCurrency("addCurrency", virtualCurrency, amount, OnSuccess, OnFail);

    /// <summary>
    /// The amount is sent with the sign it was given; only the request name tells the service to
    /// subtract.
    /// </summary>
    public static void SubtractUserVirtualCurrency(string virtualCurrency, int amount, Action<JsonElement>? OnSuccess, Error? OnFail) =>
        ChangeCurrency("subtractCurrency", virtualCurrency, amount, OnSuccess, OnFail);

    private static void ChangeCurrency(string request, string code, int amount, Action<JsonElement>? OnSuccess, Error? OnFail)
    {
        if (!Refuses(request, OnFail))
            Request(request, new() { ["code"] = code, ["amount"] = amount }, OnSuccess, OnFail);
    }

    private static void Rename(string newName, EmptyResult? OnSuccess, Error? OnFail) => BackendClient.Send(
        "rename",
        new Dictionary<string, object?> { ["name"] = newName },
        reply =>
        {
            // Takes the name from the reply, not from newName, so that the stored name is the one
            // the service answered with.
            displayName = reply.GetProperty("displayName").GetString();
            OnSuccess?.Invoke();
        },
        error =>
        {
            Log("UpdateUserTitleDisplayNameFail - " + error.Message);
            // This code gets its own error type, so that a caller can ask the player for another
            // name.
            if (error.Code == BackendError.NameNotAvailable)
                OnFail?.Invoke(ErrorType.NameNotAvailable, "");
            else
                OnFail?.Invoke(ErrorType.PlayFab, error.Message);
        });

    /// <summary>
    /// Each identity must have "id", "name" and "kind". A JSON null in a text becomes an empty
    /// text, but a missing property makes GetProperty throw.
    /// </summary>
    private static UserData ReadAccount(JsonElement account)
    {
        var identities = new List<AccountInfo>();
        foreach (JsonElement identity in account.GetProperty("identities").EnumerateArray())
        {
            string id = identity.GetProperty("id").GetString() ?? "";
            string name = identity.GetProperty("name").GetString() ?? "";
            // Kinds without an arm, unknown numbers included, give null and are left out of the
            // list. A PlayFab identity named "fox" becomes PlayfabInfo("fox"); with an empty name
            // it is left out.
            AccountInfo? info = (AccountType)identity.GetProperty("kind").GetInt32() switch
            {
                AccountType.CustomID => new CustomIdInfo(id),
                AccountType.Facebook => new FacebookInfo(id, name),
                AccountType.GoogleAccount => new GoogleInfo(id, name),
                AccountType.PlayFab when name.Length > 0 => new PlayfabInfo(name),
                _ => null,
            };
            if (info != null)
                identities.Add(info);
        }
        return new UserData(account.GetProperty("displayName").GetString() ?? "", identities);
    }

    /// <summary>
    /// True means that the caller must stop. It returns without calling OnFail, since IsRefused was
    /// handed that callback.
    /// </summary>
    private static bool Refuses(string operation, Error? OnFail)
    {
        Log(operation);
        return PlayFabHelper.IsRefused(OnFail);
    }

    /// <summary>
    /// Passes on only the error's message. A method that has to tell error codes apart must call
    /// BackendClient.Send itself, as Rename does.
    /// </summary>
    private static void Request(string name, Dictionary<string, object?>? body, Action<JsonElement>? onAnswer, Error? OnFail) => BackendClient.Send(
        name,
        body,
        onAnswer,
        error =>
        {
            Log($"Request '{name}' failed - {error.Message}");
            OnFail?.Invoke(ErrorType.PlayFab, error.Message);
        });
}
