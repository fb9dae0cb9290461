/*
 * Runs web requests against a handler in memory, so no test needs a network. A request does its
 * work in the background, and its result becomes visible only in the next Loop.Frame. The tests
 * therefore await Work first and then run a frame by hand. The loop and WebRequest.Client are
 * shared by all requests, so the constructor sets both anew for each test and Dispose resets the
 * loop.
 */
using System;
using System.Net;
using System.Net.Http;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using Xunit;

namespace Engine.Tests;

public sealed class WebRequestTests : IDisposable
{
    private readonly Server server = new();

    public WebRequestTests()
    {
        Loop.Reset();
        WebRequest.Client = new HttpClient(server);
    }

    public void Dispose() => Loop.Reset();

    [Fact]
    public async Task AnAnswerIsThereAtTheStartOfAFrameAndNotBefore()
    {
        server.Answer = request => new HttpResponseMessage(HttpStatusCode.OK)
        {
            Content = new StringContent("got " + request.Content!.ReadAsStringAsync().Result + string.Concat(request.Headers.GetValues("X-Token"))),
            Headers = { { "X-Left", "3" } },
        };
        int calls = 0;
        WebRequest request = new WebRequest("https://example.test/a", Encoding.UTF8.GetBytes("ü")).SetHeader("X-Token", "t");
        request.Completed += _ => calls++;
        request.Send();
        await request.Work;
        // The answer has already arrived here, but game code must not see a request change in the
        // middle of a frame.
        Assert.False(request.IsDone);

        Loop.Frame(0.016);

        Assert.True(request.Succeeded, request.Error);
        // The body "ü" and the header "t" come back in the text, which shows that both were sent.
        // The header of the answer is found in spite of its different case.
        Assert.Equal(("got üt", "3", 200, 1f, 1), (request.Text, request.Header("x-left"), request.Status, request.Progress, calls));
    }

    [Theory]
    [InlineData("https://example.test/refused", "404 Not Found", 404, "no such thing")]
    [InlineData("https://example.test/broken", "cable cut", 0, "")]
    [InlineData("file:///etc/hostname", "'file:///etc/hostname' is no web address", 0, "")]
    [InlineData("nonsense", "'nonsense' is no web address", 0, "")]
    public async Task AFailureSaysWhatWentWrong(string url, string error, int status, string text)
    {
        // Asked for one of the last two addresses, this would answer 404. Their status of 0 shows
        // that they are turned down before anything is sent.
        server.Answer = request => request.RequestUri!.AbsolutePath == "/broken"
            ? throw new HttpRequestException("cable cut")
            : new HttpResponseMessage(HttpStatusCode.NotFound) { Content = new StringContent("no such thing") };
        WebRequest request = new WebRequest(url).Send();
        await request.Work;
        Loop.Frame(0.016);

        Assert.True(request.IsDone);
        Assert.Equal((false, error, status, text), (request.Succeeded, request.Error, request.Status, request.Text));
    }

    [Fact]
    public async Task ASilentServerIsGivenUpOnAbortTimeoutAndEndOfTheGame()
    {
        // Answer is not set, so the server stays silent. A timeout of 0 does not end a request at
        // once: this one has to be aborted.
        WebRequest aborted = new WebRequest("https://example.test/") { Timeout = 0 }.Send();
        WebRequest late = new WebRequest("https://example.test/") { Timeout = 0.001 }.Send();
        aborted.Abort();
        await Task.WhenAll(aborted.Work, late.Work);
        Loop.Frame(0.016);
        Assert.Equal(("Aborted", "Timed out"), (aborted.Error, late.Error));

        WebRequest orphan = new WebRequest("https://example.test/") { Timeout = 0 }.Send();
        // Resetting the loop must cancel the request, or the next line would wait forever. The
        // frame after it must not deliver anything to the new game.
        Loop.Reset();
        await orphan.Work;
        Loop.Frame(0.016);
        Assert.False(orphan.IsDone);
    }

    private sealed class Server : HttpMessageHandler
    {
        /// <summary>Makes the answer to a request. If this is null, the server never answers.</summary>
        public Func<HttpRequestMessage, HttpResponseMessage>? Answer { get; set; }

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            // Only the token ends this wait, and it does so by throwing, so the line below is not
            // reached without an Answer.
            if (Answer == null)
                await Task.Delay(Timeout.Infinite, cancellationToken);
            return Answer!(request);
        }
    }
}
