using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>Buttons side by side that choose between a few views of one screen. The chosen button lies on an amber plate.</summary>
public sealed class Segments : Component
{
    private readonly List<(Button Button, Label Label, Badge Badge)> parts = [];
    private Shape plate = null!;
    private Tween? slide;

    /// <summary>Where the plate is now, counted in segments.</summary>
    private float place;

    public event Action<int>? Changed;

    /// <summary>Raised when the player presses a segment, even if it is already chosen.</summary>
    public event Action<int>? Pressed;

    public int Chosen { get; private set; }

    public static Segments Create(Transform parent, string[] texts, string name = "Segments")
    {
        Shape well = Pictures.Surface(parent, Surfaces.Well with { Corner = Look.Px(18f) }, name);
        well.CatchesTaps = true;
        Segments segments = well.Object.Add<Segments>();
        segments.plate = Pictures.Surface(well.Transform, Surfaces.Plate with { Corner = Look.Px(14f) }, "Plate");
        for (int i = 0; i < texts.Length; i++)
            segments.Add(texts[i], i, texts.Length);
        segments.Place(0f);
        return segments;
    }

    public Badge BadgeOf(int index) => parts[index].Badge;

    public void SetText(int index, string text) => parts[index].Label.Text = text;

    public void Choose(int index)
    {
        if (index == Chosen)
            return;
        float from = place;
        Chosen = index;
        slide?.Stop();
        slide = Tween.Run(this, 0.18, t => Place(from + ((index - from) * t)), Ease.OutCubic);
        Changed?.Invoke(index);
    }

    private void Add(string text, int index, int count)
    {
        SceneObject o = SceneObject.Ui("Segment " + (index + 1), Transform);
        o.Rect.AnchorMin = new Vector2((float)index / count, 0f);
        o.Rect.AnchorMax = new Vector2((index + 1f) / count, 1f);
        o.Rect.SizeDelta = Vector2.Zero;
        Button button = o.Add<Button>();
        o.Add<GlobalButtonSound>();
        button.Clicked += () =>
        {
            Choose(index);
            Pressed?.Invoke(index);
        };
        Label label = Texts.Add(o.Transform, text, Look.Name, align: Align.Center).Filling(8f, 2f, 8f, 4f);
        Badge badge = Badge.Create(o.Transform, 0).Held(Align.Right, 12f, 0f, 22f, 22f);
        parts.Add((button, label, badge));
    }

    /// <summary>Moves the plate. A text has its dark colour as far as the plate is behind it.</summary>
    private void Place(float at)
    {
        place = at;
        plate.Rect.AnchorMin = new Vector2(at / parts.Count, 0f);
        plate.Rect.AnchorMax = new Vector2((at + 1f) / parts.Count, 1f);
        plate.Rect.SizeDelta = Look.Px(-9f, -12f);
        plate.Rect.AnchoredPosition = Look.Px(0f, 1.5f);
        for (int i = 0; i < parts.Count; i++)
            parts[i].Label.Color = Color.Lerp(Palette.OnAmber, Palette.Text2, MathF.Abs(at - i));
    }
}
