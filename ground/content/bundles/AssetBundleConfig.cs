using System.Collections;
using System.Collections.Generic;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quorvi.AssetBundles;

/// <summary>All known bundles by id, in the order in which they were added.</summary>
public sealed partial class AssetBundleConfig : IEnumerable<KeyValuePair<string, AssetBundleInfo>>
{
    /// <summary>The address of the folder with all bundles that have no address of their own.</summary>
    public string mainUrl = "";

    public readonly OrderedDictionary<string, AssetBundleInfo> bundleInfos = [];

    /// <summary>Ids by tag, as of the latest merge.</summary>
    public readonly Dictionary<string, List<string>> bundlesByTag = [];

    public AssetBundleInfo this[string id] => bundleInfos[id];

    /// <summary>Reads a configuration. Throws <see cref="JsonException"/> if the text is damaged.</summary>
    public static AssetBundleConfig FromJson(string text)
    {
        Document document = JsonSerializer.Deserialize(text, BundleConfigJson.Default.Document) ?? throw new JsonException("There is no configuration.");
        var config = new AssetBundleConfig { mainUrl = document.mainUrl ?? "" };
        foreach ((string id, AssetBundleInfo? info) in document.bundleInfos ?? [])
        {
            if (info == null)
                throw new JsonException($"The bundle '{id}' has no record.");
            info.id = id;
            config.Add(id, info);
        }
        return config;
    }

    public string ToJson() => JsonSerializer.Serialize(new Document { mainUrl = mainUrl, bundleInfos = bundleInfos! }, BundleConfigJson.Default.Document);

    public bool ContainsKey(string id) => bundleInfos.ContainsKey(id);

    public void Add(string id, AssetBundleInfo info) => bundleInfos.Add(id, info);

    public void Remove(string id) => bundleInfos.Remove(id);

    public void Clear() => bundleInfos.Clear();

    public string GetUrl(string id) => bundleInfos[id].url is { Length: > 0 } own ? own : $"{mainUrl}/{id}";

    /// <summary>Takes over a newer configuration: its main address and its bundles, except those of which a newer version is known.</summary>
    public void MergeWith(AssetBundleConfig other)
    {
        mainUrl = other.mainUrl;
        foreach ((string id, AssetBundleInfo info) in other)
        {
            if (bundleInfos.TryGetValue(id, out AssetBundleInfo? known))
                known.MergeWith(info);
            else
                Add(id, info.Clone());
        }
        RefreshTags();
    }

    public void RefreshTags()
    {
        bundlesByTag.Clear();
        foreach (AssetBundleInfo info in bundleInfos.Values)
        {
            foreach (string? tag in info.tags ?? [])
            {
                if (string.IsNullOrEmpty(tag))
                    continue;
                if (!bundlesByTag.TryGetValue(tag, out List<string>? ids))
                    bundlesByTag[tag] = ids = [];
                ids.Add(info.id);
            }
        }
    }

    public string GetDebugString()
    {
        var text = new StringBuilder();
        foreach ((string id, AssetBundleInfo info) in bundleInfos)
            text.Append(id).Append(" - ").Append(info).Append('\n');
        return text.ToString();
    }

    public IEnumerator<KeyValuePair<string, AssetBundleInfo>> GetEnumerator() => bundleInfos.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>The form in which the configuration is written as JSON.</summary>
    internal sealed class Document
    {
        public string? mainUrl = "";
        public OrderedDictionary<string, AssetBundleInfo?>? bundleInfos = [];
    }

    [JsonSourceGenerationOptions(WriteIndented = true, IncludeFields = true)]
    [JsonSerializable(typeof(Document))]
    private sealed partial class BundleConfigJson : JsonSerializerContext;
}
