using System;
using System.Collections.Generic;
using System.Text.Json;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Runs the scripts of tournaments, guilds, chat and friends, and logs each call.</summary>
/// <remarks>If <see cref="PlayFabHelper.CheckAccess"/> allows no call, neither callback is called.</remarks>
internal sealed class ScriptGroup(ScriptType tag)
{
    /// <summary>Belongs to all calls since the last <see cref="Forget"/>.</summary>
    private object era = new();

    public void Log(string line) => PlayFabHelper.Log(line, tag);

    /// <summary>Ignores all answers that are still on their way: their callbacks won't be called.</summary>
    public void Forget() => era = new object();

    /// <param name="name">The script's name. It is also used in the log, unless <c>word</c> is given.</param>
    /// <param name="group">Decides which revision of the script runs.</param>
    /// <param name="parameters">Each call needs a dictionary of its own.</param>
    /// <param name="onValue">Gets the value that the script returned. Its ValueKind is Undefined if the script returned nothing.</param>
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
        object mine = era;
        PlayFabHelper.ExecuteCloudScript(
            name,
            parameters,
            (value, _) =>
            {
                Log(word + "Success");
                if (mine != era)
                    return;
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
            if (mine == era)
                onFail?.Invoke(kind, message);
        }
    }

    /// <summary>
    /// Reads a record that the answer must contain. <paramref name="read"/> must do nothing else: its errors count as an unreadable answer.
    /// </summary>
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
