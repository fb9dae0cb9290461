/*
 * Builds each entry of parts on a stage of its own, leaves it in the scene for a frame and
 * destroys it, then destroys its own object after the last one. The Add methods only fill the
 * stage they are given, so the routine alone decides how long a part exists.
 */
using System;
using System.Collections.Generic;
using Engine;

/// <summary>Draws parts of the race's display before the race needs them, one in each frame: the first drawing takes long.</summary>
public sealed class Rehearsal : Component
{
    private static readonly Action<Transform>[] parts = [AddGauge, AddChips, AddOpponent, AddMenu];

    protected override IEnumerator<Wait> OnStartRoutine()
    {
        foreach (Action<Transform> add in parts)
        {
            SceneObject stage = SceneObject.Ui("Stage", Transform).Filling();
            add(stage.Transform);
            // Without this wait, the stage would go in the same frame in which it was built,
            // before it could be drawn.
            yield return null;
            stage.Destroy();
        }
        Object.Destroy();
    }

    private static void AddGauge(Transform stage) => NitroGauge.Create(stage).Held(Align.Bottom, 0f, 84f, 290f, 150f);

    private static void AddChips(Transform stage)
    {
        AmountChip.Create(stage, "cash", "0").At(12f, 12f, 126f, 42f);
        ActionButton.Square(stage, "Options", "gear-six").Held(Align.TopRight, 12f, 12f, 44f, 44f);
    }

    private static void AddOpponent(Transform stage)
    {
        // The elements below hang on the glass, and the glass on the stage, so destroying the
        // stage removes them all.
        Shape glass = Pictures.Surface(stage, Surfaces.Glass, "Opponent").At(12f, 66f, 516f, 92f);
        StageProgress.Create(glass.Transform).At(100f, 13f, 290f, 14f);
        Bar.Create(glass.Transform, BarFill.Coral, 0.5f, "1").At(68f, 46f, 402f, 30f);
        Chip.Create(glass.Transform, "<icon=cash> 1", Surfaces.AmberPill, 32f).Held(Align.Bottom, 0f, -18f, 104f, 32f);
    }

    private static void AddMenu(Transform stage)
    {
        Pictures.Surface(stage, Surfaces.Drawer, "Menu").LowerStrip(0f, 400f);
        TabBar.Create(stage).Add("engine", "1", "Tab");
    }
}
