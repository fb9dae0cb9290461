using System.Collections.Generic;
using System.Threading.Tasks;
using Engine;

/// <summary>Controls for developers while the game starts.</summary>
public sealed partial class LoaderManager
{
    /// <summary>A button that opens the race at once. It exists only if the game was started with --dev.</summary>
    public SceneObject? playButton;

    /// <summary>Opens the race at once, without the services. If it is being loaded or was loaded already, this does nothing.</summary>
    public void SkipLoad()
    {
        if (!Life.Alive(this) || Scenes.Loads.Count > 0)
            return;
        // Otherwise the race would open the loader again.
        OpenLoader.loaderStarted = true;
        Scenes.Load(SceneNames.Track);
    }

    /// <summary>Hides the button after the first press.</summary>
    public void PlayButton() => playButton?.Active = false;

    /// <summary>Logs that this device has a messaging token. The token itself is private, so it isn't logged.</summary>
    public IEnumerator<Wait> GetFirebaseToken()
    {
        Task<string> token = PlatformMessaging.GetToken();
        yield return new WaitForTask(token);
        if (token.IsCompletedSuccessfully)
            Log.Info("[Loader] The messaging token was received.");
    }
}
