using System;
using System.Collections.Generic;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>How guild, chat and friends call their scripts: each call writes its log lines, and hands its answer on as a record.</summary>
/// <remarks>A call that the access check refuses tells its caller nothing: whoever shows that he waits asks for access first.</remarks>
internal sealed class ScriptGroup(ScriptType tag)
{
    public void Log(string line) => PlayFabHelper.Log(line, tag);

    /// <param name="name">The script, and the word for the log.</param>
    /// <param name="group">Decides which revision of the script runs.</param>
    /// <param name="parameters">A map of its own for each call.</param>
    /// <param name="onValue">Takes what the script returned; of kind "Undefined" if that was nothing.</param>
    /// <param name="onFail">Also called for an answer that can't be read.</param>
    public void Run(string name, ScriptType group, Dictionary<string, object?> parameters, Action<JsonElement>? onValue, Error? onFail, string? word = null)
    {
        word ??= name;
        ErrorType access = PlayFabHelper.CheckAccess();
        if (access != ErrorType.None)
        {
            Log($"{word}Fail - {access}");
            return;
        }
        PlayFabHelper.ExecuteCloudScript(
            name,
            parameters,
            (value, _) =>
            {
                Log(word + "Success");
                try
                {
                    onValue?.Invoke(value);
                }
                catch (UnreadableReply)
                {
                    Fail(ErrorType.ServerScript, "The answer can't be read");
                }
            },
            (kind, message, _) => Fail(kind, message),
            null,
            group);

        void Fail(ErrorType kind, string message)
        {
            Log($"{word}Fail - {kind}{(message.Length > 0 ? ", " + message : "")}");
            onFail?.Invoke(kind, message);
        }
    }

    /// <summary>Reads a record that must be there. Apart from the caller's own work, whose errors are no matter of the reply.</summary>
    public static T Read<T>(JsonElement value, Func<JsonElement, T> read)
    {
        try
        {
            return read(Replies.Open(value));
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or FormatException)
        {
            throw new UnreadableReply(e);
        }
    }

    private sealed class UnreadableReply(Exception inner) : Exception("The reply has another form", inner);
}
