/*
 * Builds the loading screen and the scene after it, and holds the methods that put the screen into
 * its states. Register has to run before either scene is loaded by name. Build creates the loader,
 * fills its widget fields and connects the buttons to its actions; the loader's routines then
 * drive the screen through AssetBundlesLoaded and the SetFor methods. BuildNext loads no bundle
 * itself and relies on what is already in memory.
 */
using System;
using System.Collections;
using System.Numerics;
using Engine;

namespace Quorvi.AssetBundles.Example;

/// <summary>The screen, its states, and the scene that follows it.</summary>
public sealed partial class MainLoader
{
    public static void Register()
    {
        // Sets the DebugListToggle delegate that the loader invokes when it is created.
        DebugBundleItemList.Register();
        Scenes.Register(SceneName, Build);
        Scenes.Register(NextScene, BuildNext);
    }

    /// <summary>
    /// LoadBundles receives this as its success action, both when everything was cached already and
    /// after a download.
    /// </summary>
    public void AssetBundlesLoaded()
    {
        waitLabel.Text = "Everything ok!";
        initialBundlesLoadedGroup.Active = true;
    }

    /// <summary>
    /// Like the other failures, this leaves one download button on the screen, so the player can
    /// try again. That button loads the config again only while it is not OK.
    /// </summary>
    public void SetForBadConfig() => Show("Fatal config error", viaCarrier: false);

    public void SetForNeedDownload() => Show("Needs download", viaCarrier: false);

    /// <summary>
    /// Offers only the button whose action also grants the use of the carrier's network.
    /// </summary>
    public void SetForNeedDownloadViaCarrier() => Show("Needs download via 3G", viaCarrier: true);

    public void SetForNoConnection() => Show("Connection error, no internet?", viaCarrier: false);

    private static IEnumerator Build(Scene scene)
    {
        // Look below the cube that the example loads, so that the cube appears above the panel.
        Film(new Vector3(0f, 40f, -300f), new Vector3(0f, -45f, 0f));
        // The loader's widget fields are null until the lines below set them. Nothing yields
        // before the end, so they are filled in one run.
        MainLoader loader = SceneObject.With<MainLoader>();
        SceneObject root = SceneObject.Ui("Screen").Filling();
        root.Add<UiRoot>();
        Shape panel = Pictures.Panel(root.Transform, Surfaces.Window, "Panel").Held(Align.Bottom, 0f, 24f, 492f, 330f);
        Transform inside = panel.Transform;
        loader.waitLabel = Texts.Add(inside, "", Look.Name, align: Align.Center, name: "State").Strip(22f, 26f, 16f, 16f);

        Shape well = Pictures.Surface(inside, Surfaces.Well, "Progress").At(46f, 62f, 400f, 14f);
        loader.progressBar = well.Object.Add<ProgressBar>();
        // This width of 400 becomes the full width, because ProgressBar measures the bar before it
        // first changes it.
        loader.progressBar.bar = Pictures.Surface(well.Transform, BarPaint.SurfaceOf(BarFill.Ice), "Bar").At(0f, 0f, 400f, 14f).Rect;

        Image wheel = Pictures.Icon(inside, "steering-wheel", Palette.Ice, "Spinner").Held(Align.Top, 0f, 92f, 44f, 44f);
        wheel.Object.Add<Spinner>().rot = new Vector3(0f, 0f, -180f);
        loader.downloadSpinner = wheel.Object;
        // Both buttons share one place, centred in the panel: (492 - 200) / 2 is 146. The spinner
        // sits there too, so LoadBundles hides the buttons before it starts work.
        loader.downloadButton = Button(inside, "Download", ButtonKind.Main, 146f, 92f, 200f, loader.DownloadButtonAction);
        loader.download3GButton = Button(inside, "Download via 3G", ButtonKind.Main, 146f, 92f, 200f, loader.Download3GButtonAction);
        loader.downloadButton.Active = loader.download3GButton.Active = false;

        loader.initialBundlesLoadedGroup = SceneObject.Ui("Loaded", inside);
        // Filling the panel lets the buttons in the group use the same coordinates as those
        // outside it.
        loader.initialBundlesLoadedGroup.Rect.Fill();
        Transform group = loader.initialBundlesLoadedGroup.Transform;
        Button(group, "Load some asset", ButtonKind.Step, 20f, 170f, 220f, loader.LoadSomeAssetFromBundleAction);
        Button(group, "Load next scene", ButtonKind.Step, 252f, 170f, 220f, loader.LoadSceneButtonAction);
        // Lies outside the group, so it can be used before the initial bundles are loaded. Its
        // width of 452 spans the two buttons above, from 20 to 472.
        Button(inside, "Clear cached bundles", ButtonKind.Danger, 20f, 244f, 452f, loader.ClearCachedBundlesAction);
        yield break;
    }

    /// <summary>Shows the cube of the sample bundle, if that bundle is loaded.</summary>
    private static IEnumerator BuildNext(Scene scene)
    {
        Film(new Vector3(0f, 1.4f, -5f), Vector3.Zero);
        // LoadSomeAsset unloads this bundle again after use, so that button alone does not make
        // the cube appear here.
        if (AssetBundleManager.GetAssetBundle(SampleBundle, ignoreDependencies: true) is { } bundle)
            ObjectTemplate.Load(bundle, "cube")?.Create();
        yield break;
    }

    private static void Film(Vector3 from, Vector3 to)
    {
        Camera camera = SceneObject.With<Camera>();
        camera.Transform.Position = from;
        camera.Transform.LookAt(to);
    }

    private static SceneObject Button(Transform parent, string text, ButtonKind kind, float x, float y, float width, Action action)
    {
        ActionButton button = ActionButton.Create(parent, text, text, kind).At(x, y, width, 50f);
        button.Clicked += action;
        return button.Object;
    }

    private void Show(string state, bool viaCarrier)
    {
        waitLabel.Text = state;
        downloadButton.Active = !viaCarrier;
        download3GButton.Active = viaCarrier;
    }
}
