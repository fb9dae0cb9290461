using System;
using System.Collections.Generic;
using System.IO;
using System.Net.Http;
using System.Text.Json;
using System.Threading;
using System.Threading.Tasks;
using Engine;

/// <summary>
/// Sends requests to the service and passes its answers to the main thread in a later frame. While the race is loaded again, they wait for it.
/// When no frames run, <see cref="Finish"/> and <see cref="TakeLast"/> take them.
/// </summary>
public static class BackendClient
{
    private const string Login = "login";

    /// <summary>The answers whose turn has come, in their order. They are taken at once, unless the race is being loaded again.</summary>
    private static readonly Queue<Action> arrived = [];

    private static ILine? line;
    private static string? session;
    private static int holds;

    /// <summary>In tests, each start of the game resets this field, so that answers to an earlier run are dropped.</summary>
    private static object run = new();

    /// <summary>The last request that was sent, and the action that takes its answer; null if <see cref="TakeLast"/> has taken it.</summary>
    private static (Task Exchange, Action Take)? latest;

    /// <summary>The service does not know the session any more: it ended, or the service was set up anew.</summary>
    public static event Action? SessionEnded;

    /// <summary>The connection to the service, chosen at the first request. Tests set their own.</summary>
    public static ILine Line
    {
        get => line ??= BackendAddress.Open();
        set => line = value;
    }

    /// <summary>Sends a request. After a login, later requests use the session of that login.</summary>
    public static void Send(string request, IReadOnlyDictionary<string, object?>? body, Action<JsonElement>? onAnswer, Action<BackendError>? onError)
    {
        object mine = run;
        string? sender = session;
        byte[] bytes = JsonValues.ToUtf8(body ?? new Dictionary<string, object?>());
        Task<Answer> exchange = Exchange(request, sender, bytes);
        bool isTaken = false;
        latest = (exchange, TakeOnce);
        exchange.ContinueWith(_ => Loop.Post(TakeInTurn), default, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);

        void TakeInTurn()
        {
            arrived.Enqueue(TakeOnce);
            TakeArrived();
        }

        void TakeOnce()
        {
            if (isTaken || run != mine)
                return;
            isTaken = true;
            Take(request, sender, exchange.Result, onAnswer, onError);
        }
    }

    /// <summary>Lets all answers wait until <see cref="Release"/>. What they open in a race that ends would be lost.</summary>
    public static void Hold() => holds++;

    public static void Release()
    {
        holds--;
        TakeArrived();
    }

    /// <summary>Loads the text of a document with which the studio tunes the game. Can be called on any thread.</summary>
    public static async Task<string> Document(string name)
    {
        Answer answer = await Exchange("document", null, JsonValues.ToUtf8(new Dictionary<string, object?> { ["name"] = name })).ConfigureAwait(false);
        return answer.Error == null
            ? answer.Data.ValueKind == JsonValueKind.String ? answer.Data.GetString()! : answer.Data.GetRawText()
            : throw new IOException($"{answer.Error.Name}: {answer.Error.Message}");
    }

    /// <summary>For the end of the game: waits for the last request, and for those that its answer leads to.</summary>
    public static void Finish(TimeSpan patience)
    {
        using var limit = new CancellationTokenSource(patience);
        try
        {
            while (latest is { } last)
            {
                last.Exchange.Wait(limit.Token);
                TakeLast();
            }
        }
        catch (OperationCanceledException)
        {
            Log.Warn("The service did not answer before the game ended.");
        }
    }

    /// <summary>Takes the answer to the last request if it has arrived. For times when no frames run.</summary>
    public static void TakeLast()
    {
        if (latest is not { Exchange.IsCompleted: true } last)
            return;
        latest = null;
        TakeSafely(last.Take);
    }

    private static void TakeArrived()
    {
        // An answer can cause the race to be loaded again. Then the next answers wait, too, unless the game ends.
        while ((holds == 0 || Loop.IsQuitting) && arrived.TryDequeue(out Action? take))
            TakeSafely(take);
    }

    private static void TakeSafely(Action take)
    {
        try
        {
            take();
        }
        catch (Exception e)
        {
            Log.Error("An answer of the service could not be handled", e);
        }
    }

    private static void Take(string request, string? sender, Answer answer, Action<JsonElement>? onAnswer, Action<BackendError>? onError)
    {
        if (answer.Error == null)
        {
            if (request == Login)
                session = answer.Data.GetProperty("session").GetString();
            onAnswer?.Invoke(answer.Data);
            return;
        }
        onError?.Invoke(answer.Error);
        // Report this only if the request used the current session: after a new login, requests with the old session fail, too.
        if (answer.Error.Code == BackendError.NotSignedIn && request != Login && sender == session)
            SessionEnded?.Invoke();
    }

    private static async Task<Answer> Exchange(string request, string? sender, byte[] body)
    {
        try
        {
            byte[] bytes = await Line.Answer(request, sender, body).ConfigureAwait(false);
            // The document is disposed at the end of this method, so the answer gets a clone of its data.
            using JsonDocument json = JsonDocument.Parse(bytes);
            if (json.RootElement.TryGetProperty("error", out JsonElement error))
                return new Answer(default, new BackendError(error.GetProperty("code").GetInt32(), error.GetProperty("name").GetString() ?? "", error.GetProperty("message").GetString() ?? ""));
            return new Answer(json.RootElement.TryGetProperty("data", out JsonElement data) ? data.Clone() : default, null);
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException or IOException)
        {
            return new Answer(default, new BackendError(BackendError.NoAnswer, "NoAnswer", e.Message));
        }
        catch (Exception e)
        {
            // Whatever is wrong with the service, the caller must get an answer.
            Log.Warn($"The service's answer to '{request}' can't be used: {e.Message}");
            return new Answer(default, new BackendError(BackendError.NoAnswer, "NoAnswer", "unreadable"));
        }
    }

    private readonly record struct Answer(JsonElement Data, BackendError? Error);
}
