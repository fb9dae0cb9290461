using System;
using System.Buffers.Binary;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using System.Security.Cryptography;

namespace Engine;

/// <summary>Packs each folder of assets into a bundle, and adds a manifest that lists them.</summary>
public static class BundlePacker
{
    /// <summary>A fixed date for all files, so that the same content always gives the same archive.</summary>
    private static readonly DateTimeOffset noDate = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>Packs every folder inside <paramref name="from"/> into <paramref name="to"/>, and returns their number.</summary>
    public static int Pack(string from, string to)
    {
        string[] folders = Directory.GetDirectories(from);
        Array.Sort(folders, StringComparer.Ordinal);
        var manifest = new BundleManifest();
        foreach (string folder in folders)
        {
            var assets = new SortedDictionary<string, byte[]>(StringComparer.Ordinal);
            foreach (string file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
                assets[Path.GetRelativePath(folder, file).Replace('\\', '/')] = File.ReadAllBytes(file);
            string name = Path.GetFileName(folder);
            manifest.Add(name, Write(Path.Combine(to, name + ".zip"), assets));
        }
        Write(Path.Combine(to, BundleManifest.Bundle + ".zip"), new SortedDictionary<string, byte[]> { [BundleManifest.Asset] = manifest.Write() });
        return folders.Length;
    }

    private static UInt128 Write(string path, SortedDictionary<string, byte[]> assets)
    {
        var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach ((string name, byte[] content) in assets)
            {
                ZipArchiveEntry entry = archive.CreateEntry(name);
                entry.LastWriteTime = noDate;
                using Stream into = entry.Open();
                into.Write(content);
            }
        }
        File.WriteAllBytes(path, bytes.ToArray());
        return BinaryPrimitives.ReadUInt128BigEndian(SHA256.HashData(bytes.ToArray()));
    }
}
