using System;
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Which sides of an element follow its text.</summary>
public enum LabelFit
{
    None,
    Width,
    Height,
    Both,
}

/// <summary>
/// Shows text. With markup on it knows &lt;color=#RRGGBB&gt;, &lt;size=N&gt;, &lt;b&gt;, &lt;s&gt;, &lt;br&gt;, the numbered
/// icons &lt;sprite=N&gt; and any other as &lt;icon=name&gt;.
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

    /// <summary>Factor on the size, by which a language makes its longer texts fit.</summary>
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

    /// <summary>Off for all text that players typed: it is drawn letter by letter.</summary>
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

    /// <summary>Cuts what does not fit and ends it with three dots.</summary>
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

    /// <summary>Which sides of the element follow the text.</summary>
    public LabelFit Fit
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Width of the stroke behind the letters, half of it outside of them; 0 for none.</summary>
    public float Outline { get; set; }

    public Color OutlineColor { get; set; } = Color.Hex(0x101735, 0.92f);

    /// <summary>A second, shifted copy behind the text; clear for none.</summary>
    public Color ShadowColor { get; set; } = Color.Clear;

    public float ShadowDrop { get; set; } = 3f;

    /// <summary>Colour at the lower edge, when the text runs from <see cref="Graphic.Color"/> to another.</summary>
    public Color? LowerColor
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The size that the text takes, as it is set now.</summary>
    public Vector2 TextSize
    {
        get
        {
            Refresh();
            return block.Size;
        }
    }

    /// <summary>The font size after <see cref="SizeMod"/> and shrinking.</summary>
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

    /// <summary>The text as it is set; asking for it keeps the places between its letters from then on.</summary>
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

    /// <summary>What a player typed, to stand inside a text with markup: it is shown as it is, whatever signs it holds.</summary>
    /// <remarks>No tag begins with a carriage return, and none is ever drawn.</remarks>
    public static string Plain(string? typed) => typed?.Replace("<", "<\r", StringComparison.Ordinal) ?? "";

    /// <summary>Takes a text from a buffer; equal to the shown one it costs nothing and makes no garbage.</summary>
    public void SetText(ReadOnlySpan<char> text)
    {
        if (!text.SequenceEqual(Text))
            Text = text.ToString();
    }

    /// <summary>Where the upper left corner of the text lies, from that of the element, y down.</summary>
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
        // A whole unit more, or rounding would break a text that just fits.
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

    /// <summary>Sets the text anew if it, its style or the room it depends on changed.</summary>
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

    /// <summary>In a small window captions grow a little: nobody reads letters of nine pixels.</summary>
    private static float Readable(float size) => MathF.Min(MathF.Max(size, LeastPixels / Screen.PixelsPerUnit), size * MostGrowth);
}
