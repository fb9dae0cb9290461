using System;
using System.Net.Http;
using System.Threading;
using System.Threading.Tasks;
using Engine;

/// <summary>The connection to a service that runs elsewhere, for many players.</summary>
public sealed class WebLine(Uri address) : ILine
{
    private const int MaxAnswer = 4 * 1024 * 1024;

    private static readonly TimeSpan patience = TimeSpan.FromSeconds(20);

    /// <summary>Requests contain the keys to the player's account. So they are only sent encrypted, or to this machine.</summary>
    public static bool IsSafe(Uri address) => address.Scheme == Uri.UriSchemeHttps || (address.Scheme == Uri.UriSchemeHttp && address.IsLoopback);

    /// <summary>While time is stepped by hand, this blocks until the answer has arrived. Otherwise the frames would run on without it.</summary>
    public Task<byte[]> Answer(string request, string? session, ReadOnlyMemory<byte> body)
    {
        if (!Clock.IsByHand)
            return Exchange(request, session, body);
        Task<byte[]> answer = Task.Run(() => Exchange(request, session, body));
        ((IAsyncResult)answer).AsyncWaitHandle.WaitOne();
        return answer;
    }

    private async Task<byte[]> Exchange(string request, string? session, ReadOnlyMemory<byte> body)
    {
        using var message = new HttpRequestMessage(HttpMethod.Post, new Uri(address, "v1/" + request));
        message.Content = new ReadOnlyMemoryContent(body);
        message.Content.Headers.ContentType = new("application/json");
        if (session != null)
            message.Headers.TryAddWithoutValidation("Session", session);
        using var limit = new CancellationTokenSource(patience);
        using HttpResponseMessage response = await WebRequest.Client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, limit.Token).ConfigureAwait(false);
        await response.Content.LoadIntoBufferAsync(MaxAnswer, limit.Token).ConfigureAwait(false);
        return await response.Content.ReadAsByteArrayAsync(limit.Token).ConfigureAwait(false);
    }
}
