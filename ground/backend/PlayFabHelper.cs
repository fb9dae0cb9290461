using System;
using System.Collections.Generic;
using System.Text;
using Engine;
using Quorvi.Cryptography;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The one way to run a server-side script: it signs each call, holds back hasty ones, and reads what comes back.</summary>
/// <remarks>
/// The fourth call of a script that comes within 20 seconds of the one before it is refused, and so is every hasty one after it.
/// Whoever gets <see cref="ErrorType.RequestRateLimitExceeded"/> leaves his wish with <see cref="LaterCalls"/>.
/// </remarks>
public static partial class PlayFabHelper
{
    /// <summary>Before all keys of the plugin in the settings store.</summary>
    public const string prefixPlayerPref = "PF_";

    /// <summary>Seconds after which a call that was refused as too hasty is allowed for sure.</summary>
    public const float PatienceAfterRefusal = 21f;

    private const float MinInterval = 20f;
    private const int MaxExceededCount = 3;
    private const int LongestParameters = 30000;

    /// <summary>The revision of each group's scripts that this account shall run; the newest one if there is none.</summary>
    internal static readonly Dictionary<ScriptType, int> cloudScriptVersions = [];

    private static readonly Dictionary<ScriptType, bool> servisAvailable = [];
    private static readonly Dictionary<string, CloudScriptCallData> cloudScriptCallData = [];

    private static PlayFabController? playFabController;

    /// <summary>Another device has taken the account over.</summary>
    public static event Action? WrongSessionTicket;

    /// <summary>The signature of a call was not accepted.</summary>
    public static event Action? InvalidToken;

    /// <summary>By the service's last answer another device acts for the account: no script will do anything for this one.</summary>
    public static bool IsElsewhere { get; private set; }

    /// <summary>Off, every script call fails at once.</summary>
    public static bool SendEnable { get; set; } = true;

    /// <summary>Runs the plugin's routines.</summary>
    public static PlayFabController PlayFabController =>
        Life.Alive(playFabController) ? playFabController! : playFabController = new SceneObject("PlayFabPlugin").Add<PlayFabController>();

    public static bool InternetReachability => PlayFabPluginSettings.CheckInternetConnection?.Invoke() ?? NetworkState.IsConnected();

    /// <summary>The date that signs calls.</summary>
    public static DateTime CurrentDate => PlayFabPluginSettings.GetDate?.Invoke() ?? Clock.UtcNow;

    /// <summary>Why a call is not allowed now; <see cref="ErrorType.None"/> if it is.</summary>
    public static ErrorType CheckAccess()
    {
        if (!InternetReachability)
            return ErrorType.InternetNotReachable;
        if (!PlayFabAuthentication.Initialized)
            return ErrorType.PluginNotInitialized;
        return PlayFabAuthentication.LoggedIn ? ErrorType.None : ErrorType.UserNotLoggedIn;
    }

    /// <summary>Calls the failure callback if a call is not allowed now, and tells so.</summary>
    public static bool IsRefused(Error? OnFail)
    {
        ErrorType access = CheckAccess();
        if (access == ErrorType.None)
            return false;
        OnFail?.Invoke(access, "");
        return true;
    }

    /// <summary>Runs a script. The parameters take up the ticket, the version and the token, so each call needs its own.</summary>
    public static void ExecuteCloudScript(
        string functionName, Dictionary<string, object?> parameters, CloudScriptResult? OnSuccess, CustomDataError? OnFail, object? customData, ScriptType type)
    {
        Log($"ExecuteCloudScript: functionName - {functionName}", type);
        if (IsHasty(functionName))
        {
            OnFail?.Invoke(ErrorType.RequestRateLimitExceeded, "", customData);
            return;
        }
        if (!SendEnable)
        {
            OnFail?.Invoke(ErrorType.InvalidToken, "", customData);
            return;
        }
        if (!servisAvailable.GetValueOrDefault(type, true))
        {
            OnFail?.Invoke(ErrorType.ServiceNotAvailable, "", customData);
            return;
        }
        parameters.Add("SessionTicket", PlayFabAuthentication.SessionTicket);
        parameters.Add("Version", AppInfo.Version);
        parameters.Add("Token", TOTPSigner.SignAppVersion(
            PlayFabAuthentication.Version, PlayFabAuthentication.TokenSecretKey, PlayFabAuthentication.SessionTicket, CurrentDate, PlayFabAuthentication.TokenValidTime));
        byte[] json = JsonValues.ToUtf8(parameters);
        if (Encoding.UTF8.GetCharCount(json) > LongestParameters)
        {
            ReportLengths(functionName, parameters);
            OnFail?.Invoke(ErrorType.InvalidParams, "Argument to big", customData);
            return;
        }
        var request = new Dictionary<string, object?> { ["name"] = functionName, ["parameters"] = new RawJson(json) };
        if (cloudScriptVersions.TryGetValue(type, out int revision))
            request["revision"] = revision;
        new ScriptCall(functionName, request, OnSuccess, OnFail, customData, type).Send();
    }

    /// <summary>Asks whether this device is still the one that acts for the account.</summary>
    public static void CheckSessionTicket(CustomDataResult? OnSuccess, CustomDataError? OnFail, object? customData) =>
        ExecuteCloudScript("CheckSessionTicket", [], (_, data) => OnSuccess?.Invoke(data), OnFail, customData, ScriptType.PlayFabAuthentication);

    public static void Log(string text, ScriptType type = ScriptType.Helper)
    {
        if (PlayFabPluginSettings.LogEnable)
            PlayFabPluginSettings.LogAction?.Invoke($"[Playfab][{type}] {text}");
    }

    /// <summary>Lets the next call of a script through, however many came before it.</summary>
    internal static void Forgive(string functionName) => cloudScriptCallData.Remove(functionName);

    /// <summary>Counts the call, and tells whether it comes too soon after too many others.</summary>
    private static bool IsHasty(string functionName)
    {
        if (!cloudScriptCallData.TryGetValue(functionName, out CloudScriptCallData? calls))
        {
            cloudScriptCallData[functionName] = new CloudScriptCallData { lastCall = Clock.UtcNow };
            return false;
        }
        float passed = (float)(Clock.UtcNow - calls.lastCall).TotalSeconds;
        calls.lastCall = Clock.UtcNow;
        if (passed >= MinInterval || ++calls.exceededCount <= MaxExceededCount)
            return false;
        if (!calls.eventSent && !calls.eventSending)
        {
            calls.eventSending = true;
            WriteEvent("IntervalExceeded", new() { ["FunctionName"] = functionName }, sent => (calls.eventSent, calls.eventSending) = (sent, false));
        }
        return true;
    }

    /// <summary>Whether a call of the script would pass now. Asking doesn't count as one.</summary>
    internal static bool MayCall(string functionName) =>
        !cloudScriptCallData.TryGetValue(functionName, out CloudScriptCallData? calls) || calls.exceededCount < MaxExceededCount
        || Math.Abs((Clock.UtcNow - calls.lastCall).TotalSeconds) >= MinInterval;

    private static void ReportLengths(string functionName, Dictionary<string, object?> parameters)
    {
        var lengths = new Dictionary<string, object?> { ["FunctionName"] = functionName };
        foreach ((string key, object? value) in parameters)
            lengths[key] = Encoding.UTF8.GetCharCount(JsonValues.ToUtf8(value));
        WriteEvent("ArgumentToBig", lengths, null);
    }

    private static void WriteEvent(string name, Dictionary<string, object?> body, Action<bool>? onDone) =>
        BackendClient.Send("event", new Dictionary<string, object?> { ["name"] = name, ["body"] = body }, _ => onDone?.Invoke(true), _ => onDone?.Invoke(false));

    /// <summary>How often a script was called in haste.</summary>
    private sealed class CloudScriptCallData
    {
        public int exceededCount;
        public DateTime lastCall;
        public bool eventSent;
        public bool eventSending;
    }
}
