using Engine;
using Quorvi.AssetBundles.Example;
using Quorvi.Utils.DevTools;

/// <summary>Names all scenes of the game and opens the first.</summary>
public static class GameScenes
{
    public const string Loader = "Loader";
    public const string Track = "Track_1_A";
    public const string Ingame = "IngameGUI";

    public static void Register()
    {
        Scenes.Register(Loader, LoaderScene.Build);
        Scenes.Register(Track, TrackScene.Build);
        Scenes.Register(Ingame, IngameScene.Build);
        Scenes.Register(GalleryScene.Name, GalleryScene.Build);
        DrawingTest.Register();
        MainLoader.Register();
        AppIcon.Register();
        Showroom.Register();
        ModelScene.Register();
        TrialScene.Register();
        UtilityScene.Register();
    }

    public static void Open(string? first)
    {
        Register();
        // Whoever asks for a scene wants it at once, without the loader before it.
        OpenLoader.loaderStarted = first != null;
        if (first != null)
            PlayerPrefsController.Init();
        SaveWarning.Create();
        if (DevGui.Enabled)
            DeveloperKeys.Create();
        Scenes.Load(first ?? Loader);
    }
}
