using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Engine;

/// <summary>Which bundles were packed together, each with a hash of its content.</summary>
public sealed class BundleManifest
{
    /// <summary>The name of the bundle that contains the manifest.</summary>
    public const string Bundle = "manifest";

    /// <summary>The manifest's name inside that bundle.</summary>
    public const string Asset = "assetbundlemanifest";

    private readonly OrderedDictionary<string, UInt128> hashes = [];

    public IReadOnlyCollection<string> Names => hashes.Keys;

    /// <summary>Throws an exception, such as <see cref="JsonException"/> or <see cref="FormatException"/>, if the text is no manifest.</summary>
    public static BundleManifest Read(string text)
    {
        var manifest = new BundleManifest();
        foreach ((string name, string hash) in JsonSerializer.Deserialize(text, PackingJson.Default.DictionaryStringString) ?? [])
            manifest.Add(name, UInt128.Parse(hash, NumberStyles.HexNumber, CultureInfo.InvariantCulture));
        return manifest;
    }

    public static string TextOf(UInt128 hash) => hash.ToString("x32", CultureInfo.InvariantCulture);

    public UInt128 HashOf(string name) => hashes[name];

    internal void Add(string name, UInt128 hash) => hashes.Add(name, hash);

    internal byte[] Write()
    {
        var texts = new Dictionary<string, string>();
        foreach ((string name, UInt128 hash) in hashes)
            texts.Add(name, TextOf(hash));
        return Encoding.UTF8.GetBytes(JsonSerializer.Serialize(texts, PackingJson.Default.DictionaryStringString));
    }
}
