using System;
using System.Collections.Generic;

/// <summary>Shows bought goods one after the other. The player already owns them, so the show may be interrupted.</summary>
public static class PurchaseShow
{
    private const float Between = 0.5f;

    private static readonly Queue<Action> waiting = new();
    private static Engine.Routine? playing;

    public static bool IsPlaying => playing is { IsDone: false };

    /// <summary>Adds a show. It starts on the next frame, or after the shows that were added earlier.</summary>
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
