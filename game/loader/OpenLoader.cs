using Engine;

/// <summary>Opens the loader if it hasn't run yet, unless the game was started without it.</summary>
public sealed class OpenLoader : Component
{
    public static bool loaderStarted;

    protected override void OnCreated()
    {
        if (!loaderStarted)
            Scenes.Load(SceneNames.Loader);
    }
}
