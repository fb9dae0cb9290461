using System.Collections;
using System.Numerics;
using Engine;
using Quorvi.Localization;

/// <summary>Builds the scene in which the game starts: a road in the evening sun, the title, the bar and the hints.</summary>
internal static class LoaderScene
{
    private const int PictureOrder = 100;
    private const int SplashOrder = 101;

    public static IEnumerator Build(Scene scene)
    {
        BuildPicture();
        BuildSplash(new SceneObject("LoaderManager").Add<LoaderManager>());
        yield break;
    }

    private static void BuildPicture()
    {
        LoaderBlend blend = Root("LoaderBlend", PictureOrder).Add<LoaderBlend>();
        blend.group = blend.Object.Add<UiGroup>();
        blend.drive = new SceneObject("LoaderDrive").Add<LoaderDrive>();
        blend.drive.camera = new SceneObject("Camera", blend.drive.Transform).Add<Camera>();
    }

    private static void BuildSplash(LoaderManager manager)
    {
        MainLoaderSplash splash = Root("MainLoaderSplash", SplashOrder).Add<MainLoaderSplash>();
        SceneObject bar = Element("Bar", splash.Transform, 110f, 640f, 70f);
        splash.loadingBar = bar.Add<LoaderBar>();
        splash.loadingBar.fill = Element("Fill", bar.Transform, 0f, 640f, 34f).Add<Image>();
        splash.loadingBar.percent = Element("Percent", bar.Transform, 44f, 640f, 30f).Add<Label>();

        SceneObject problem = Element("Problem", splash.Transform, 110f, 640f, 120f);
        problem.Active = false;
        splash.problem = problem.Add<LoaderProblem>();
        splash.problem.bar = bar;
        splash.problem.text = Text("Text", problem.Transform, 80f, 24f).Object.Add<LocalizedLabel>();
        splash.problem.retry = Element("Retry", problem.Transform, 0f, 260f, 70f).Add<Button>();

        manager.infoText = Text("Hint", splash.Transform, 40f, 21f).Object.Add<LocalizedLabel>();
        manager.loadingBar = splash.loadingBar;
        manager.problem = splash.problem;
    }

    private static SceneObject Root(string name, int order)
    {
        SceneObject root = SceneObject.Ui(name);
        root.Rect.Fill();
        root.Add<UiRoot>().SortOrder = order;
        return root;
    }

    private static Label Text(string name, Transform parent, float bottom, float size)
    {
        Label label = Element(name, parent, bottom, 640f, size * 2.4f).Add<Label>();
        label.FontSize = size;
        label.Align = Align.Center;
        label.Wraps = true;
        return label;
    }

    /// <summary>An element in the middle, so far above the lower edge of its parent.</summary>
    private static SceneObject Element(string name, Transform parent, float bottom, float width, float height)
    {
        SceneObject element = SceneObject.Ui(name, parent);
        element.Rect.Place(new Vector2(0.5f, 0f), new Vector2(0.5f, 0f), new Vector2(0f, bottom), new Vector2(width, height));
        return element;
    }
}
