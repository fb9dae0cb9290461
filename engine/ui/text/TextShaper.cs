using System;
using System.Collections.Generic;
using HarfBuzzSharp;

namespace Engine;

/// <summary>Turns characters into glyphs in reading order. <see cref="TextDirection.Order"/> later sorts each line from left to right.</summary>
internal static class TextShaper
{
    /// <summary>Height and width of an inline icon, as a factor of the font size.</summary>
    public const float IconSize = 1.2f;

    /// <summary>The space to the left and right of an inline icon, as a factor of the font size.</summary>
    public const float IconAir = 0.08f;

    private static readonly HarfBuzzSharp.Buffer buffer = new();
    private static readonly List<byte> levels = [];

    public static void Shape(RichText text, bool isTyped, Font? font, bool bold, List<Glyph> into)
    {
        into.Clear();
        ReadOnlySpan<char> characters = text.Characters;
        TextDirection.Read(characters, isTyped, levels);
        for (int s = 0; s < text.Styles.Count; s++)
        {
            TextStyle style = text.Styles[s];
            int end = s + 1 < text.Styles.Count ? text.Styles[s + 1].Start : characters.Length;
            if (end <= style.Start)
                continue;
            if (style.Icon != null)
            {
                into.Add(new Glyph { Advance = style.Size * (IconSize + (IconAir * 2f)), Style = s, Character = style.Start, Level = LevelAt(style.Start) });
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
                into.Add(new Glyph { Face = font.Main, Style = style, Character = at, Level = LevelAt(at) });
                at++;
                continue;
            }
            int codepoint = CodepointAt(all, at, end, out int length);
            FontFace face = IsUnseen(codepoint) ? font.Main : font.For(codepoint);
            byte level = LevelAt(at);
            int next = at + length;
            while (next < end && all[next] != '\n' && LevelAt(next) == level)
            {
                codepoint = CodepointAt(all, next, end, out length);
                // Spaces, accents and invisible marks stay in the font of the letter before them, if possible.
                // But a lent font gives no spaces: in an emoji font they are as wide as an emoji.
                bool stays = IsUnseen(codepoint)
                    || (codepoint == ' ' ? font.Owns(face) && face.Has(' ') : IsMark(codepoint) ? face.Has(codepoint) : font.For(codepoint) == face);
                if (!stays)
                    break;
                next += length;
            }
            ShapeRun(all, at, next, level, face, style, size, into);
            at = next;
        }
    }

    private static void ShapeRun(ReadOnlySpan<char> all, int start, int end, byte level, FontFace face, int style, float size, List<Glyph> into)
    {
        buffer.ClearContents();
        buffer.AddUtf16(all[start..end]);
        buffer.GuessSegmentProperties();
        buffer.Direction = level % 2 == 0 ? Direction.LeftToRight : Direction.RightToLeft;
        face.Shaper.Shape(buffer);
        ReadOnlySpan<GlyphInfo> infos = buffer.GetGlyphInfoSpan();
        ReadOnlySpan<GlyphPosition> positions = buffer.GetGlyphPositionSpan();
        float scale = size / face.UnitsPerEm;
        int first = into.Count;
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
                Level = level,
            });
        }
        // The shaper returns glyphs from left to right: turn them into reading order.
        if (level % 2 != 0)
            into.Reverse(first, into.Count - first);
    }

    private static byte LevelAt(int character) => levels.Count == 0 ? (byte)0 : levels[character];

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

    /// <summary>Whether this is an invisible mark, such as a border between words, a joiner or a letter that makes a black flag England's.</summary>
    private static bool IsUnseen(int codepoint) =>
        codepoint is 0xAD or (>= 0x200B and <= 0x200F) or (>= 0x202A and <= 0x202E) or (>= 0x2060 and <= 0x206F) or (>= 0xFE00 and <= 0xFE0F) or 0xFEFF
            or (>= 0xE0020 and <= 0xE007F);

    private static bool IsMark(int codepoint) => codepoint is (>= 0x300 and <= 0x36F) or (>= 0xE31 and <= 0xE4E);
}
