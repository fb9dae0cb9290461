using System;
using System.IO;
using System.Security.Cryptography;
using Engine;

/// <summary>Downloads newer content tables from the web. A table that the game has already read changes only at the next start.</summary>
public sealed class RemoteContentUpdateManager : Component
{
    /// <summary>The name of the product catalogue. Products that the built-in catalogue already has are removed from a downloaded one.</summary>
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
        // If the last download was damaged or deleted since, the table has to be downloaded again.
        string held = ContentManager.LoadContentRemote(name) == null ? "" : name == Catalogue ? IAPDataManager.GetOriginalHashString() : ContentManager.GetHashStringRemote(name);
        DownloadManager.Instance.GetContent(name, held, contentUrl, hashUrl, SaveContent);
    }

    private static void SaveContent(string? name, string? encodedContent, string? hash)
    {
        if (name == null || encodedContent == null || hash == null || hash != SHA256Encryption.SHA256HashString(encodedContent))
            return;
        try
        {
            // Decrypt first: a table that can't be read must not replace one that can.
            using var cipher = new SimpleAes();
            string content = cipher.Decrypt(encodedContent);
            if (name != Catalogue)
            {
                ContentManager.SaveContentRemote(name, encodedContent, hash);
                return;
            }
            string reduced = cipher.Encrypt(IAPDataManager.RemoveDuplicatesIAPs(content));
            ContentManager.SaveContentRemote(name, reduced, SHA256Encryption.SHA256HashString(reduced));
            // Set the hash only after the table was saved. Otherwise, if saving fails, this version might not be downloaded again.
            IAPDataManager.SetOriginalHashString(hash);
        }
        catch (Exception e) when (e is FormatException or CryptographicException or IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The downloaded table {name} was not kept: {e.Message}");
        }
    }
}
