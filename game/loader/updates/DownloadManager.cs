using System.Collections.Generic;
using Engine;

/// <summary>Downloads a content table. If the server's hash shows that the game already has this version, the download stops.</summary>
public sealed class DownloadManager : Component
{
    /// <summary>Not in seconds: a request is given up after 25 s without a new byte.</summary>
    private const float StallBudget = 5f;

    private const float SecondsBetweenLooks = 0.1f;

    private static DownloadManager? instance;

    /// <summary>Receives the enciphered table, or three nulls if there is nothing new or the download failed.</summary>
    public delegate void Respond(string? name, string? content, string? hash);

    public static DownloadManager Instance => Life.Alive(instance) ? instance : SceneObject.With<DownloadManager>();

    public void GetContent(string name, string hash, string contentUrl, string hashUrl, Respond respond)
    {
        // The table may be large, so there is no limit for the whole download, only the stall budget.
        WebRequest contentRequest = new WebRequest(contentUrl) { Timeout = 0.0 }.Send();
        WebRequest hashRequest = new WebRequest(hashUrl) { Timeout = 0.0 }.Send();
        StartRoutine(Download(name, hash, contentRequest, hashRequest, respond));
    }

    protected override void OnCreated()
    {
        if (Life.Alive(instance) && instance != this)
        {
            Object.Destroy();
            return;
        }
        instance = this;
        Object.Survive();
    }

    private static bool IsUsable(WebRequest request) => request.IsDone && request.Succeeded;

    private IEnumerator<Wait> Download(string name, string hash, WebRequest contentRequest, WebRequest hashRequest, Respond respond)
    {
        string? content = null;
        string? newHash = null;
        try
        {
            yield return null;
            if (NetworkState.IsConnected())
            {
                yield return StartRoutine(WaitWhileItMoves(hashRequest));
                if (IsUsable(hashRequest) && hashRequest.Text.Length > 0 && hashRequest.Text != hash)
                {
                    yield return StartRoutine(WaitWhileItMoves(contentRequest));
                    if (IsUsable(contentRequest))
                        (content, newHash) = (contentRequest.Text, hashRequest.Text);
                }
            }
        }
        finally
        {
            hashRequest.Abort();
            contentRequest.Abort();
        }
        respond(content == null ? null : name, content, newHash);
    }

    private IEnumerator<Wait> WaitWhileItMoves(WebRequest request)
    {
        long bytesDownloaded = 0;
        float waitTime = StallBudget;
        while (!request.IsDone && waitTime > 0f)
        {
            // This subtracts only 0.02 every 0.1 s, so the budget lasts five times as long as its number says.
            waitTime -= Time.fixedDeltaTime;
            if (request.BytesReceived > bytesDownloaded)
            {
                waitTime = StallBudget;
                bytesDownloaded = request.BytesReceived;
            }
            yield return new WaitForSeconds(SecondsBetweenLooks);
        }
    }
}
