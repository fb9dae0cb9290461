using System;
using System.Collections.Generic;
using Engine;

/// <summary>
/// Draws behind the curtain what the race's display is made of. First strokes of a kind take long, and while the
/// start waits for services and for the road there is time for them.
/// </summary>
public sealed class Rehearsal : Component
{
    public static Rehearsal Create()
    {
        SceneObject root = SceneObject.Ui(nameof(Rehearsal));
        root.Survive();
        root.Rect.Fill();
        root.Add<UiRoot>();
        return root.Add<Rehearsal>();
    }

    protected override IEnumerator<Wait> OnStartRoutine()
    {
        AddGauge(Transform);
        yield return null;
        Curtain.Rehearse();
        // From here on each step of the start has work of its own, until the road waits.
        while (!Scenes.IsLoaded(GameScenes.Track))
            yield return null;
        foreach (Action<Transform> part in new Action<Transform>[] { AddChips, AddOpponent, AddMenu })
        {
            part(Transform);
            yield return null;
            Curtain.Rehearse();
        }
    }

    private static void AddGauge(Transform stage) => NitroGauge.Create(stage).Held(Align.Bottom, 0f, 84f, 290f, 150f);

    private static void AddChips(Transform stage)
    {
        AmountChip.Create(stage, "cash", "0").At(12f, 12f, 126f, 42f);
        ActionButton.Square(stage, "Options", "gear-six").Held(Align.TopRight, 12f, 12f, 44f, 44f);
    }

    private static void AddOpponent(Transform stage)
    {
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
