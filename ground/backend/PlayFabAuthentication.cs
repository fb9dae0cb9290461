using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Json;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The account that this device plays with: its ids and names, and the data that each login brings.</summary>
public static partial class PlayFabAuthentication
{
    private const float LongestWait = 180f;
    private const string TicketScript = "SetSessionTicket";
    private const string VersionsKey = "cloudScriptVersions4";
    private const string CustomIdPrefName = PlayFabHelper.prefixPlayerPref + nameof(AccountType.CustomID);

    private static string tokenSecretKey = "";
    private static bool loggedIn;
    private static string? displayName;
    private static string? userName;
    private static Dictionary<string, string> titleData = [];

    /// <summary>Null before the first login.</summary>
    public static string? PlayFabId { get; private set; }

    /// <summary>The player's name, as other players see it. If the account has no name, it is the account's id.</summary>
    public static string Name => FirstOf(displayName, userName, PlayFabId);

    /// <summary>The secret text with which this device finds its account again; empty before there is one.</summary>
    public static string CustomId
    {
        get => Settings.GetString(CustomIdPrefName);
        set => Settings.SetString(CustomIdPrefName, value);
    }

    /// <summary>Identifies this device's login. Every script call contains it.</summary>
    public static string? SessionTicket { get; private set; }

    public static string TokenSecretKey => tokenSecretKey;

    /// <summary>The length of a time step in seconds. A call's signature depends on the step in which it is made.</summary>
    public static int TokenValidTime { get; set; }

    public static int Version { get; private set; }

    public static FacebookInfo? FacebookInfo { get; internal set; }

    public static GoogleInfo? GoogleInfo { get; internal set; }

    public static bool Initialized { get; private set; }

    public static bool LoggedIn => Initialized && loggedIn;

    /// <param name="appID">The game's name at the service.</param>
    /// <param name="secretKey">The secret with which script calls are signed.</param>
    /// <param name="version">A number that is part of every signature.</param>
    public static void Init(string appID, string secretKey, int version)
    {
        PlayFabPluginSettings.MaxRequestTime = LongestWait;
        Log($"Init: appID - {appID}, version - {version}");
        tokenSecretKey = secretKey;
        Version = version;
        Initialized = true;
    }

    /// <summary>Empty for a key that the service does not send.</summary>
    public static string GetTitleDataValue(string key) => titleData.GetValueOrDefault(key, "");

    /// <summary>Runs a script of the group <see cref="ScriptType.PlayFabAuthentication"/>.</summary>
    public static void ExecuteCloudScript(
        string functionName, Dictionary<string, object?> parameters, CloudScriptResult? OnSuccess, CustomDataError? OnFail, object? customData) =>
        PlayFabHelper.ExecuteCloudScript(functionName, parameters, OnSuccess, OnFail, customData, ScriptType.PlayFabAuthentication);

    /// <summary>From now on the player counts as logged out. The data of the account stays.</summary>
    public static void LogOut() => loggedIn = false;

    /// <summary>Reads a number from a text; -1 if it isn't a number.</summary>
    public static double ImportString(string value) =>
        double.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) && double.IsFinite(number) ? number : -1.0;

    public static void Log(string text) => PlayFabHelper.Log(text, ScriptType.PlayFabAuthentication);

    /// <summary>Takes over what a login has brought, and makes this device the one that acts for the account.</summary>
    internal static void SetUserData(LoginReply reply, Action OnSuccess, Action OnFail)
    {
        Log("SetUserData");
        PlayFabId = reply.playerId;
        userName = reply.userName;
        displayName = reply.displayName;
        FacebookInfo = reply.social == null ? null : new FacebookInfo(reply.social.id, reply.social.name);
        GoogleInfo = reply.games == null ? null : new GoogleInfo(reply.games.id, reply.games.mail);
        titleData = reply.titleData ?? [];
        if (titleData.Remove(VersionsKey, out string? versions))
            PinVersions(versions);
        SessionTicket = reply.session;
        // Without a saved id, the next login would create a second account. So save the id now, in case the ticket can't be registered.
        // If the saved game belongs to another account, keep the old id for now: the device may have to log in to that account again.
        if (CustomId.Length == 0 || !PlayerPrefsManager.IsAnothers)
            KeepKey();
        RegisterTicket(
            () =>
            {
                KeepKey();
                loggedIn = true;
                OnSuccess();
            },
            () =>
            {
                loggedIn = false;
                OnFail();
            });

        void KeepKey()
        {
            if (!string.IsNullOrEmpty(reply.customId))
                CustomId = reply.customId;
        }
    }

    private static void RegisterTicket(Action OnSuccess, Action OnFail)
    {
        // This call must not be refused for coming too often: without a registered ticket, the login is useless.
        PlayFabHelper.Forgive(TicketScript);
        ExecuteCloudScript(
            TicketScript,
            [],
            (_, _) =>
            {
                BackendSecret.KeepAccepted();
                OnSuccess();
            },
            (kind, msg, _) =>
            {
                Log("SetSessionTicketWithUserDataFail - " + Reason(kind, msg));
                OnFail();
            },
            null);
    }

    private static void PinVersions(string text)
    {
        PlayFabHelper.cloudScriptVersions.Clear();
        try
        {
            foreach ((string name, int revision) in JsonSerializer.Deserialize(text, LoginJson.Default.DictionaryStringInt32) ?? [])
            {
                if (Enum.TryParse(name, out ScriptType type))
                    PlayFabHelper.cloudScriptVersions[type] = revision;
            }
        }
        catch (JsonException e)
        {
            Engine.Log.Warn("The revisions of the scripts are unreadable; the newest ones run: " + e.Message);
        }
    }

    private static string Reason(ErrorType kind, string msg) => msg.Length > 0 ? $"{kind}, {msg}" : kind.ToString();

    private static string FirstOf(params ReadOnlySpan<string?> texts)
    {
        foreach (string? text in texts)
        {
            if (!string.IsNullOrEmpty(text))
                return text;
        }
        return "";
    }
}
