using System;
using System.Collections.Generic;

namespace Quorvi.AssetBundles;

/// <summary>Remembers all loads and their results.</summary>
public static partial class AssetBundleManager
{
    private static readonly List<string> history = [];

    /// <summary>Shows or hides the developers' list of bundles, where there is one.</summary>
    public static Action<bool>? DebugListToggle { get; set; }

    public static void AddToHistory(string id) => history.Add(id);

    /// <summary>Adds the result to the bundle's latest load that has no result yet.</summary>
    public static void CompleteInHistory(string id, string? error)
    {
        int at = history.LastIndexOf(id);
        if (at >= 0)
            history[at] += string.IsNullOrEmpty(error) ? " OK" : " ERROR: " + error;
    }

    public static string GetHistoryString() => AssetBundleHelper.ToPrintableString(history, vertical: true);
}
