using Engine;

/// <summary>Opens the loader if the race was opened without it.</summary>
public sealed class OpenLoader : Component
{
    public static bool loaderStarted;

    protected override void OnCreated()
    {
        if (!loaderStarted)
            Scenes.Load(SceneNames.Loader);
    }
}
