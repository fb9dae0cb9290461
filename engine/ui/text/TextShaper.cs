using System;
using System.Collections.Generic;
using HarfBuzzSharp;

namespace Engine;

/// <summary>Turns characters into glyphs with their places: kerning, accents, and another font where one lacks a letter.</summary>
internal static class TextShaper
{
    /// <summary>Height and width of an inline icon against the font size, and the air around it.</summary>
    public const float IconSize = 1.2f;
    public const float IconAir = 0.08f;

    private static readonly HarfBuzzSharp.Buffer buffer = new();

    public static void Shape(RichText text, Font? font, bool bold, List<Glyph> into)
    {
        into.Clear();
        ReadOnlySpan<char> characters = text.Characters;
        for (int s = 0; s < text.Styles.Count; s++)
        {
            TextStyle style = text.Styles[s];
            int end = s + 1 < text.Styles.Count ? text.Styles[s + 1].Start : characters.Length;
            if (end <= style.Start)
                continue;
            if (style.Icon != null)
            {
                into.Add(new Glyph { Advance = style.Size * (IconSize + (IconAir * 2f)), Style = s, Character = style.Start });
                continue;
            }
            Font used = style.Bold || bold ? Font.Bold : Font.Normal;
            ShapeStyle(characters, style.Start, end, font ?? used, s, style.Size, into);
        }
    }

    private static void ShapeStyle(ReadOnlySpan<char> all, int start, int end, Font font, int style, float size, List<Glyph> into)
    {
        int at = start;
        while (at < end)
        {
            if (all[at] == '\n')
            {
                into.Add(new Glyph { Face = font.Main, Style = style, Character = at });
                at++;
                continue;
            }
            FontFace face = font.For(CodepointAt(all, at, end, out int length));
            int next = at + length;
            while (next < end && all[next] != '\n')
            {
                int codepoint = CodepointAt(all, next, end, out length);
                // Spaces and accents stay with the letters around them, and so does what is never drawn.
                bool stays = codepoint is 0x200B || (codepoint == ' ' || IsMark(codepoint) ? face.Has(codepoint) : font.For(codepoint) == face);
                if (!stays)
                    break;
                next += length;
            }
            ShapeRun(all, at, next, face, style, size, into);
            at = next;
        }
    }

    private static void ShapeRun(ReadOnlySpan<char> all, int start, int end, FontFace face, int style, float size, List<Glyph> into)
    {
        buffer.ClearContents();
        buffer.AddUtf16(all[start..end]);
        buffer.GuessSegmentProperties();
        buffer.Direction = Direction.LeftToRight;
        face.Shaper.Shape(buffer);
        ReadOnlySpan<GlyphInfo> infos = buffer.GetGlyphInfoSpan();
        ReadOnlySpan<GlyphPosition> positions = buffer.GetGlyphPositionSpan();
        float scale = size / face.UnitsPerEm;
        for (int i = 0; i < infos.Length; i++)
        {
            into.Add(new Glyph
            {
                Id = (ushort)infos[i].Codepoint,
                Face = face,
                Advance = positions[i].XAdvance * scale,
                X = positions[i].XOffset * scale,
                Y = -positions[i].YOffset * scale,
                Style = style,
                Character = start + (int)infos[i].Cluster,
            });
        }
    }

    private static int CodepointAt(ReadOnlySpan<char> all, int at, int end, out int length)
    {
        if (at + 1 < end && char.IsSurrogatePair(all[at], all[at + 1]))
        {
            length = 2;
            return char.ConvertToUtf32(all[at], all[at + 1]);
        }
        length = 1;
        return all[at];
    }

    private static bool IsMark(int codepoint) =>
        codepoint is (>= 0x300 and <= 0x36F) or (>= 0xE31 and <= 0xE4E) or (>= 0xFE00 and <= 0xFE0F) or 0x200D;
}
