using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using System.Text;

namespace Engine;

/// <summary>An archive of assets, kept in memory. Its files are never unpacked to the disk.</summary>
public sealed class AssetBundle
{
    /// <summary>
    /// The largest allowed asset, in bytes. A damaged or hostile archive can claim gigabytes, and <see cref="Bytes"/> would reserve that memory.
    /// </summary>
    private const long MaxAsset = 256L * 1024 * 1024;

    private readonly Dictionary<string, ZipArchiveEntry> assets = new(StringComparer.OrdinalIgnoreCase);

    private AssetBundle(ZipArchive archive)
    {
        foreach (ZipArchiveEntry entry in archive.Entries)
        {
            if (!IsInside(entry.FullName))
                throw new InvalidDataException($"The bundle names a place outside of itself: '{entry.FullName}'");
            if (entry.Length > MaxAsset)
                throw new InvalidDataException($"The bundle's '{entry.FullName}' is too large");
            if (!entry.FullName.EndsWith('/'))
                assets[entry.FullName] = entry;
        }
    }

    /// <summary>Raised once, when the bundle is unloaded. The value is true if all objects made from the bundle must be destroyed, too.</summary>
    public event Action<bool>? Unloaded;

    /// <summary>Opens an archive. Throws an <see cref="InvalidDataException"/> with the reason if it is no bundle.</summary>
    public static AssetBundle Load(byte[] archive) => new(new ZipArchive(new MemoryStream(archive, writable: false)));

    /// <summary>The content of an asset, named with or without its ending; null if there is no such asset.</summary>
    public byte[]? Bytes(string name)
    {
        if (Find(name) is not { } entry)
            return null;
        var bytes = new byte[entry.Length];
        using Stream content = entry.Open();
        content.ReadExactly(bytes);
        return bytes;
    }

    public string? Text(string name) => Bytes(name) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    public void Unload(bool allObjects)
    {
        assets.Clear();
        Unloaded?.Invoke(allObjects);
        Unloaded = null;
    }

    private static bool IsInside(string name) =>
        name.Length > 0 && name[0] != '/' && name.AsSpan().IndexOfAny('\\', ':') < 0 && Array.IndexOf(name.Split('/'), "..") < 0;

    private ZipArchiveEntry? Find(string name)
    {
        if (assets.TryGetValue(name, out ZipArchiveEntry? entry))
            return entry;
        foreach ((string full, ZipArchiveEntry other) in assets)
        {
            if (string.Equals(Path.ChangeExtension(full, null), name, StringComparison.OrdinalIgnoreCase))
                return other;
        }
        return null;
    }
}
