/*
 * Sends script calls to the service and turns each reply into a success callback, a failure
 * callback or another attempt. Send hands the request to BackendClient, which comes back through
 * TakeReply or TakeError. TakeReply separates a script that broke off with an error, whose cause
 * is then looked up in its logs, from one that returned a result, which TakeResult sorts by its
 * ResultType. Two static counters, shared by all calls, decide whether a result is recent enough
 * to change IsElsewhere. The small JSON readers tolerate missing members, so lookups can be nested
 * without checks.
 */
using System;
using System.Collections.Generic;
using System.Text.Json;
using Backend;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Reads the answers of scripts: {"ResultType", "Value"}, or an error that the script has logged.</summary>
public static partial class PlayFabHelper
{
    /// <summary>
    /// Counts repeats, not sends: after 12 of them, a further rate limit result fails the call with
    /// RequestRateLimitExceeded.
    /// </summary>
    private const int MaxResends = 12;
    private const int NoSuchLeaderboard = 1195;

    private static int sentCalls;
    /// <summary>
    /// Highest send number whose result was read. If send 5 is answered before send 4, this stays 5
    /// and the result of 4 leaves IsElsewhere alone.
    /// </summary>
    private static int latestAnswered;

    /// <summary>Returns a member of an object. Its ValueKind is Undefined if there is no such member.</summary>
    private static JsonElement Member(JsonElement element, string name) =>
        element.ValueKind == JsonValueKind.Object && element.TryGetProperty(name, out JsonElement member) ? member : default;

    /// <summary>
    /// A JSON string comes back without its quotes; numbers, objects and other kinds come back as
    /// raw JSON.
    /// </summary>
    private static string TextOf(JsonElement element, string ifMissing = "") => element.ValueKind switch
    {
        JsonValueKind.Undefined or JsonValueKind.Null => ifMissing,
        JsonValueKind.String => element.GetString()!,
        _ => element.GetRawText(),
    };

    /// <summary>
    /// Gives -1 for anything but a whole number from 0 to int.MaxValue, so a missing member, 1.5
    /// and -3 all read as -1.
    /// </summary>
    private static int NumberOf(JsonElement element) =>
        element.ValueKind == JsonValueKind.Number && element.TryGetInt32(out int number) && number >= 0 ? number : -1;

    /// <summary>A script call that waits for its answer. The service may ask the game to send the call again.</summary>
    internal sealed partial class ScriptCall(
        string functionName, Dictionary<string, object?> request, CloudScriptResult? onSuccess, CustomDataError? onFail, object? customData, ScriptType type)
    {
        private int resends;
        private int number;

        public void Send()
        {
            // A repeat takes a new number too, so its answer counts as newer than those of calls
            // sent during the pause.
            number = ++sentCalls;
            BackendClient.Send("script", request, TakeReply, TakeError);
        }

        private void TakeError(BackendError error)
        {
            Log($"ExecuteCloudScriptFail - {error.Name}, {error.Message}", type);
            Fail(ErrorType.PlayFab, error.Message);
        }

        private void TakeReply(JsonElement reply)
        {
            JsonElement error = Member(reply, "error");
            Log($"ExecuteCloudScriptSuccess - {functionName}, {NumberOf(Member(reply, "requests"))} requests{(error.ValueKind == JsonValueKind.Object ? ", Error - " + TextOf(Member(error, "message")) : "")}", type);
            if (PlayFabPluginSettings.ServerLogEnable && Member(reply, "logs") is { ValueKind: JsonValueKind.Array } logs)
            {
                foreach (JsonElement line in logs.EnumerateArray())
                    Log("server log: " + TextOf(Member(line, "message")), type);
            }
            if (error.ValueKind == JsonValueKind.Object)
                ServerScriptFail(reply, TextOf(Member(error, "message")));
            else
                TakeResult(Member(reply, "result"));
        }

        private void TakeResult(JsonElement result)
        {
            // A missing ResultType becomes -1; a kind that the enum doesn't define ends in the
            // default branch.
            ResultType kind = (ResultType)NumberOf(Member(result, "ResultType"));
            // If the answer to a later call came first, it has the newer state.
            if (number > latestAnswered)
                (latestAnswered, IsElsewhere) = (number, kind == ResultType.WrongSessionTicket);
            JsonElement value = Member(result, "Value");
            switch (kind)
            {
                case ResultType.None:
                    onSuccess?.Invoke(value, customData);
                    break;
                case ResultType.ServerScript:
                    Fail(ErrorType.ServerScript, TextOf(value));
                    break;
                case ResultType.RequestRateLimitExceeded when resends < MaxResends:
                    resends++;
                    PlayFabController.StartRoutine(SendLater(Rng.Range(0.5f, 1.5f)));
                    break;
                // Must stay below the specific cases, because it matches every defined kind,
                // including a rate limit with no repeats left. The caller's failure callback runs
                // before the events below.
                case var _ when Enum.IsDefined(kind):
                    // Both enums have the same names.
                    Fail(Enum.Parse<ErrorType>(kind.ToString()), "");
                    if (kind == ResultType.WrongSessionTicket)
                        WrongSessionTicket?.Invoke();
                    else if (kind == ResultType.InvalidToken)
                        InvalidToken?.Invoke();
                    break;
                default:
                    Fail(ErrorType.ServerScript, "Wromg result type");
                    break;
            }
        }

        /// <summary>
        /// Reuses this object, so the callbacks, customData and the count of repeats carry over.
        /// </summary>
        private IEnumerator<Wait> SendLater(float seconds)
        {
            yield return new WaitForSeconds(seconds);
            Log($"ExecuteCloudScriptAgain, function - {functionName}, waitTime - {seconds}", type);
            Send();
        }

        /// <summary>Fails with the last error that the script has logged.</summary>
        private void ServerScriptFail(JsonElement reply, string message)
        {
            JsonElement logs = Member(reply, "logs");
            // Walks from the newest entry to the oldest; without a logs array it starts at -1 and
            // the loop is skipped.
            for (int i = logs.ValueKind == JsonValueKind.Array ? logs.GetArrayLength() - 1 : -1; i >= 0; i--)
            {
                // Entries of other levels, or without an apiError, yield code -1 and are passed
                // over. With an error 1195 followed by a plain info line, the loop skips the info
                // line and reports WrongLeaderboardID.
                JsonElement error = TextOf(Member(logs[i], "level")) == "Error" ? Member(Member(logs[i], "data"), "apiError") : default;
                int code = NumberOf(Member(error, "errorCode"));
                if (code < 0)
                    continue;
                (ErrorType kind, string text) = code switch
                {
                    Refusal.InvalidParameters => (ErrorType.InvalidParams, TextOf(Member(error, "errorDetails"), message)),
                    Refusal.UserNotFound => (ErrorType.InvalidParams, "user not found"),
                    NoSuchLeaderboard => (ErrorType.WrongLeaderboardID, ""),
                    _ => (ErrorType.PlayFab, TextOf(Member(error, "errorMessage"), message)),
                };
                Fail(kind, text);
                return;
            }
            // Reached when no log entry holds a usable error code; the reply's own message is then
            // all there is to report.
            Fail(ErrorType.PlayFab, message);
        }

        private void Fail(ErrorType kind, string message) => onFail?.Invoke(kind, message, customData);
    }
}
