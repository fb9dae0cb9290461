/*
 * Draws the needle as a triangle at the current angle of the arrow's transform, then the hub over
 * its base. The angle comes from ArrowController, so Arrow must be set before the first draw.
 */
using Engine;
using SkiaSharp;

/// <summary>The needle of the gauge and the hub it turns on.</summary>
public sealed class NitroNeedle : Graphic
{
    private static readonly float length = Look.Px(73f);
    private static readonly float hub = Look.Px(38f);

    private readonly SKPath shape = Shape();

    public ArrowController Arrow { get; set; } = null!;

    public bool IsHot { get; set; }

    protected override void Draw(UiCanvas canvas)
    {
        SKCanvas c = canvas.Skia;
        int saved = Dial.Enter(canvas);
        c.Save();
        // Skia turns clockwise for positive angles, the dial counterclockwise, hence the minus. At
        // 173 the needle points left and slightly up.
        c.RotateDegrees(-Arrow.arrowRoot.EulerAngles.Z);
        c.DrawPath(shape, canvas.TintPaint(Color.Hex(0xFF6B66), colored: true));
        SKPaint edge = canvas.TintPaint(Color.White, colored: true);
        edge.IsStroke = true;
        edge.StrokeWidth = Look.Px(1.2f);
        edge.StrokeJoin = SKStrokeJoin.Round;
        c.DrawPath(shape, edge);
        // Back to filling, as in Dial.Arc, since the hub takes its paint from TintPaint too.
        edge.IsStroke = false;
        // Ends the needle's rotation; the rim below needs the unturned dial.
        c.Restore();
        c.DrawCircle(0f, 0f, hub, canvas.TintPaint(IsHot ? Color.Hex(0xFFA41F) : Palette.Navy, colored: true));
        Dial.Arc(canvas, hub, Look.Px(2f), 180f, 0f, IsHot ? Color.Hex(0xFFE9A6) : Palette.Ice);
        c.RestoreToCount(saved);
    }

    protected override void OnDestroyed() => shape.Dispose();

    private static SKPath Shape()
    {
        using var builder = new SKPathBuilder();
        float half = Look.Px(10f);
        builder.AddPoly([new SKPoint(0f, -half), new SKPoint(length, 0f), new SKPoint(0f, half)], close: true);
        return builder.Detach();
    }
}
