using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.IO;
using System.Net.Http;
using System.Text;
using System.Threading;
using System.Threading.Tasks;

namespace Engine;

/// <summary>One request over http or https. A routine can wait for it. The answer arrives at the start of a frame.</summary>
public sealed class WebRequest : Waitable
{
    private static readonly HttpClient usualClient = new(new SocketsHttpHandler { PooledConnectionLifetime = TimeSpan.FromMinutes(5) })
    {
        Timeout = System.Threading.Timeout.InfiniteTimeSpan,
    };

    private static CancellationTokenSource session = new();

    private readonly Dictionary<string, string> answerHeaders = new(StringComparer.OrdinalIgnoreCase);
    private readonly HttpRequestMessage message;
    private readonly CancellationTokenSource stop = new();
    private bool sent;
    private bool done;
    private string? text;

    public WebRequest(string url, byte[]? body = null, string contentType = "application/json")
    {
        Url = url;
        message = new HttpRequestMessage { Method = body == null ? HttpMethod.Get : HttpMethod.Post };
        if (body == null)
            return;
        message.Content = new ByteArrayContent(body);
        message.Content.Headers.TryAddWithoutValidation("Content-Type", contentType);
    }

    /// <summary>Raised once on the main thread when the request has ended, whether it succeeded or failed.</summary>
    public event Action<WebRequest>? Completed;

    public string Url { get; }

    /// <summary>The most seconds for the whole request with its answer; 0 waits without limit.</summary>
    public double Timeout { get; set; } = 30.0;

    /// <summary>The most bytes that an answer may have. The game's services send far less.</summary>
    public int Largest { get; set; } = 8 * 1024 * 1024;

    public override bool IsDone => done;

    /// <summary>The share of the answer that has arrived; 0 while its length is unknown.</summary>
    public float Progress { get; private set; }

    /// <summary>The bytes that have arrived so far. They show whether a request is slow or has stopped.</summary>
    public long BytesReceived { get; private set; }

    /// <summary>The answer's status number; 0 if no complete answer came.</summary>
    public int Status { get; private set; }

    /// <summary>The reason why the request failed; null after a success.</summary>
    public string? Error { get; private set; }

    [MemberNotNullWhen(false, nameof(Error))]
    public bool Succeeded => done && Error == null;

    /// <summary>The body of the answer, even if the server refused the request.</summary>
    public byte[] Bytes { get; private set; } = [];

    public string Text => text ??= Encoding.UTF8.GetString(Bytes);

    /// <summary>Raised for every request, so that tests can wait for the requests of the game.</summary>
    public static event Action<WebRequest>? Sending;

    /// <summary>The client that sends all requests. A test replaces it to give its own answers.</summary>
    public static HttpClient Client { get; set; } = usualClient;

    /// <summary>The background task of this request, for tests that run no frames while they wait.</summary>
    public Task Work { get; private set; } = Task.CompletedTask;

    public WebRequest SetHeader(string name, string value)
    {
        if (!message.Headers.TryAddWithoutValidation(name, value))
            message.Content?.Headers.TryAddWithoutValidation(name, value);
        return this;
    }

    /// <summary>A header of the answer, or "" if there is none with that name.</summary>
    public string Header(string name) => answerHeaders.GetValueOrDefault(name, "");

    public WebRequest Send()
    {
        if (sent)
            throw new InvalidOperationException($"The request to {Url} was already sent.");
        sent = true;
        CancellationToken ended = session.Token;
        Work = Task.Run(async () =>
        {
            Answer answer = await Exchange();
            Loop.Post(() =>
            {
                if (!ended.IsCancellationRequested)
                    Finish(answer);
            });
        });
        Sending?.Invoke(this);
        return this;
    }

    /// <summary>Stops the request, which then ends with an error.</summary>
    public void Abort() => stop.Cancel();

    /// <summary>Cancels all requests, so that answers to a game that has ended don't reach the next one.</summary>
    internal static void Reset()
    {
        session.Cancel();
        session = new CancellationTokenSource();
        Client = usualClient;
        Sending = null;
    }

    private async Task<Answer> Exchange()
    {
        if (!Uri.TryCreate(Url, UriKind.Absolute, out Uri? address) || (address.Scheme != Uri.UriSchemeHttp && address.Scheme != Uri.UriSchemeHttps))
            return new Answer($"'{Url}' is no web address");
        message.RequestUri = address;
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(stop.Token, session.Token);
        if (Timeout > 0.0)
            limit.CancelAfter(TimeSpan.FromSeconds(Timeout));
        try
        {
            using HttpResponseMessage response = await Client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, limit.Token);
            byte[] bytes = await ReadBody(response.Content, limit.Token);
            string? error = response.IsSuccessStatusCode ? null : $"{(int)response.StatusCode} {response.ReasonPhrase}";
            return new Answer(error, (int)response.StatusCode, bytes, response);
        }
        catch (OperationCanceledException)
        {
            return new Answer(stop.IsCancellationRequested ? "Aborted" : "Timed out");
        }
        catch (Exception e) when (e is HttpRequestException or IOException or InvalidOperationException or NotSupportedException)
        {
            return new Answer(e.Message);
        }
    }

    private async Task<byte[]> ReadBody(HttpContent content, CancellationToken limit)
    {
        long? length = content.Headers.ContentLength;
        var body = new MemoryStream();
        using Stream stream = await content.ReadAsStreamAsync(limit);
        var buffer = new byte[32 * 1024];
        int count;
        while ((count = await stream.ReadAsync(buffer, limit)) > 0)
        {
            body.Write(buffer, 0, count);
            BytesReceived = body.Length;
            if (body.Length > Largest)
                throw new IOException("The answer is too long");
            if (length > 0)
                Progress = Math.Min(1f, (float)body.Length / length.Value);
        }
        return body.ToArray();
    }

    private void Finish(Answer answer)
    {
        Error = answer.Error;
        Status = answer.Status;
        Bytes = answer.Bytes ?? [];
        if (answer.Response is { } response)
        {
            foreach ((string name, IEnumerable<string> values) in response.Headers)
                answerHeaders[name] = string.Join(", ", values);
            foreach ((string name, IEnumerable<string> values) in response.Content.Headers)
                answerHeaders[name] = string.Join(", ", values);
            Progress = 1f;
        }
        done = true;
        Completed?.Invoke(this);
    }

    private sealed record Answer(string? Error, int Status = 0, byte[]? Bytes = null, HttpResponseMessage? Response = null);
}
