/*
 * Loads the .ttf files once, then tells whether at least one of them can draw a letter.
 */
using System.Collections.Generic;
using System.IO;
using System.Text;
using SkiaSharp;

namespace Check;

/// <summary>The letters that the fonts of the game can draw.</summary>
internal sealed class Fonts
{
    private readonly List<SKFont> faces = [];

    public Fonts(Repository files)
    {
        foreach (string file in Directory.GetFiles(files.Fonts, "*.ttf"))
            faces.Add(new SKFont(SKTypeface.FromFile(file)));
    }

    /// <summary>
    /// Control characters, such as tabs, need no glyph.
    /// </summary>
    public bool Have(Rune letter) => Rune.IsControl(letter) || faces.Exists(face => face.ContainsGlyph(letter.Value));
}
