/*
 * Keeps one row for each bundle id and follows the events of AssetBundleManager. Register stores a
 * delegate that creates the list when it is first turned on and afterwards only switches its
 * object on or off. A download request adds a row, an unload may remove one, and clearing the
 * cache removes them all. The handlers stay subscribed from creation to destruction, not just
 * while the list is visible.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Quorvi.AssetBundles;

/// <summary>The developers' list of bundles. It only shows bundles that the game requested after the list was first opened.</summary>
public sealed partial class DebugBundleItemList : Component
{
    public const string Path = "AssetBundlesDebug/DebugBundleItemList";

    /// <summary>
    /// Decimal megabytes. The division of whole numbers drops the rest, so 2,999,999 bytes show as
    /// 2MB.
    /// </summary>
    private const long Megabyte = 1_000_000;

    public static bool isCreated;

    /// <summary>Keeps the rows of bundles that were unloaded.</summary>
    public bool persistItemsThroughUnloading;

    public Template<DebugBundleItem> bundleItem = null!;

    /// <summary>The rows' parent.</summary>
    public Transform tf = null!;
    public Label spaceDisplay = null!;
    public Label readyDisplay = null!;
    public bool visible = true;

    private readonly Dictionary<string, DebugBundleItem> items = [];

    /// <summary>Lets <see cref="AssetBundleManager.DebugListToggle"/> show and hide the list.</summary>
    public static void Register()
    {
        ObjectTemplate.Register(Path, Build);
        // The delegate captures this variable, so it keeps the list between calls. If the list was
        // destroyed, the next call with true creates another; false without a list does nothing.
        DebugBundleItemList? list = null;
        AssetBundleManager.DebugListToggle = on =>
        {
            if (Life.Alive(list))
                list.SetActive(on);
            else if (on)
                list = Create();
        };
    }

    public static DebugBundleItemList Create()
    {
        DebugBundleItemList list = AssetBundleHelper.Spawn<DebugBundleItemList>(Path, Vector3.Zero)!;
        list.Object.Survive();
        isCreated = true;
        return list;
    }

    public void SetActive(bool active) => Object.Active = active;

    /// <summary>Shows or hides the rows.</summary>
    public void ToggleAction()
    {
        // Only the rows change, so the head and its button stay to bring them back. Rows added
        // later take their state from this field.
        visible = !visible;
        foreach (DebugBundleItem item in items.Values)
            item.Object.Active = visible;
    }

    protected override void OnCreated()
    {
        AssetBundleManager.BundleDownloadRequestedEvent += HandleBundleDownloadRequestedEvent;
        AssetBundleManager.BundleUnloadedEvent += HandleBundleUnloadedEvent;
        AssetBundleManager.CacheClearedEvent += HandleCacheClearedEvent;
    }

    protected override void OnStep()
    {
        readyDisplay.Text = BundleCache.IsReady ? "READY" : "NOT READY";
        spaceDisplay.Text = $"{BundleCache.SpaceOccupied / Megabyte}MB/{BundleCache.MaximumSpace / Megabyte}MB";
    }

    protected override void OnDestroyed()
    {
        // The manager's events would otherwise keep this list in memory and call handlers on a
        // destroyed object.
        AssetBundleManager.BundleDownloadRequestedEvent -= HandleBundleDownloadRequestedEvent;
        AssetBundleManager.BundleUnloadedEvent -= HandleBundleUnloadedEvent;
        AssetBundleManager.CacheClearedEvent -= HandleCacheClearedEvent;
    }

    private void HandleBundleDownloadRequestedEvent(AssetBundleInfo info)
    {
        // A bundle can be requested again while its row exists, and Add would throw on the second
        // id.
        if (items.ContainsKey(info.id))
            return;
        DebugBundleItem item = bundleItem.Create(tf);
        // Must be set before the row's OnStart, which reads the id from it.
        item.bundleInfo = info;
        item.Object.Active = visible;
        items.Add(info.id, item);
    }

    private void HandleBundleUnloadedEvent(string id)
    {
        // The flag is tested first, so a kept row also stays in the dictionary and a later request
        // finds it.
        if (!persistItemsThroughUnloading && items.Remove(id, out DebugBundleItem? item))
            item.Object.Destroy();
    }

    private void HandleCacheClearedEvent()
    {
        // Clearing the cache ignores persistItemsThroughUnloading.
        foreach (DebugBundleItem item in items.Values)
            item.Object.Destroy();
        items.Clear();
    }
}
