/*
 * Assembles the start scene: the filmed road, the splash over it, the title music and, if there
 * are tables, the manager of remote content. Build creates the LoaderManager and passes it to
 * BuildSplash, which makes the bar, the problem box and the hint and hands them over. BuildPicture
 * and BuildSplash each work under a screen-filling root from Root, whose sort order decides what
 * covers what.
 */
using System.Collections;
using Engine;
using Quorvi.Localization;

/// <summary>Builds the scene in which the game starts: a road in the evening sun, the title, the bar and the hints.</summary>
internal static class LoaderScene
{
    /// <summary>
    /// The splash must keep the higher number, or the film would cover the title and the bar.
    /// </summary>
    private const int PictureOrder = 100;
    private const int SplashOrder = 101;

    /// <summary>
    /// One colour in three strengths, so that the strip can fade into the film without a hard edge.
    /// </summary>
    private static readonly Surface shade = new() { Fill = [Palette.Well.Fade(0f), Palette.Well.Fade(0.85f), Palette.Well] };

    public static IEnumerator Build(Scene scene)
    {
        BuildPicture();
        BuildSplash(SceneObject.With<LoaderManager>());
        StartMusicController tune = new SceneObject("StartMusic").Add<StartMusicController>();
        tune.music = Sounds.Add(tune.Object, "music_title", GameMixer.Instance.Music);
        // The pattern rejects both null and an empty array, so without tables the manager is not
        // created at all.
        if (RemoteContent.ReadAll() is { Length: > 0 } tables)
            SceneObject.With<RemoteContentUpdateManager>().remoteContents = tables;
        // Nothing is yielded before this, so the whole scene is built in the first step, with no
        // frame in between.
        yield break;
    }

    private static void BuildPicture()
    {
        LoaderBlend blend = Root("LoaderBlend", PictureOrder).Add<LoaderBlend>();
        blend.group = blend.Object.Add<UiGroup>();
        blend.group.FadesAsOne = false;
        blend.picture = blend.Object.Add<RenderPicture>();
        // The target takes the size of the screen at this moment. The picture shows the same
        // target that the drive films into, so it must exist before Film is called.
        blend.picture.Target = new RenderTarget("loader", Screen.Width, Screen.Height);
        blend.drive = SceneObject.With<LoaderDrive>();
        blend.drive.Film(blend.picture.Target);
        // Needed only where something is drawn. Order 0 puts it beneath the picture, which hides
        // it.
        if (Renderer.IsDrawing)
            Root("Rehearsal", 0).Add<Rehearsal>();
    }

    private static void BuildSplash(LoaderManager manager)
    {
        MainLoaderSplash splash = Root("MainLoaderSplash", SplashOrder).Add<MainLoaderSplash>();
        splash.group = splash.Object.Add<UiGroup>();
        splash.group.FadesAsOne = false;
        Pictures.Surface(splash.Transform, shade, "Shade").LowerStrip(0f, 330f);
        SceneObject title = SceneObject.Ui("Title", splash.Transform);
        title.Add<GameTitle>().Held(Align.Top, 0f, 92f, 440f, 226f);
        title.Add<TitleStripes>();

        Transform bar = SceneObject.Ui("Bar", splash.Transform).Add<UiGroup>().Held(Align.Bottom, 0f, 100f, 444f, 56f).Transform;
        Texts.Add(bar, "", Look.Name).Held(Align.TopLeft, 0f, 0f, 340f, 24f).Localize("loader_title");
        // Made before the bar, which is given this label below.
        Label percent = Texts.Add(bar, "", Look.Name, align: Align.Right).Held(Align.TopRight, 0f, 0f, 90f, 24f);
        splash.loadingBar = Pictures.Surface(bar, Surfaces.Well with { Line = Palette.Text.Fade(0.9f) }, "Well").LowerStrip(0f, 25f).Object.Add<LoaderBar>();
        splash.loadingBar.percent = percent;

        // The box takes the same place and width as the bar, so the two would overlap if both were
        // shown. It therefore starts inactive and gets the bar's object.
        splash.problem = SceneObject.Ui("Problem", splash.Transform).Add<LoaderProblem>().Held(Align.Bottom, 0f, 100f, 444f, 170f);
        splash.problem.Object.Active = false;
        splash.problem.bar = bar.Object;
        Label said = Texts.OnRoad(splash.problem.Transform, "", Look.Name).Strip(0f, 108f);
        said.Align = Align.Bottom;
        said.Wraps = true;
        splash.problem.text = said.Object.Add<LocalizedLabel>();
        ActionButton retry = ActionButton.Create(splash.problem.Transform, "Retry", "", ButtonKind.Main).Held(Align.Bottom, 0f, 0f, 200f, 50f);
        splash.problem.retry = retry;

        Label hint = Texts.Add(splash.Transform, "", Look.Name, align: Align.Top, name: "Hint").LowerStrip(30f, 60f, 48f, 48f).Wrapped();
        // The manager gets the very objects that the splash holds, so both work on one bar and one
        // problem box.
        manager.infoText = hint.Object.Add<LocalizedLabel>();
        manager.loadingBar = splash.loadingBar;
        manager.problem = splash.problem;
        if (DevGui.Enabled)
            LoaderControls.Build(splash.Transform, manager);
    }

    /// <summary>
    /// Gives each layer a UiRoot of its own, so that it can be sorted independently of the others.
    /// </summary>
    private static SceneObject Root(string name, int order)
    {
        SceneObject root = SceneObject.Ui(name).Filling();
        root.Add<UiRoot>().SortOrder = order;
        return root;
    }
}
