using Engine;
using Quorvi.AssetBundles.Example;
using Quorvi.Utils.DevTools;

/// <summary>Tells the engine how each scene of the game is built, and opens the first.</summary>
public static class GameScenes
{
    public static void Register()
    {
        Scenes.Register(SceneNames.Loader, LoaderScene.Build);
        Scenes.Register(SceneNames.Track, TrackScene.Build);
        Scenes.Register(SceneNames.Ingame, IngameScene.Build);
        Scenes.Register(GalleryScene.Name, GalleryScene.Build);
        DrawingTest.Register();
        MainLoader.Register();
        AppIcon.Register();
        Showroom.Register();
        ModelScene.Register();
        TrialScene.Register();
        UtilityScene.Register();
    }

    public static bool Has(string name)
    {
        Register();
        return Scenes.IsRegistered(name);
    }

    public static void Open(string? first)
    {
        Register();
        // A scene that was asked for opens at once, without the loader before it.
        OpenLoader.loaderStarted = first != null;
        if (first != null)
            PlayerPrefsController.Init();
        SaveWarning.Create();
        if (DevGui.Enabled)
            DeveloperKeys.Create();
        Scenes.Load(first ?? SceneNames.Loader);
    }
}
