using Engine;
using Quorvi.AssetBundles;
using Quorvi.GoogleDriveAccess.UI;
using Quorvi.Rater.Example;

/// <summary>
/// Opens the developers' tools, if the game was started with "--dev": F1 asset bundles, F2 tables from spreadsheets, F3 notifications,
/// F4 the rating prompt, F5 brightness and battery, F6 the cheats of the race.
/// </summary>
public sealed class DeveloperKeys : Component
{
    private SceneObject? bundles;
    private SceneObject? spreadsheets;

    public static void Create() => SceneObject.Surviving<DeveloperKeys>();

    protected override void OnStep()
    {
        if (Input.Pressed(Key.F1))
            ToggleBundles();
        if (Input.Pressed(Key.F2))
            ToggleSpreadsheets();
        Toggle<NotificationsExample>(Key.F3);
        Toggle<RaterExample>(Key.F4);
        Toggle<PowerUtility>(Key.F5);
        if (Input.Pressed(Key.F6))
            ToggleCheats();
    }

    private static void Toggle<T>(Key key)
        where T : Component, new()
    {
        if (!Input.Pressed(key))
            return;
        if (World.One<T>() is { } tool)
            tool.Object.Active = !tool.Object.Active;
        else
            new SceneObject(typeof(T).Name).Add<T>();
    }

    /// <summary>Each race gets a new panel, since a panel refers to the objects of its race.</summary>
    private static void ToggleCheats()
    {
        if (World.One<DebugButtonsController>() is { } cheats)
            cheats.Object.Active = !cheats.Object.Active;
        else if (GameManager.initDone && World.One<GUIController>() != null)
            World.Build(CheatPanel.Build);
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
        AssetBundleManager.DebugListToggle?.Invoke(bundles.Active);
    }

    private void ToggleSpreadsheets()
    {
        if (Life.Alive(spreadsheets))
        {
            spreadsheets.Active = !spreadsheets.Active;
            return;
        }
        spreadsheets = World.Build(SpreadsheetPanel.Build);
        spreadsheets.Survive();
    }
}
