using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using Engine;
using Xunit;
using WebRequest = Engine.WebRequest;

namespace Game.Tests;

/// <summary>A web server on this machine that answers, refuses, stalls and cuts off as a test wants.</summary>
internal sealed class LoopbackServer : IDisposable
{
    /// <summary>Seconds after which a test fails. One that passes takes much less.</summary>
    private const double Patience = 30.0;

    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly CancellationTokenSource closing = new();
    private readonly SemaphoreSlim goOn = new(0);
    private readonly List<WebRequest> sent = [];

    public LoopbackServer()
    {
        listener.Start();
        WebRequest.Sending += sent.Add;
        _ = Accept();
    }

    /// <summary>The answer for each path. All other paths answer with status 404.</summary>
    public ConcurrentDictionary<string, Func<Asked, Answer>> Pages { get; } = [];

    /// <summary>The path and the query of each request.</summary>
    public ConcurrentQueue<string> Log { get; } = [];

    public string Host => listener.LocalEndpoint.ToString()!;

    /// <summary>Lets an answer that stalls send its next part.</summary>
    public void GoOn() => goOn.Release();

    /// <summary>
    /// Runs frames until a condition is true. It waits for all answers before each frame, so that a slow server doesn't change the result.
    /// </summary>
    public void Run(Func<bool> until)
    {
        long began = Stopwatch.GetTimestamp();
        while (!until())
        {
            Assert.True(Stopwatch.GetElapsedTime(began).TotalSeconds < Patience, "The condition didn't become true.");
            foreach (WebRequest request in sent)
                Assert.True(request.Work.Wait(TimeSpan.FromSeconds(Patience)), request.Url + " got no answer.");
            Headless.Frames(1);
        }
    }

    /// <summary>Waits for a part of an answer without running frames.</summary>
    public static void Await(Func<bool> arrived) => Assert.True(SpinWait.SpinUntil(arrived, TimeSpan.FromSeconds(Patience)), "The answer didn't arrive in time.");

    public void Dispose()
    {
        closing.Cancel();
        listener.Stop();
    }

    private async Task Accept()
    {
        while (!closing.IsCancellationRequested)
            _ = Serve(await listener.AcceptTcpClientAsync(closing.Token));
    }

    private async Task Serve(TcpClient client)
    {
        using TcpClient owned = client;
        using var reader = new StreamReader(client.GetStream(), Encoding.Latin1);
        string[] first = (await reader.ReadLineAsync(closing.Token) ?? "").Split(' ');
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        while (await reader.ReadLineAsync(closing.Token) is { Length: > 0 } line)
            headers[line[..line.IndexOf(':')]] = line[(line.IndexOf(':') + 1)..].Trim();
        var body = new char[headers.TryGetValue("Content-Length", out string? length) ? int.Parse(length, null) : 0];
        if (body.Length > 0)
            await reader.ReadBlockAsync(body, closing.Token);
        Log.Enqueue(first[1]);
        Answer answer = Pages.TryGetValue(first[1].Split('?')[0], out Func<Asked, Answer>? page)
            ? page(new Asked(first[1], headers, new string(body)))
            : new Answer("", 404);
        await Send(client.GetStream(), answer);
    }

    private async Task Send(NetworkStream to, Answer answer)
    {
        await to.WriteAsync(Encoding.Latin1.GetBytes($"HTTP/1.1 {answer.Status} Status\r\nContent-Length: {answer.Body.Length}\r\nConnection: close\r\n\r\n"), closing.Token);
        int at = 0;
        foreach (int stop in answer.StallsAt)
        {
            await to.WriteAsync(answer.Body.AsMemory(at, stop - at), closing.Token);
            at = stop;
            await goOn.WaitAsync(closing.Token);
        }
        await to.WriteAsync(answer.Body.AsMemory(at, (answer.CutAt ?? answer.Body.Length) - at), closing.Token);
    }

    public sealed record Asked(string Target, Dictionary<string, string> Headers, string Body);

    /// <summary>It waits for <see cref="GoOn"/> at each position in <see cref="StallsAt"/>, and breaks off at <see cref="CutAt"/>.</summary>
    public sealed record Answer(byte[] Body, int Status = 200)
    {
        public Answer(string text, int status = 200)
            : this(Encoding.UTF8.GetBytes(text), status)
        {
        }

        public int[] StallsAt { get; init; } = [];

        public int? CutAt { get; init; }
    }
}
