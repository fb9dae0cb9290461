/*
 * Draws progress from 0 to 1 as a fill inside a well that stretches over its parent's height. The
 * fill's lower anchor stays at the bottom, and the Value setter moves the upper one.
 */
using Engine;

/// <summary>A vertical progress bar that fills from below.</summary>
public sealed class VerticalBar : Component
{
    private const float Width = 12f;

    private static readonly Surface light = Surfaces.Button(ButtonKind.Step) with { Corner = Surface.Round };

    private Shape fill = null!;

    public float Value
    {
        get;
        set
        {
            field = value;
            // Only the drawing is clamped: a Value of 1.4 reads back as 1.4 but shows a full bar.
            fill.Rect.AnchorMax = new(1f, float.Clamp(value, 0f, 1f));
        }
    }

    public static VerticalBar Create(Transform parent)
    {
        Shape well = Pictures.Surface(parent, Surfaces.Well with { Corner = Surface.Round }, "Pole");
        well.Rect.AnchorMin = new(0.5f, 0f);
        well.Rect.AnchorMax = new(0.5f, 1f);
        well.Rect.SizeDelta = Look.Px(Width, 18f);
        var bar = well.Object.Add<VerticalBar>();
        bar.fill = Pictures.Surface(well.Transform, light, "Fill");
        bar.fill.Rect.AnchorMin = default;
        bar.fill.Rect.SizeDelta = Look.Px(-3f, 0f);
        // The setter uses fill, so this must come after its assignment.
        bar.Value = 0f;
        return bar;
    }
}
