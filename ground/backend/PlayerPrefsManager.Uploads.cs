using System;
using System.Collections.Generic;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Uploads changes to the cloud after a minute, or at once if they can't wait.</summary>
/// <remarks>Nothing is uploaded while the cloud's copy may be newer.</remarks>
public static partial class PlayerPrefsManager
{
    private const float UpdatePeriod = 60f;
    private const float RequestTimeout = 3f;
    private const int MostInBatch = 10;
    private const string UploadScript = "UpdateUserData";

    /// <summary>Characters of all values in a batch. <see cref="PlayFabHelper"/> refuses calls of more than 30,000.</summary>
    private const int LongestBatch = 28_000;

    /// <summary>How long the end of the game waits for the last upload.</summary>
    private static readonly TimeSpan patienceAtEnd = TimeSpan.FromSeconds(2);

    private static readonly List<string> keysToSend = [];
    private static readonly List<string> keysToRemove = [];

    private static Routine? sendCoroutine;
    private static bool sendRevision = true;

    /// <summary>Called when a save is sent. The returned action is called only if the save arrives.</summary>
    public static Func<Action>? Follower { get; set; }

    /// <summary>Whether changes wait for their upload.</summary>
    public static bool PrefsToSend => keysToSend.Count > 0 || keysToRemove.Count > 0;

    /// <summary>Starts the routine that uploads waiting changes: one batch about every minute, until none waits.</summary>
    public static void StartSendCourutine()
    {
        if (initialized && PrefsToSend && sendCoroutine is not { IsDone: false })
            sendCoroutine = PlayFabHelper.PlayFabController.StartRoutine(SendAfterDelay());
    }

    /// <summary>Uploads one batch now, and reports whether it has arrived.</summary>
    /// <param name="SendResult">Gets true also if no changes wait, and false while uploads are held back.</param>
    public static void Send(BoolResult? SendResult)
    {
        if (!MaySend || !PrefsToSend)
        {
            SendResult?.Invoke(MaySend);
            return;
        }
        var batch = new Dictionary<string, string>();
        int length = 0;
        foreach (string key in keysToSend)
        {
            string value = Get(key, "");
            length += LengthInJson(value);
            if (batch.Count == MostInBatch || (batch.Count > 0 && length > LongestBatch))
                break;
            batch.Add(key, value);
        }
        keysToSend.RemoveRange(0, batch.Count);
        List<string> removals = keysToSend.Count > 0 ? [] : keysToRemove.GetRange(0, Math.Min(MostInBatch - batch.Count, keysToRemove.Count));
        keysToRemove.RemoveRange(0, removals.Count);
        // The mark identifies the copy in the cloud. A full batch has no room for it, so a later batch sends it.
        string? mark = batch.Count < MostInBatch ? PlayerPrefsData.WriteMark(NextMark(), LastPlayed()) : null;
        var entries = new Dictionary<string, string>(batch);
        if (mark != null)
            entries[PlayerPrefsData.MarkKey] = mark;
        var parameters = new Dictionary<string, object?> { ["PlayerPrefsToSend"] = entries, ["KeysToRemove"] = removals };
        if (sendRevision)
            parameters["Revision"] = new Dictionary<string, string> { ["deviceId"] = DeviceId.Value, ["deviceModel"] = DeviceModel.Name };
        sendRevision = false;
        Action? follow = Follower?.Invoke();

        ErrorType access = PlayFabHelper.CheckAccess();
        if (access == ErrorType.None)
            ExecuteCloudScript(UploadScript, parameters, (_, _) => SendSuccess(batch, mark, follow, SendResult), (kind, _, _) => SendFail(kind, batch, removals, SendResult), null);
        else
            SendFail(access, batch, removals, SendResult);
    }

    /// <summary>
    /// Uploads one batch that isn't refused for coming too fast. Use it for a purchase, and before the game ends or the player leaves this account.
    /// </summary>
    public static void SendUrgent(BoolResult? SendResult)
    {
        PlayFabHelper.Forgive(UploadScript);
        Send(SendResult);
    }

    /// <summary>Runs a script of the group <see cref="ScriptType.PlayerPrefsManager"/>.</summary>
    public static void ExecuteCloudScript(
        string functionName, Dictionary<string, object?> parameters, CloudScriptResult? OnSuccess, CustomDataError? OnFail, object? customData) =>
        PlayFabHelper.ExecuteCloudScript(functionName, parameters, OnSuccess, OnFail, customData, ScriptType.PlayerPrefsManager);

    private static void SendSuccess(Dictionary<string, string> batch, string? mark, Action? follow, BoolResult? SendResult)
    {
        TakeNote(mark);
        foreach ((string key, string sent) in batch)
        {
            // This upload may have overwritten a newer one that arrived first. So send the new value again.
            if (Settings.Has(Prefix + key) && Get(key, "") != sent && !keysToSend.Contains(key))
                keysToSend.Insert(0, key);
        }
        StartSendCourutine();
        follow?.Invoke();
        SendResult?.Invoke(true);
    }

    private static void SendFail(ErrorType kind, Dictionary<string, string> batch, List<string> removals, BoolResult? SendResult)
    {
        foreach (string key in batch.Keys)
        {
            if (Settings.Has(Prefix + key))
                AddMissing(keysToSend, key);
        }
        foreach (string key in removals)
        {
            if (!Settings.Has(Prefix + key))
                AddMissing(keysToRemove, key);
        }
        // Another device uses this account now. Changes that wait here must not overwrite its save.
        if (kind == ErrorType.WrongSessionTicket)
            HoldUntilCompared();
        if (kind == ErrorType.RequestRateLimitExceeded)
            LaterCalls.Add(UploadScript, PlayerPrefsController.SaveAndSend);
        StartSendCourutine();
        SendResult?.Invoke(false);
    }

    private static IEnumerator<Wait> SendAfterDelay()
    {
        while (PrefsToSend)
        {
            yield return new WaitForSeconds(UpdatePeriod);
            PlayerPrefsController.SaveAndSend();
            yield return new WaitForSeconds(RequestTimeout);
        }
    }

    private static void OnApplicationPause(bool pause)
    {
        Host.Idle -= BackendClient.TakeLast;
        if (!pause)
            return;
        PlayerPrefsController.SaveAll();
        if (Clock.IsTellingPast)
        {
            // After a sleep of the computer, the clock still tells an old date here. The service refuses calls with an old date.
            Loop.Post(PlayerPrefsController.SaveAndSend);
            return;
        }
        if (!PrefsToSend || !MaySend)
            return;
        Send(null);
        // No frames run while the window is minimised, so Host.Idle takes the service's answer.
        Host.Idle += BackendClient.TakeLast;
    }

    private static void OnApplicationQuit()
    {
        PlayerPrefsController.SaveAll();
        if (!PrefsToSend || !MaySend)
            return;
        SendUrgent(null);
        BackendClient.Finish(patienceAtEnd);
    }

    /// <summary>Quotes and backslashes take two characters.</summary>
    private static int LengthInJson(string text)
    {
        int length = text.Length;
        foreach (char c in text)
        {
            if (c is '"' or '\\')
                length++;
        }
        return length;
    }
}
