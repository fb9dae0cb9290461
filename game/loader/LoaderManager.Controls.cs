using System.Collections.Generic;
using System.Threading.Tasks;
using Engine;

/// <summary>What developers can press while the game starts.</summary>
public sealed partial class LoaderManager
{
    /// <summary>Opens the race at once; there in developer builds only.</summary>
    public SceneObject? playButton;

    /// <summary>Opens the race at once, without the services. One that is on its way or there already stays the only one.</summary>
    public void SkipLoad()
    {
        if (!Life.Alive(this) || Scenes.Loads.Count > 0)
            return;
        // Else the race would send its player back here.
        OpenLoader.loaderStarted = true;
        Scenes.Load(SceneNames.Track);
    }

    /// <summary>One press is enough.</summary>
    public void PlayButton() => playButton?.Active = false;

    /// <summary>Tells whether messages could reach this device. Its address itself is nobody's business, not even the log's.</summary>
    public IEnumerator<Wait> GetFirebaseToken()
    {
        Task<string> token = PlatformMessaging.GetToken();
        yield return new WaitForTask(token);
        if (token.IsCompletedSuccessfully)
            Log.Info("[Loader] The messaging token was received.");
    }
}
