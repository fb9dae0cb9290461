using System.Diagnostics.CodeAnalysis;
using System.Threading.Tasks;

namespace Engine;

/// <summary>Fetches a version of a bundle from the download cache, else from the web.</summary>
public sealed class BundleRequest : Waitable
{
    /// <summary>If the server doesn't tell the length of the answer, this many bytes count as half of the progress.</summary>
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
        // No timeout: the caller watches the progress and can abort.
        download = new WebRequest(url) { Timeout = 0.0, Largest = 256 * 1024 * 1024 };
        download.Completed += answer =>
        {
            if (answer.Succeeded)
                opening = Task.Run(() => BundleCache.Keep(answer.Bytes, path));
        };
        download.Send();
    }

    public override bool IsDone => opening?.IsCompleted ?? download!.IsDone;

    /// <summary>0 to 1. It grows whenever data arrive, even if the whole length is unknown.</summary>
    public float Progress =>
        opening != null ? 1f
        : download!.Progress > 0f ? download.Progress
        : download.BytesReceived / (download.BytesReceived + UsualBytes);

    /// <summary>The reason why there is no bundle; null after a success.</summary>
    public string? Error => download?.Error ?? opening?.Exception?.InnerException?.Message;

    [MemberNotNullWhen(true, nameof(Bundle))]
    public bool Succeeded => opening is { IsCompletedSuccessfully: true };

    public AssetBundle? Bundle => Succeeded ? opening!.Result : null;

    /// <summary>Stops the download. Data that have arrived are dropped, and the cache doesn't change.</summary>
    public void Abort() => download?.Abort();
}
