using System.Diagnostics.CodeAnalysis;
using System.Threading.Tasks;

namespace Engine;

/// <summary>Fetches a version of a bundle: from the download cache if it is there, else from the web. A routine waits for it.</summary>
public sealed class BundleRequest : Waitable
{
    /// <summary>While a server does not say how much will come, progress is half done at so many bytes.</summary>
    private const float UsualBytes = 1_000_000f;

    private readonly WebRequest? download;
    private Task<AssetBundle>? opening;

    public BundleRequest(string url, int version)
    {
        string? path = BundleCache.PathOf(url, version);
        if (BundleCache.Has(url, version))
        {
            opening = Task.Run(() => BundleCache.Open(path!));
            return;
        }
        // How long it may take is up to whoever watches its progress.
        download = new WebRequest(url) { Timeout = 0.0, Largest = 256 * 1024 * 1024 };
        download.Completed += answer =>
        {
            if (answer.Succeeded)
                opening = Task.Run(() => BundleCache.Keep(answer.Bytes, path));
        };
        download.Send();
    }

    public override bool IsDone => opening?.IsCompleted ?? download!.IsDone;

    /// <summary>0 to 1; it moves whenever something arrives.</summary>
    public float Progress =>
        opening != null ? 1f
        : download!.Progress > 0f ? download.Progress
        : download.BytesReceived / (download.BytesReceived + UsualBytes);

    /// <summary>Why there is no bundle; null after a success.</summary>
    public string? Error => download?.Error ?? opening?.Exception?.InnerException?.Message;

    [MemberNotNullWhen(true, nameof(Bundle))]
    public bool Succeeded => opening is { IsCompletedSuccessfully: true };

    public AssetBundle? Bundle => Succeeded ? opening!.Result : null;

    /// <summary>Gives up: what has arrived so far is forgotten, and the cache stays as it was.</summary>
    public void Abort() => download?.Abort();
}
