using System;
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Which sides of an element adapt to its text.</summary>
public enum LabelFit
{
    None,
    Width,
    Height,
    Both,
}

/// <summary>
/// Shows text. Its markup has the tags &lt;color=#RRGGBB&gt;, &lt;size=N&gt;, &lt;b&gt;, &lt;s&gt; and &lt;br&gt;. &lt;icon=name&gt; shows an
/// icon, and &lt;sprite=N&gt; the icon at index N of icons/numbered.json.
/// </summary>
public class Label : Graphic, ILaidOut
{
    private const float LeastPixels = 11.5f;
    private const float MostGrowth = 1.25f;

    private static readonly SKPaint fillPaint = new() { IsAntialias = true };
    private static readonly SKPaint outlinePaint = new() { IsAntialias = true, IsStroke = true, StrokeJoin = SKStrokeJoin.Round };

    private readonly TextBlock block = new();
    private SKShader? gradient;
    private Vector2 setFor;
    private int fontVersion;
    private bool isDirty = true;
    private float setScale;

    public string Text
    {
        get;
        set => Change(ref field, value ?? "");
    } = "";

    public override Color Color
    {
        get => base.Color;
        set
        {
            base.Color = value;
            gradient?.Dispose();
            gradient = null;
        }
    }

    /// <summary>Font size in UI units.</summary>
    public float FontSize
    {
        get;
        set => Change(ref field, value);
    } = 21f;

    /// <summary>A factor for the font size, for languages in which the text is too long for its place.</summary>
    public float SizeMod
    {
        get;
        set => Change(ref field, value);
    } = 1f;

    /// <summary>The heavier font of titles, prices and buttons.</summary>
    public bool Bold
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Null: the game's own font.</summary>
    public Font? Font
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Whether tags in the text have an effect. Set this to false for text that players typed.</summary>
    public bool Markup
    {
        get;
        set => Change(ref field, value);
    } = true;

    public Align Align
    {
        get;
        set => Change(ref field, value);
    } = Align.Left;

    public bool Wraps
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Whether a text that doesn't fit is cut and ends with three dots.</summary>
    public bool Ellipsis
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Makes the text smaller until it fits, down to <see cref="MinSize"/>.</summary>
    public bool AutoSize
    {
        get;
        set => Change(ref field, value);
    }

    public float MinSize
    {
        get;
        set => Change(ref field, value);
    } = 14f;

    public float LineHeight
    {
        get;
        set => Change(ref field, value);
    } = 1.2f;

    /// <summary>Leans the letters to the right; 0.2 is a usual italic.</summary>
    public float Slant
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Which sides of the element adapt to the text.</summary>
    public LabelFit Fit
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Width of the stroke behind the letters; half of it can be seen around them. 0 draws none.</summary>
    public float Outline { get; set; }

    public Color OutlineColor { get; set; } = Color.Hex(0x101735, 0.92f);

    /// <summary>The colour of a second, shifted copy behind the text. A fully transparent colour draws none.</summary>
    public Color ShadowColor { get; set; } = Color.Clear;

    public float ShadowDrop { get; set; } = 3f;

    /// <summary>The colour at the lower edge, for a gradient that begins with <see cref="Graphic.Color"/>. Null for no gradient.</summary>
    public Color? LowerColor
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The size of the text with its present settings.</summary>
    public Vector2 TextSize
    {
        get
        {
            Refresh();
            return block.Size;
        }
    }

    /// <summary>The font size after <see cref="SizeMod"/>, <see cref="AutoSize"/> and the enlarging of small texts in small windows.</summary>
    public float ShownSize
    {
        get
        {
            Refresh();
            return block.FontSize;
        }
    }

    public int LineCount
    {
        get
        {
            Refresh();
            return block.LineCount;
        }
    }

    /// <summary>The laid-out text. Once this was read, the positions between the letters are kept, too: text fields need them.</summary>
    internal TextBlock Typed
    {
        get
        {
            if (!block.KeepsCarets)
            {
                block.KeepsCarets = true;
                isDirty = true;
            }
            Refresh();
            return block;
        }
    }

    /// <summary>Makes a player's text safe inside a text with markup: the player's tags have no effect.</summary>
    /// <remarks>The inserted carriage return makes a tag invalid, but is never drawn.</remarks>
    public static string Plain(string? typed) => typed?.Replace("<", "<\r", StringComparison.Ordinal) ?? "";

    /// <summary>Sets the text from a buffer. If it is the same as before, nothing is allocated.</summary>
    public void SetText(ReadOnlySpan<char> text)
    {
        if (!text.SequenceEqual(Text))
            Text = text.ToString();
    }

    /// <summary>The upper left corner of the text, relative to that of the element, y down.</summary>
    internal Vector2 TextPlace(Vector2 size)
    {
        Vector2 room = size - block.Size;
        return new Vector2(room.X * ((int)Align % 3) / 2f, room.Y * ((int)Align / 3) / 2f);
    }

    protected internal override void Draw(UiCanvas canvas)
    {
        if (Text.Length == 0 || Color.A <= 0f)
            return;
        Refresh();
        Vector2 at = TextPlace(canvas.Size);
        canvas.SteadyScale(at + (block.Size / 2f));
        if (ShadowColor.A > 0f)
            block.Draw(canvas, at + new Vector2(0f, ShadowDrop), ShadowColor with { A = ShadowColor.A * Color.A }, fillPaint, isShade: true);
        if (Outline > 0f)
        {
            if (outlinePaint.StrokeWidth != Outline)
                outlinePaint.StrokeWidth = Outline;
            block.Draw(canvas, at, OutlineColor with { A = OutlineColor.A * Color.A }, outlinePaint, isShade: true);
        }
        if (LowerColor is { } lower)
        {
            gradient ??= Skia.Gradient([Color, lower], [], block.Size.Y * 0.2f, block.Size.Y * 0.8f);
            fillPaint.Shader = gradient;
        }
        block.Draw(canvas, at, Color, fillPaint, isShade: false);
        fillPaint.Shader = null;
        block.DrawIcons(canvas, at, Color);
    }

    protected internal override void OnDestroyed()
    {
        block.Clear();
        gradient?.Dispose();
    }

    bool ILaidOut.IsAsked { get; set; }

    int ILaidOut.Depth { get; set; }

    /// <summary>Gives the element the size of its text.</summary>
    void ILaidOut.LayOut()
    {
        if (Fit == LabelFit.None)
            return;
        Vector2 size = Rect.Size;
        Vector2 text = TextSize;
        // Round up to whole units, or a rounding error would wrap a text that just fits.
        Rect.Size = Fit switch
        {
            LabelFit.Width => new Vector2(MathF.Ceiling(text.X), size.Y),
            LabelFit.Height => new Vector2(size.X, MathF.Ceiling(text.Y)),
            _ => new Vector2(MathF.Ceiling(text.X), MathF.Ceiling(text.Y)),
        };
    }

    internal override void OnLive(bool live)
    {
        base.OnLive(live);
        Rect.Parts.Fitting = live ? this : null;
        if (live && Fit != LabelFit.None)
            Layouts.Ask(this);
    }

    private void Change<T>(ref T field, T value)
    {
        if (System.Collections.Generic.EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        isDirty = true;
        if (Fit != LabelFit.None)
            Layouts.Ask(this);
    }

    /// <summary>Lays the text out again if the text, its style or the size that it depends on has changed.</summary>
    private void Refresh()
    {
        bool needsRoom = Wraps || Ellipsis || AutoSize;
        Vector2 room = needsRoom ? Rect.Size : default;
        if (!isDirty && room == setFor && fontVersion == Engine.Font.Version && setScale == Screen.PixelsPerUnit)
            return;
        isDirty = false;
        setScale = Screen.PixelsPerUnit;
        setFor = room;
        fontVersion = Engine.Font.Version;
        bool freeWidth = !needsRoom || Fit is LabelFit.Width or LabelFit.Both;
        bool freeHeight = !needsRoom || Fit is LabelFit.Height or LabelFit.Both;
        block.Set(Text, Markup, new TextWish(
            Font, Bold, MathF.Max(Readable(FontSize) * SizeMod, 1f), LineHeight, (int)Align % 3,
            freeWidth ? float.PositiveInfinity : room.X, freeHeight ? float.PositiveInfinity : room.Y,
            Wraps, Ellipsis, AutoSize ? MinSize : 0f, Slant));
        gradient?.Dispose();
        gradient = null;
    }

    /// <summary>Makes small texts a little larger in a small window, because letters of nine pixels can't be read.</summary>
    private static float Readable(float size) => MathF.Min(MathF.Max(size, LeastPixels / Screen.PixelsPerUnit), size * MostGrowth);
}
