using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Json;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The account that this device plays with: who it is, and what every login brings.</summary>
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

    /// <summary>What other players may call this one; the account's id if it has no name.</summary>
    public static string Name => FirstOf(displayName, userName, PlayFabId);

    /// <summary>The secret text with which this device finds its account again; empty before there is one.</summary>
    public static string CustomId
    {
        get => Settings.GetString(CustomIdPrefName);
        set => Settings.SetString(CustomIdPrefName, value);
    }

    /// <summary>Names this device's login in every script call.</summary>
    public static string? SessionTicket { get; private set; }

    public static string TokenSecretKey => tokenSecretKey;

    /// <summary>Seconds of the time step for which a call's signature holds.</summary>
    public static int TokenValidTime { get; set; }

    public static int Version { get; private set; }

    public static FacebookInfo? FacebookInfo { get; internal set; }

    public static GoogleInfo? GoogleInfo { get; internal set; }

    public static bool Initialized { get; private set; }

    public static bool LoggedIn => Initialized && loggedIn;

    /// <param name="appID">The game's name at the service.</param>
    /// <param name="secretKey">Signs the script calls.</param>
    /// <param name="version">Stands in every signature.</param>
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

    /// <summary>Runs a script of this group, also while a login is under way.</summary>
    public static void ExecuteCloudScript(
        string functionName, Dictionary<string, object?> parameters, CloudScriptResult? OnSuccess, CustomDataError? OnFail, object? customData) =>
        PlayFabHelper.ExecuteCloudScript(functionName, parameters, OnSuccess, OnFail, customData, ScriptType.PlayFabAuthentication);

    /// <summary>Counts as logged out from now on; what is known of the account stays.</summary>
    public static void LogOut() => loggedIn = false;

    /// <summary>A number that came as a text; -1 for a text that is none.</summary>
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
        // The key is needed at once, or a lost answer could lead to a second account. Only a device whose save belongs to another account
        // keeps the way back there until this one has answered.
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
        // A login has pauses of its own, and without its ticket it would have been for nothing.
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
