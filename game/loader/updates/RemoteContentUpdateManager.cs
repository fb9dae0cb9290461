using System;
using System.IO;
using System.Security.Cryptography;
using Engine;

/// <summary>Replaces content tables by newer ones from the web; they are used from the next start on.</summary>
public sealed class RemoteContentUpdateManager : Component
{
    /// <summary>The product catalogue: only what the built-in one lacks is kept of it.</summary>
    private const string Catalogue = "IAPS";

    private static RemoteContentUpdateManager? instance;

    public RemoteContent[] remoteContents = [];

    public static RemoteContentUpdateManager Instance =>
        Life.Alive(instance) ? instance : SceneObject.With<RemoteContentUpdateManager>();

    public void Init(RemoteContent[] _remoteContents)
    {
        remoteContents = _remoteContents;
        UpdateContents();
    }

    public void UpdateContents()
    {
        foreach (RemoteContent content in remoteContents)
            UpdateContent(content.name, Address(content, "contentUrl", content.contentUrl), Address(content, "hashUrl", content.hashUrl));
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

    protected override void OnStart() => UpdateContents();

    private static string Address(RemoteContent content, string attribute, string configured) =>
        content.resourceId.Length == 0 ? configured : SwrveManager.Instance.GetResourceAttribute(content.resourceId, attribute, configured);

    private static void UpdateContent(string name, string contentUrl, string hashUrl)
    {
        // A copy that was damaged or deleted since then has to come again.
        string held = ContentManager.LoadContentRemote(name) == null ? "" : name == Catalogue ? IAPDataManager.GetOriginalHashString() : ContentManager.GetHashStringRemote(name);
        DownloadManager.Instance.GetContent(name, held, contentUrl, hashUrl, SaveContent);
    }

    private static void SaveContent(string? name, string? encodedContent, string? hash)
    {
        if (name == null || encodedContent == null || hash == null || hash != SHA256Encryption.SHA256HashString(encodedContent))
            return;
        try
        {
            // A table that can't be read must not take the place of one that can.
            using var cipher = new SimpleAes();
            string content = cipher.Decrypt(encodedContent);
            if (name != Catalogue)
            {
                ContentManager.SaveContentRemote(name, encodedContent, hash);
                return;
            }
            string reduced = cipher.Encrypt(IAPDataManager.RemoveDuplicatesIAPs(content));
            ContentManager.SaveContentRemote(name, reduced, SHA256Encryption.SHA256HashString(reduced));
            // Only what is on disk counts as held, or a full disk would keep the catalogue away for good.
            IAPDataManager.SetOriginalHashString(hash);
        }
        catch (Exception e) when (e is FormatException or CryptographicException or IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The downloaded table {name} was not kept: {e.Message}");
        }
    }
}
