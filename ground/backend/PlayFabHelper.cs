using System;
using System.Collections.Generic;
using System.Text;
using Engine;
using Quorvi.Cryptography;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Signs and sends all script calls, and reads their answers.</summary>
/// <remarks>
/// A call is hasty if it comes within 20 seconds of the last call of the same script. Each script may have three hasty calls; later hasty
/// calls are refused. <see cref="LaterCalls"/> can repeat them.
/// </remarks>
public static partial class PlayFabHelper
{
    /// <summary>Prefix of all keys that the plugin uses in the settings.</summary>
    public const string prefixPlayerPref = "PF_";

    /// <summary>Seconds after which a call that was refused as too hasty is allowed for sure.</summary>
    public const float PatienceAfterRefusal = 21f;

    private const float MinInterval = 20f;
    private const int MaxExceededCount = 3;
    private const int LongestParameters = 30000;

    /// <summary>The revisions that the service has asked for, by group of scripts. Groups that are missing here use the standard revision.</summary>
    internal static readonly Dictionary<ScriptType, int> cloudScriptVersions = [];

    private static readonly Dictionary<ScriptType, bool> servisAvailable = [];
    private static readonly Dictionary<string, CloudScriptCallData> cloudScriptCallData = [];

    private static PlayFabController? playFabController;

    /// <summary>Another device has taken the account over.</summary>
    public static event Action? WrongSessionTicket;

    /// <summary>The signature of a call was not accepted.</summary>
    public static event Action? InvalidToken;

    /// <summary>True if the service's last answer was that another device uses the account now. Scripts then refuse calls from this device.</summary>
    public static bool IsElsewhere { get; private set; }

    /// <summary>While this is false, script calls fail without being sent.</summary>
    public static bool SendEnable { get; set; } = true;

    /// <summary>Runs the plugin's routines.</summary>
    public static PlayFabController PlayFabController =>
        Life.Alive(playFabController) ? playFabController! : playFabController = new SceneObject("PlayFabPlugin").Add<PlayFabController>();

    public static bool InternetReachability => PlayFabPluginSettings.CheckInternetConnection?.Invoke() ?? NetworkState.IsConnected();

    /// <summary>The date with which calls are signed.</summary>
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

    /// <summary>If no call is allowed now, calls the failure callback and returns true.</summary>
    public static bool IsRefused(Error? OnFail)
    {
        ErrorType access = CheckAccess();
        if (access == ErrorType.None)
            return false;
        OnFail?.Invoke(access, "");
        return true;
    }

    /// <summary>Runs a script. This method adds to the parameters, so each call needs a dictionary of its own.</summary>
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

    /// <summary>Asks whether this device is still the one that uses the account.</summary>
    public static void CheckSessionTicket(CustomDataResult? OnSuccess, CustomDataError? OnFail, object? customData) =>
        ExecuteCloudScript("CheckSessionTicket", [], (_, data) => OnSuccess?.Invoke(data), OnFail, customData, ScriptType.PlayFabAuthentication);

    public static void Log(string text, ScriptType type = ScriptType.Helper)
    {
        if (PlayFabPluginSettings.LogEnable)
            PlayFabPluginSettings.LogAction?.Invoke($"[Playfab][{type}] {text}");
    }

    /// <summary>Forgets the earlier calls of a script, so that its next call isn't refused for coming too fast.</summary>
    internal static void Forgive(string functionName) => cloudScriptCallData.Remove(functionName);

    /// <summary>Counts a call, and returns true if it has to be refused for coming too fast.</summary>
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

    /// <summary>Whether a call of the script would be allowed now. This check doesn't count as a call.</summary>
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

    /// <summary>Counts how often a script was called too fast.</summary>
    private sealed class CloudScriptCallData
    {
        public int exceededCount;
        public DateTime lastCall;
        public bool eventSent;
        public bool eventSending;
    }
}
