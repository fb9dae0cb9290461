using System.Collections.Generic;
using System.IO;
using System.Threading.Tasks;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine;

/// <summary>One font file, ready to shape and to draw.</summary>
internal sealed class FontFace
{
    private static readonly Dictionary<string, Task<FontFace>> files = [];
    private static readonly Dictionary<string, FontFace> installed = [];
    private static readonly Dictionary<int, FontFace?> bySystem = [];

    private readonly SKFont drawn;

    private FontFace(SKTypeface typeface, SKData data, int index = 0)
    {
        drawn = new SKFont(typeface, 16f)
        {
            Subpixel = true,
            Hinting = SKFontHinting.None,
            Edging = SKFontEdging.Antialias,
        };
        // The shaper uses the same bytes as the typeface. They stay in memory as long as the game runs.
        using var blob = new Blob(data.Data, (int)data.Size, MemoryMode.ReadOnly, data.Dispose);
        using var face = new Face(blob, index);
        UnitsPerEm = face.UnitsPerEm;
        Shaper = new HarfBuzzSharp.Font(face);
        Shaper.SetScale(UnitsPerEm, UnitsPerEm);
        Shaper.SetFunctionsOpenType();
        drawn.Size = 1000f;
        SKFontMetrics metrics = drawn.Metrics;
        Ascent = -metrics.Ascent / 1000f;
        Descent = metrics.Descent / 1000f;
        CapHeight = metrics.CapHeight / 1000f;
    }

    public HarfBuzzSharp.Font Shaper { get; }

    public int UnitsPerEm { get; }

    /// <summary>The height above the baseline, as a share of the font size. Descent and CapHeight are such shares, too.</summary>
    public float Ascent { get; }

    public float Descent { get; }

    public float CapHeight { get; }

    public static FontFace Of(string file) => Begin(file).GetAwaiter().GetResult();

    /// <summary>Reads a font on another thread, so that no frame has to wait for it later.</summary>
    public static Task<FontFace> Begin(string file)
    {
        if (!files.TryGetValue(file, out Task<FontFace>? face))
            files[file] = face = Workers.Run(() => Read(file));
        return face;
    }

    /// <summary>A font of the system for a character that the game's fonts lack; null if there is none.</summary>
    public static FontFace? OfSystem(int codepoint)
    {
        if (bySystem.TryGetValue(codepoint, out FontFace? face))
            return face;
        return bySystem[codepoint] = Read(SystemFonts.With(codepoint));
    }

    /// <summary>A font of the system by its name; null if there is none.</summary>
    public static FontFace? OfSystem(string family) => Read(SystemFonts.Named(family));

    private static FontFace Read(string file)
    {
        using Stream stream = Assets.Open("fonts/" + file);
        SKData data = SKData.Create(stream);
        SKTypeface typeface = SKTypeface.FromData(data) ?? throw new InvalidDataException($"The font '{file}' can't be read.");
        return new FontFace(typeface, data);
    }

    private static FontFace? Read(SKTypeface? typeface)
    {
        if (typeface == null)
            return null;
        if (installed.TryGetValue(typeface.FamilyName, out FontFace? known))
            return known;
        using SKStreamAsset? stream = typeface.OpenStream(out int index);
        if (stream is not { Length: > 0 })
            return null;
        return installed[typeface.FamilyName] = new FontFace(typeface, SKData.Create(stream, stream.Length), index);
    }

    public bool Has(int codepoint) => Shaper.TryGetNominalGlyph(codepoint, out _);

    /// <summary>The font at a size. Use it before the next call, which changes the same object.</summary>
    public SKFont At(float size, float slant)
    {
        drawn.Size = size;
        drawn.SkewX = -slant;
        return drawn;
    }
}
