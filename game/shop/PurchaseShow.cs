using System;
using System.Collections.Generic;

/// <summary>Shows one after the other what a purchase has given. By then the player owns it all, whatever happens to the show.</summary>
public static class PurchaseShow
{
    private const float Between = 0.5f;

    private static readonly Queue<Action> waiting = new();
    private static Engine.Routine? playing;

    public static bool IsPlaying => playing is { IsDone: false };

    /// <summary>Starts on the next frame, or when those before it are over.</summary>
    public static void Add(Action show)
    {
        waiting.Enqueue(show);
        if (!IsPlaying && Engine.World.One<GUIController>() is { } gui)
            playing = gui.StartRoutine(PlayAll());
    }

    private static IEnumerator<Engine.Wait> PlayAll()
    {
        yield return default;
        while (waiting.TryDequeue(out Action? show))
        {
            show();
            yield return new WaitForSeconds(Between);
            while (CardBoxController.cardPackExist || GUIController.instance.crewHiring)
                yield return default;
        }
    }
}
