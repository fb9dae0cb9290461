/*
 * Draws a half dial with gears, a needle, a hub and a ring for critical nitro. Callers set the
 * properties and the borders; OnStep then moves the needle and the flames, and Draw paints
 * everything from back to front. Create has to be used, because it runs Make, which builds the
 * labels, needle and shaders that the other methods rely on. One paint serves all shapes, so each
 * method must put back the stroke, shader or cap that it changes.
 */
using System;
using System.Globalization;
using System.Numerics;
using Engine;
using SkiaSharp;

/// <summary>
/// The nitro gauge: a half dial that rises from the tab bar. Its centre is the middle of the lower edge of its element.
/// Set what it shows; it works nothing out.
/// </summary>
public sealed class NitroGauge : Graphic
{
    /// <summary>
    /// Six gears share the scale from 0 to 100 percent, and the seventh has a fixed arc behind it.
    /// </summary>
    private const int Gears = 7;

    // Angles run anticlockwise from the right, as on a real dial; the last gear belongs to critical nitro.
    private const float FirstAngle = 173f;
    /// <summary>
    /// The angle of 100 percent. The critical gear runs from here to LastAngle, and its needle
    /// angle of 18 lies close to the middle of that arc.
    /// </summary>
    private const float FullAngle = 30f;
    private const float LastAngle = 7f;
    private const float CriticalNeedle = 18f;
    private const float Gap = 3f;

    /// <summary>How long the flames take to rise and to die.</summary>
    private const float FlameSeconds = 0.2f;

    /// <summary>
    /// Radii from the centre of the dial. An arc's radius is the middle of its stroke: the gears,
    /// at 84 and 20 wide, reach from 74 to 94, so the needle of 73 ends just inside them.
    /// </summary>
    private static readonly float body = Look.Px(114f);
    private static readonly float reserve = Look.Px(105f);
    private static readonly float reserveWidth = Look.Px(9f);
    private static readonly float gears = Look.Px(84f);
    private static readonly float gearWidth = Look.Px(20f);
    private static readonly float needle = Look.Px(73f);
    private static readonly float hub = Look.Px(38f);

    private readonly float[] borders = [0f, 16.6f, 33.3f, 50f, 66.6f, 83.3f, 100f];
    private readonly Label[] numbers = new Label[Gears];
    private readonly SKPaint paint = new() { IsAntialias = true };
    private readonly NitroFlames flames = new();
    private Label factor = null!;
    private ArrowController arrow = null!;
    private SKPath needlePath = null!;
    private SKShader bodyShader = null!;
    private SKShader hotShader = null!;
    /// <summary>
    /// Infinitely long ago, so that no gear flashes before the first rise.
    /// </summary>
    private double flashedAt = double.NegativeInfinity;
    /// <summary>
    /// How high the flames stand, 0 to 1.
    /// </summary>
    private float fire;

    /// <summary>0 to 100 percent.</summary>
    public float Amount { get; set; }

    /// <summary>The highest gear reached, 0 to 7.</summary>
    public int Gear
    {
        get;
        set
        {
            // Only a rise flashes the gear and makes the factor jump; an equal or lower value is
            // just stored. The factor label must exist by then.
            if (value > field)
            {
                flashedAt = Clock.UnscaledTimeAsDouble;
                Tween.Run(this, 0.25, t => Motion.Scale(factor, 1.25f - (0.25f * t)), Ease.OutQuad);
            }
            field = value;
        }
    }

    /// <summary>What is left of critical nitro, 0 to 1; above 0 the whole gauge burns.</summary>
    public float Critical { get; set; }

    /// <summary>Whether flames stand around the burning gauge.</summary>
    public bool HasFlames { get; set; } = true;

    /// <summary>The text on the hub, such as "x2.4".</summary>
    public string Factor
    {
        get => factor.Text;
        set => factor.Text = value;
    }

    public static NitroGauge Create(Transform parent, string name = "Nitro gauge")
    {
        NitroGauge gauge = SceneObject.Ui(name, parent).Add<NitroGauge>();
        gauge.Rect.Size = Look.Px(290f, 150f);
        // Called here and not by the engine, so a gauge that is added in another way lacks its
        // parts.
        gauge.Make();
        return gauge;
    }

    /// <summary>The percents at which the gears begin, from the first on.</summary>
    public void SetBorders(ReadOnlySpan<float> percents)
    {
        // A shorter list leaves the remaining borders as they were, and extra values are ignored.
        for (int i = 0; i < Gears && i < percents.Length; i++)
            borders[i] = Math.Clamp(percents[i], 0f, 100f);
        // The arcs read the borders at each drawing, but the numbers stay where they were put, so
        // they must be moved here.
        PlaceNumbers();
    }

    protected override void OnStep()
    {
        arrow.UpdateArrow(Amount);
        // Unscaled time keeps the flames moving while the game is paused. A frame of 0.05 s gives
        // a step of 0.25, so they rise fully in four such frames.
        float step = Clock.UnscaledDeltaTime / FlameSeconds;
        fire = Math.Clamp(fire + (Critical > 0f && HasFlames ? step : -step), 0f, 1f);
    }

    protected override void Draw(UiCanvas canvas)
    {
        SKCanvas c = canvas.Skia;
        int saved = c.Save();
        // Leaves room for flames at the sides and above, but cuts at the lower edge, which turns
        // the full circles of body and hub into half ones.
        c.ClipRect(new SKRect(-body, -body * 2f, canvas.Size.X + body, canvas.Size.Y));
        // From here on the origin is the centre of the dial and y grows downwards, so angles are
        // negated for drawing.
        c.Translate(canvas.Size.X / 2f, canvas.Size.Y);
        bool hot = Critical > 0f;
        // Behind the loader they are drawn once, hidden by the dial.
        if (fire > 0f || Curtain.IsDown)
            flames.Draw(c, body, MathF.Max(fire, 0.05f), Clock.UnscaledTimeAsDouble);
        DrawBody(c, hot);
        DrawReserve(c, hot);
        // Once the frame is full, the remaining parts are left out of this drawing; the check is
        // repeated before each of them.
        for (int i = 0; i < Gears && !canvas.IsFrameFull(); i++)
            DrawGear(c, i, hot);
        if (!canvas.IsFrameFull())
            DrawNeedle(canvas);
        if (!canvas.IsFrameFull())
            DrawHub(c, hot);
        // Undoes the clip and the shift, also when parts were left out.
        c.RestoreToCount(saved);
        Recolor(hot);
    }

    protected override void OnDestroyed()
    {
        paint.Dispose();
        // Null if Make never ran.
        needlePath?.Dispose();
        bodyShader?.Dispose();
        hotShader?.Dispose();
        flames.Dispose();
    }

    private void Make()
    {
        for (int i = 0; i < Gears; i++)
        {
            numbers[i] = Texts.Add(Transform, (i + 1).ToString(CultureInfo.InvariantCulture), Look.Body, align: Align.Center, name: "Gear " + (i + 1));
            numbers[i].Bold = true;
            numbers[i].AutoSize = false;
            numbers[i].Rect.Size = Look.Px(24f, 20f);
        }
        factor = Texts.Add(Transform, "x1", Look.Px(21f), align: Align.Center, name: "Factor");
        factor.AutoSize = false;
        factor.Rect.Place(new Vector2(0.5f, 0f), new Vector2(0.5f, 0f), Look.Px(0f, 1f), Look.Px(72f, 28f));
        // This object draws nothing. The controller turns it, and DrawNeedle reads its angle.
        arrow = Angle("Needle", FirstAngle).Object.Add<ArrowController>();
        arrow.arrowRoot = arrow.Transform;
        // Empty objects that only carry an angle: for no nitro, full nitro and critical nitro.
        arrow.startRotation = Angle("Empty", FirstAngle);
        arrow.endRotation = Angle("Full", FullAngle);
        arrow.nitroRotation = Angle("Critical", CriticalNeedle);
        using var builder = new SKPathBuilder();
        float half = Look.Px(10f);
        // A triangle that points right from the centre, so that turning it by the needle's angle
        // is enough.
        builder.AddPoly([new SKPoint(0f, -half), new SKPoint(needle, 0f), new SKPoint(0f, half)], close: true);
        needlePath = builder.Detach();
        bodyShader = Shader(0xF22E3B7A, 0xF21A2350);
        hotShader = Shader(0xF2343F86, 0xF21E2658);
        // Comes last, because it places labels that must all exist.
        PlaceNumbers();
    }

    private Transform Angle(string name, float degrees)
    {
        Transform angle = SceneObject.Ui(name, Transform).Transform;
        angle.LocalEulerAngles = new Vector3(0f, 0f, degrees);
        return angle;
    }

    /// <summary>
    /// Runs from the top of the dial to its base in the shifted coordinates of Draw.
    /// </summary>
    private static SKShader Shader(uint upper, uint lower) => SKShader.CreateLinearGradient(
        new SKPoint(0f, -body), new SKPoint(0f, 0f), [new SKColor(upper), new SKColor(lower)], SKShaderTileMode.Clamp);

    /// <summary>
    /// Counts from 0, so 5 is the sixth gear and 6 the critical one.
    /// </summary>
    private static Color GearColor(int gear) => gear switch
    {
        5 => Palette.AmberText,
        6 => Color.Hex(0xFF7A5D),
        _ => Palette.Ice,
    };

    /// <summary>From pale yellow to coral along the gears of a burning gauge.</summary>
    private static Color HotColor(float gear) => gear < 3f
        ? Color.Lerp(Color.Hex(0xFFE9A6), Palette.Amber, gear / 3f)
        : Color.Lerp(Palette.Amber, Palette.Coral, (gear - 3f) / 3f);

    /// <summary>
    /// 0 percent gives 173 degrees, 50 gives 173 - 71.5 = 101.5 and 100 gives 30.
    /// </summary>
    private static float AngleOf(float percent) => FirstAngle + ((FullAngle - FirstAngle) * percent / 100f);

    /// <summary>
    /// From is the larger angle as long as the borders rise. With the first borders, gear 0 runs
    /// from 173 to about 149.3.
    /// </summary>
    private (float From, float To) Span(int gear)
    {
        if (gear == Gears - 1)
            return (FullAngle, LastAngle);
        // The sixth gear ends at 100 whatever the borders say, so that it meets the critical gear.
        float to = gear == Gears - 2 ? 100f : borders[gear + 1];
        return (AngleOf(borders[gear]), AngleOf(to));
    }

    private void PlaceNumbers()
    {
        for (int i = 0; i < Gears; i++)
        {
            (float from, float to) = Span(i);
            // The middle of the gear in radians; the critical gear's number stands at 18.5
            // degrees.
            float angle = (from + to) / 2f * MathF.PI / 180f;
            numbers[i].Rect.Place(
                new Vector2(0.5f, 0f), new Vector2(0.5f), new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * gears, Look.Px(24f, 20f));
            // Hides the number of a gear of 7 degrees or less, about 4.9 percent, where it
            // wouldn't fit.
            numbers[i].Object.Active = from - to > 7f;
        }
    }

    private void Recolor(bool hot)
    {
        for (int i = 0; i < Gears; i++)
            numbers[i].Color = hot || i < Gear ? Palette.Navy : Palette.Text2;
        factor.Color = hot ? Palette.OnAmber : Color.White;
    }

    private void Arc(SKCanvas c, float radius, float width, float from, float to, Color color)
    {
        paint.IsStroke = true;
        paint.StrokeWidth = width;
        // Multiplied by the element's own opacity, so that the arc fades with it.
        paint.Color = new SKColor((byte)(color.R * 255f), (byte)(color.G * 255f), (byte)(color.B * 255f), (byte)(color.A * Color.A * 255f));
        // Skia measures clockwise, so the start is negated: 173 to 30 becomes a start of -173 and
        // a sweep of 143, which ends at -30.
        c.DrawArc(new SKRect(-radius, -radius, radius, radius), -from, from - to, false, paint);
        // The next user of the shared paint may want a filled shape.
        paint.IsStroke = false;
    }

    private void DrawBody(SKCanvas c, bool hot)
    {
        // The shader gives the colours; opaque white keeps an earlier paint colour's alpha from
        // thinning them.
        paint.Color = SKColors.White;
        paint.Shader = hot ? hotShader : bodyShader;
        c.DrawCircle(0f, 0f, body, paint);
        paint.Shader = null;
        Arc(c, body, Look.Px(2f), 180f, 0f, hot ? Palette.Amber : Palette.Edge);
        paint.Color = hot ? new SKColor(0xFFFFB627) : new SKColor(0xFF5266BC);
        c.DrawRect(-body, -Look.Px(2f), body * 2f, Look.Px(2f), paint);
        // The empty track, on which DrawReserve lays what is left.
        Arc(c, reserve, reserveWidth, 180f, 0f, Palette.Well);
    }

    private void DrawReserve(SKCanvas c, bool hot)
    {
        if (!hot)
            return;
        paint.StrokeCap = SKStrokeCap.Round;
        // The ring empties towards its left end: Critical 1 gives 4 degrees, 0.5 gives 90 and 0
        // gives 176, where nothing is drawn.
        float end = FirstAngle + 3f - ((FirstAngle + 3f - 4f) * Math.Clamp(Critical, 0f, 1f));
        // In short pieces, so that it runs from yellow to coral.
        const int Pieces = 24;
        for (int i = 0; i < Pieces; i++)
        {
            // Each piece covers 172 / 24, about 7.2 degrees. At half, 12 pieces are drawn before
            // the start reaches 90.
            float from = FirstAngle + 3f - (i * (FirstAngle - 1f) / Pieces);
            float to = FirstAngle + 3f - ((i + 1) * (FirstAngle - 1f) / Pieces);
            if (from <= end)
                break;
            // The last piece is cut at the end angle, so the ring shrinks smoothly and not piece
            // by piece.
            Arc(c, reserve, reserveWidth * 0.86f, from, MathF.Max(to, end), HotColor(i * 7f / Pieces));
        }
        // Arc leaves the cap alone, so without this the gears would get round ends that run into
        // the gaps.
        paint.StrokeCap = SKStrokeCap.Butt;
    }

    private void DrawGear(SKCanvas c, int gear, bool hot)
    {
        (float from, float to) = Span(gear);
        // Half the gap is taken from each side, so a gear of 3 degrees or less would have nothing
        // left to draw.
        if (from - to <= Gap)
            return;
        Color color = hot ? HotColor(gear) : gear < Gear ? GearColor(gear) : Color.Hex(0x35437F);
        // For a tenth of a second after a rise, the highest gear reached is white, also on a
        // burning gauge.
        if (gear == Gear - 1 && Clock.UnscaledTimeAsDouble - flashedAt < 0.1)
            color = Color.White;
        Arc(c, gears, gearWidth, from - (Gap / 2f), to + (Gap / 2f), color);
    }

    private void DrawNeedle(UiCanvas canvas)
    {
        SKCanvas c = canvas.Skia;
        c.Save();
        // Negated, because the scene turns anticlockwise and Skia clockwise.
        c.RotateDegrees(-arrow.arrowRoot.EulerAngles.Z);
        paint.Color = new SKColor(0xFFFF6B66);
        c.DrawPath(needlePath, paint);
        // The outline is the first thing to go when the frame is full; the filled needle stays.
        if (!canvas.IsFrameFull())
        {
            paint.IsStroke = true;
            paint.StrokeWidth = Look.Px(1.2f);
            paint.StrokeJoin = SKStrokeJoin.Round;
            paint.Color = SKColors.White;
            c.DrawPath(needlePath, paint);
            paint.IsStroke = false;
        }
        c.Restore();
    }

    private void DrawHub(SKCanvas c, bool hot)
    {
        // Drawn after the needle, so that it covers the needle's base.
        paint.Color = hot ? new SKColor(0xFFFFA41F) : new SKColor(0xFF101735);
        c.DrawCircle(0f, 0f, hub, paint);
        Arc(c, hub, Look.Px(2f), 180f, 0f, hot ? Color.Hex(0xFFE9A6) : Palette.Ice);
    }
}
