using Engine;

/// <summary>Sends a race that was opened without the loader back to it.</summary>
public sealed class OpenLoader : Component
{
    public static bool loaderStarted;

    protected override void OnCreated()
    {
        if (!loaderStarted)
            Scenes.Load(SceneNames.Loader);
    }
}
