using System;
using System.Collections.Generic;
using System.Net;
using System.Net.Http;
using System.Threading;
using System.Threading.Tasks;
using Engine;
using WebRequest = Engine.WebRequest;

namespace Game.Tests;

/// <summary>Replaces the web with <see cref="Pages"/>, where null means that no answer comes. Any other address answers with status 404.</summary>
internal sealed class FakeWeb : HttpMessageHandler
{
    private readonly List<WebRequest> sent = [];

    public FakeWeb()
    {
        WebRequest.Client = new HttpClient(this);
        WebRequest.Sending += sent.Add;
    }

    public Dictionary<string, string?> Pages { get; } = [];

    /// <summary>The date in the headers of the answers.</summary>
    public DateTimeOffset? Date { get; set; }

    /// <summary>Waits for all answers that will come, then runs frames for this many seconds.</summary>
    public void Run(double seconds)
    {
        foreach (WebRequest request in sent)
        {
            if (!Pages.TryGetValue(request.Url, out string? page) || page != null)
                request.Work.GetAwaiter().GetResult();
        }
        Headless.Run(seconds);
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        if (!Pages.TryGetValue(request.RequestUri!.AbsoluteUri, out string? page))
            return new HttpResponseMessage(HttpStatusCode.NotFound);
        if (page == null)
            await Task.Delay(Timeout.Infinite, cancellationToken);
        var answer = new HttpResponseMessage(HttpStatusCode.OK) { Content = new StringContent(page!) };
        answer.Headers.Date = Date;
        return answer;
    }
}
