using Engine;
using Quorvi.AssetBundles;

/// <summary>Opens the developers' tools, in a game that was started for them: F1 asset bundles, F2 tables from spreadsheets.</summary>
public sealed class DeveloperKeys : Component
{
    private SceneObject? bundles;

    public static void Create() => new SceneObject(nameof(DeveloperKeys)).Add<DeveloperKeys>().Object.Survive();

    protected override void OnStep()
    {
        if (Input.Pressed(Key.F1))
            ToggleBundles();
    }

    private void ToggleBundles()
    {
        if (!Life.Alive(bundles))
        {
            bundles = new SceneObject("AssetBundleTools") { Active = false };
            bundles.Add<DebugBundlesButtons>();
            bundles.Add<DebugAssetBundles>();
        }
        bundles.Active = !bundles.Active;
        AssetBundleManager.DebugListToggle(bundles.Active);
    }
}
