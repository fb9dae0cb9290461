using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.IO;
using System.Net.Http;
using System.Text;
using System.Threading;
using System.Threading.Tasks;

namespace Engine;

/// <summary>One request over http or https. A routine waits for it; what came back is there at the start of a frame.</summary>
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

    /// <summary>Called once on the main thread when the request has ended, well or not.</summary>
    public event Action<WebRequest>? Completed;

    public string Url { get; }

    /// <summary>Seconds for the whole request, answer included; 0 waits for ever.</summary>
    public double Timeout { get; set; } = 30.0;

    /// <summary>Bytes that an answer may have. No text of the game's services comes near it: a larger one is a fault or an attack.</summary>
    public int Largest { get; set; } = 8 * 1024 * 1024;

    public override bool IsDone => done;

    /// <summary>The share of the answer that has arrived; 0 while its length is unknown.</summary>
    public float Progress { get; private set; }

    /// <summary>How much of the answer has arrived; tells a slow request from one that stands still.</summary>
    public long BytesReceived { get; private set; }

    /// <summary>The answer's status number; 0 if none came.</summary>
    public int Status { get; private set; }

    /// <summary>Why there is no good answer; null after a success.</summary>
    public string? Error { get; private set; }

    [MemberNotNullWhen(false, nameof(Error))]
    public bool Succeeded => done && Error == null;

    /// <summary>The answer's body, also that of a refusal.</summary>
    public byte[] Bytes { get; private set; } = [];

    public string Text => text ??= Encoding.UTF8.GetString(Bytes);

    /// <summary>Told of every request; tests wait for those that the game makes.</summary>
    public static event Action<WebRequest>? Sending;

    /// <summary>What requests go out through; a test puts its own answers here.</summary>
    public static HttpClient Client { get; set; } = usualClient;

    /// <summary>The work in the background, for tests that have no frames to wait in.</summary>
    public Task Work { get; private set; } = Task.CompletedTask;

    public WebRequest SetHeader(string name, string value)
    {
        if (!message.Headers.TryAddWithoutValidation(name, value))
            message.Content?.Headers.TryAddWithoutValidation(name, value);
        return this;
    }

    /// <summary>A header of the answer; empty if it has none of that name.</summary>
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

    /// <summary>Gives up; the request ends with an error.</summary>
    public void Abort() => stop.Cancel();

    /// <summary>Answers to a game that has ended reach nobody in the next one.</summary>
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
