using System.Collections.Generic;
using System.Text.Json;
using Engine;

namespace Quorvi.AssetBundles;

/// <summary>Knows all asset bundles and loads them: those that came with the game, and others through the download cache.</summary>
public static partial class AssetBundleManager
{
    private const string ConfigPrefsKey = "AssetBundleConfig";
    private const string BuiltinConfigPath = "AssetBundles/config.json";

    private static AssetBundleConfig? config;
    private static bool configFileOK = true;

    /// <summary>Where a newer configuration can be fetched; empty for none.</summary>
    public static string ConfigURL { get; set; } = "";

    /// <summary>Set by the example in the developers' tools. Nothing reads it yet.</summary>
    public static bool DebugUseLocalConfig { get; set; }

    /// <summary>The built-in configuration, brought up to date by the saved one.</summary>
    private static AssetBundleConfig Config
    {
        get
        {
            if (config == null)
            {
                config = new AssetBundleConfig();
                LoadBuiltinConfig();
                LoadSavedConfig();
            }
            return config;
        }
    }

    public static void LoadBuiltinConfig()
    {
        if (Assets.Exists(BuiltinConfigPath))
            config = AssetBundleConfig.FromJson(Assets.Text(BuiltinConfigPath));
    }

    public static void LoadSavedConfig()
    {
        string saved = Settings.GetString(ConfigPrefsKey);
        // Merging the configuration with itself fills its list of tags.
        if (saved.Length == 0 || !Merge(saved))
            SaveNewConfig(Config.ToJson());
    }

    /// <summary>Takes over a configuration and keeps it for the next start. One that can't be read changes nothing.</summary>
    public static void SaveNewConfig(string jsonString)
    {
        if (Merge(jsonString))
            Settings.SetString(ConfigPrefsKey, jsonString);
    }

    public static void SaveBuiltinConfig()
    {
        // The built-in configuration is a file of the project: it is edited there.
    }

    /// <summary>
    /// Downloads a newer configuration. The caller has to run this routine. Afterwards, <see cref="IsConfigFileOK"/> is false if the
    /// download failed.
    /// </summary>
    public static IEnumerator<Wait> DownloadConfigFile()
    {
        if (ConfigURL.Length == 0)
        {
            configFileOK = true;
            yield break;
        }
        WebRequest request = new WebRequest(ConfigURL).Send();
        yield return request;
        configFileOK = request.Succeeded;
        if (configFileOK)
            SaveNewConfig(request.Text);
    }

    public static bool IsConfigFileOK() => configFileOK;

    public static bool IsBundleInfoValid(string id) => Config.ContainsKey(id);

    public static AssetBundleInfo? GetBundleInfo(string id) => Config.bundleInfos.GetValueOrDefault(id);

    /// <summary>Returns a bundle; null while that bundle or one of its dependencies isn't loaded.</summary>
    public static AssetBundle? GetAssetBundle(string id, bool ignoreDependencies = false)
    {
        if (GetBundleInfo(id) is not { } info || (!ignoreDependencies && !AreAllDependenciesLoaded(info)))
            return null;
        return info.assetBundle;
    }

    public static bool AreAllDependenciesLoaded(AssetBundleInfo info) =>
        info.deps == null || info.deps.TrueForAll(static dep => GetAssetBundle(dep, ignoreDependencies: true) != null);

    public static bool HasBundleTag(string tag) => Config.bundlesByTag.ContainsKey(tag);

    public static List<string> GetBundleIdsByTag(string tag) => Config.bundlesByTag.GetValueOrDefault(tag) ?? [];

    /// <summary>Returns the ids of a bundle and its dependencies. Only the recursive list is in loading order.</summary>
    public static List<string>? GetDependenciesFor(string id, bool recursive)
    {
        if (GetBundleInfo(id) is not { } info)
            return null;
        if (!recursive)
            return [id, .. info.deps ?? []];
        var list = new List<string>();
        GetDependenciesRecursive(id, list);
        return list;
    }

    public static void GetDependenciesRecursive(string id, List<string> list) => AddWithDependencies(id, list, []);

    public static bool IsCached(string id) =>
        GetBundleInfo(id) is { } info && (info.isLocal || BundleCache.Has(Config.GetUrl(id), info.version));

    public static int GetTotalSizeInKBForBundles(IEnumerable<string> ids, bool uncachedOnly)
    {
        int sum = 0;
        foreach (string id in ids)
        {
            if (GetBundleInfo(id) is { } info && !(uncachedOnly && IsCached(id)))
                sum += info.sizeInKB;
        }
        return sum;
    }

    public static string GetDebugString() => Config.GetDebugString();

    public static string GetTag() => "[AssetBundleManager] ";

    private static bool Merge(string json)
    {
        try
        {
            Config.MergeWith(AssetBundleConfig.FromJson(json));
            return true;
        }
        catch (JsonException e)
        {
            Log.Warn(GetTag() + "A configuration is ignored: " + e.Message);
            return false;
        }
    }

    /// <summary>Visits each bundle only once: bundles that need each other would otherwise cause an endless loop.</summary>
    private static void AddWithDependencies(string id, List<string> list, HashSet<string> entered)
    {
        if (GetBundleInfo(id) is not { } info || !entered.Add(id))
            return;
        foreach (string dep in info.deps ?? [])
        {
            if (!list.Contains(dep))
                AddWithDependencies(dep, list, entered);
        }
        list.Add(id);
    }
}
