/*
 * Adds two buttons to the loader, one to start playing and one to ask for the messaging token,
 * both wired to the given LoaderManager.
 */
using Engine;

/// <summary>Puts the developers' controls on the loader.</summary>
internal static class LoaderControls
{
    public static void Build(Transform parent, LoaderManager manager)
    {
        ActionButton play = ActionButton.Create(parent, "Play", "Play now", ButtonKind.Step, Look.Body).Held(Align.TopLeft, 12f, 12f, 120f, 44f);
        // Handlers run in the order they are added, so PlayButton is called before SkipLoad.
        play.Clicked += manager.PlayButton;
        play.Clicked += manager.SkipLoad;
        manager.playButton = play.Object;
        ActionButton token = ActionButton.Create(parent, "Token", "Messaging?", size: Look.Body).Held(Align.TopRight, 12f, 12f, 120f, 44f);
        token.Clicked += () => manager.StartRoutine(manager.GetFirebaseToken());
    }
}
