/*
 * Puts an icon, a name, a slider and a number in one row and keeps the number in step with the
 * slider. Create connects the slider's Shown event to Show, which rewrites the number. MakeSlider
 * can also be used alone, and then there is no number to update.
 */
using System;
using System.Globalization;
using System.Numerics;
using Engine;

/// <summary>An icon, a name, a slider and its value from 0 to 100.</summary>
public sealed class SliderRow : Component
{
    private Label number = null!;

    public Slider Slider { get; private set; } = null!;

    public Label Name { get; private set; } = null!;

    public static SliderRow Create(Transform parent, string icon, string name, float value)
    {
        SceneObject o = SceneObject.Ui(name, parent);
        o.Rect.Size = Look.Px(480f, 40f);
        SliderRow row = o.Add<SliderRow>();
        Pictures.Icon(o.Transform, icon, Palette.TextOff).Held(Align.Left, 0f, 0f, 30f, 30f);
        row.Name = Texts.Add(o.Transform, name, Look.Name, name: "Name").Held(Align.Left, 42f, 0f, 84f, 26f);
        row.number = Texts.Add(o.Transform, "", Look.Name, align: Align.Right, name: "Value").Held(Align.Right, 0f, 0f, 46f, 26f);
        // The margins leave room for the neighbours: the name ends at 42 + 84 = 126, and the
        // number takes the last 46.
        row.Slider = MakeSlider(o.Transform).Filling(128f, 12f, 56f, 12f);
        row.Slider.Shown += row.Show;
        row.Slider.SetQuietly(value);
        // Writes the starting number directly, so it doesn't depend on SetQuietly raising Shown.
        // Slider must be assigned by now, because Show reads it.
        row.Show(row.Slider.Value);
        return row;
    }

    /// <summary>Only the slider: a well with a mint fill and a knob.</summary>
    public static Slider MakeSlider(Transform parent, string name = "Slider")
    {
        Shape well = Pictures.Surface(parent, Surfaces.Well, name);
        SceneObject lane = SceneObject.Ui("Lane", well.Transform);
        // The fill stays inside the edge of the well.
        lane.Rect.Fill(Look.Px(2f), Look.Px(1.5f), Look.Px(2f), Look.Px(1.5f));
        Shape fill = Pictures.Surface(lane.Transform, BarPaint.SurfaceOf(BarFill.Mint), "Fill");
        fill.Rect.SizeDelta = Vector2.Zero;
        Shape knob = Pictures.Surface(lane.Transform, PartSurfaces.Knob, "Knob");
        knob.Rect.Size = Look.Px(36f, 36f);
        Slider slider = well.Object.Add<Slider>();
        slider.Fill = fill.Rect;
        slider.Handle = knob.Rect;
        return slider;
    }

    /// <summary>
    /// Uses the slider's share, not the value passed in: a share of 0.456 gives 46.
    /// </summary>
    private void Show(float value) => number.Text = MathF.Round(Slider.Share * 100f).ToString(CultureInfo.InvariantCulture);
}
