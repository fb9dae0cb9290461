/*
 * Paints the track of the crest's colour slider with the same Crests.ColorAt that turns the
 * slider's position into a colour, so the track shows what the player will get. Create puts the
 * painting and the slider on one object, with the knob as a child.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

/// <summary>The coloured track of a slider. It begins with white, and then shows all colours.</summary>
public sealed class HueSlider : Painting
{
    /// <summary>
    /// Channels bend only at whole hues. A step is a quarter of a hue, so every fourth stop meets a
    /// bend and the straight blends between stops match ColorAt, except for the first, which fades
    /// from white.
    /// </summary>
    private const int Steps = 24;

    public static Slider Create(Transform parent)
    {
        var lane = SceneObject.Ui("Hue", parent).Add<HueSlider>();
        Shape knob = Pictures.Surface(lane.Transform, PartSurfaces.Knob, "Knob");
        knob.Rect.Size = Look.Px(38f, 38f);
        Slider slider = lane.Object.Add<Slider>();
        slider.Handle = knob.Rect;
        return slider;
    }

    protected override void Paint(SKCanvas c, float width, float height)
    {
        // One more than the steps, so that both ends of the track have a stop.
        var colors = new SKColor[Steps + 1];
        for (int i = 0; i <= Steps; i++)
        {
            Vector3 rgb = Light(Crests.ColorAt((float)i / Steps));
            colors[i] = new SKColor((byte)(rgb.X * 255f), (byte)(rgb.Y * 255f), (byte)(rgb.Z * 255f));
        }
        using SKShader shader = SKShader.CreateLinearGradient(default, new SKPoint(width, 0f), colors, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        // Leaves a band of 60% of the height with round ends: at a height of 50 it runs from 10 to
        // 40, with a radius of 15.
        float top = height * 0.2f;
        c.DrawRoundRect(new SKRect(0f, top, width, height - top), height * 0.3f, height * 0.3f, paint);
    }

    private static Vector3 Light(Color color) => new(color.R, color.G, color.B);
}
