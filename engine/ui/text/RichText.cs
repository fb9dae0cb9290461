/*
 * Turns a string with markup into a list of plain characters and a list of styles that says from
 * which position each look applies. Read resets all state, walks the string once and hands what
 * stands between angle brackets to TakeTag, which changes the current colour, size or counters and
 * has Restyle record the result. An instance can be used again, but the next Read overwrites the
 * lists behind Characters and Styles, so a caller must be done with them by then.
 */
using System;
using System.Collections.Generic;
using System.Globalization;

namespace Engine;

/// <summary>Reads the markup of a text. The result is its characters, and the positions at which their style changes.</summary>
internal sealed class RichText
{
    /// <summary>The character that marks the place of an icon in the text.</summary>
    public const char IconMark = '\uFFFC';

    /// <summary>
    /// Style positions count these characters, not those of the source string, in which tags and
    /// carriage returns take up places too.
    /// </summary>
    private readonly List<char> characters = [];
    private readonly List<TextStyle> styles = [];
    /// <summary>
    /// Holds the colours that open tags have replaced; null stands for the label's own colour.
    /// </summary>
    private readonly Stack<Color?> colors = new();
    private readonly Stack<float> sizes = new();
    private float baseSize;
    private Color? color;
    private float size;
    /// <summary>
    /// A counter instead of a flag, so that tags can be nested: after two opening tags and one
    /// closing tag, the text is still bold.
    /// </summary>
    private int bold;
    private int struck;

    /// <summary>
    /// A view of the list's own memory. Don't hold it while characters are added, because the list
    /// may then move to a larger array.
    /// </summary>
    public ReadOnlySpan<char> Characters => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(characters);

    /// <summary>The styles in the order of the text; the first one starts at 0.</summary>
    public List<TextStyle> Styles => styles;

    public void Read(string text, bool markup, float fontSize)
    {
        characters.Clear();
        styles.Clear();
        colors.Clear();
        sizes.Clear();
        baseSize = size = fontSize;
        color = null;
        bold = struck = 0;
        // Adds the style at 0, so that even an empty text has one.
        Restyle();
        for (int i = 0; i < text.Length; i++)
        {
            char c = text[i];
            // Skipped only here, so TakeTag still sees a carriage return inside a tag and rejects
            // the tag.
            if (c == '\r')
                continue;
            if (markup && c == '<')
            {
                int end = text.IndexOf('>', i + 1);
                // If the tag is rejected, only its opening bracket is taken as text and reading
                // goes on right behind it, so a valid tag further on still works.
                if (end > i && TakeTag(text.AsSpan(i + 1, end - i - 1)))
                {
                    i = end;
                    continue;
                }
            }
            // Numbers of some regions contain a narrow space, which few fonts have. Replace it with the usual no-break space.
            characters.Add(c switch { '\t' => ' ', '\u202F' => '\u00A0', _ => c });
        }
    }

    /// <summary>Returns false if this is no tag: then it stays in the text.</summary>
    private bool TakeTag(ReadOnlySpan<char> tag)
    {
        if (tag.Length == 0)
            return false;
        // The short form, a colour without a name. The number sign stays in the span because
        // TryColor expects it.
        if (tag[0] == '#')
            return PushColor(tag);
        int equals = tag.IndexOf('=');
        if (equals > 0)
            return TakeValue(tag[..equals], tag[(equals + 1)..].Trim('"'));
        switch (tag)
        {
            case "br":
                // A line break changes no style, so this returns without Restyle.
                characters.Add('\n');
                return true;
            case "b":
                bold++;
                break;
            case "/b":
                // Stops at 0, or a surplus closing tag would cancel the next opening one.
                bold = Math.Max(0, bold - 1);
                break;
            case "s":
                struck++;
                break;
            case "/s":
                struck = Math.Max(0, struck - 1);
                break;
            case "/color":
                color = colors.Count > 0 ? colors.Pop() : null;
                break;
            case "/size":
                size = sizes.Count > 0 ? sizes.Pop() : baseSize;
                break;
            default:
                return false;
        }
        Restyle();
        return true;
    }

    private bool TakeValue(ReadOnlySpan<char> name, ReadOnlySpan<char> value)
    {
        switch (name)
        {
            case "color":
                return PushColor(value);
            case "size":
                return PushSize(value);
            case "sprite":
                // NumberStyles.None admits digits only, so the index can't be negative and the
                // upper bound is the only one to check.
                return int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out int index)
                    && index < Icons.Inline.Length && AddIcon(Icons.Inline[index]);
            case "icon":
                return AddIcon(value.ToString());
            default:
                return false;
        }
    }

    private bool PushColor(ReadOnlySpan<char> value)
    {
        if (!TryColor(value, out Color read))
            return false;
        colors.Push(color);
        color = read;
        Restyle();
        return true;
    }

    /// <summary>Reads a size in UI units ("24"), a change of the present size ("+4", "-2"), or a share of the label's font size ("120%").</summary>
    private bool PushSize(ReadOnlySpan<char> value)
    {
        bool share = value.EndsWith("%");
        if (!float.TryParse(value.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out float read) || !float.IsFinite(read))
            return false;
        sizes.Push(size);
        // With a base of 20, "120%" gives 24 and a nested "-2" then gives 22; the closing tags
        // lead back to 24 and 20. Reading value[0] can't fail, as an empty value was rejected by
        // TryParse.
        size = share ? baseSize * read / 100f : value[0] is '+' or '-' ? size + read : read;
        size = Math.Clamp(size, 1f, 1000f);
        Restyle();
        return true;
    }

    private bool AddIcon(string name)
    {
        if (!Icons.Has(name))
            return false;
        // Added without Restyle's check, so a style with the same start may precede it; the icon's
        // style is the later of the two. The Restyle below ends it after one character.
        styles.Add(Now(characters.Count, Icons.Get(name)));
        characters.Add(IconMark);
        Restyle();
        return true;
    }

    private void Restyle()
    {
        // Several tags in a row change the same position, so the last style is replaced instead of
        // leaving styles without characters.
        int at = characters.Count;
        if (styles.Count > 0 && styles[^1].Start == at)
            styles[^1] = Now(at, null);
        else
            styles.Add(Now(at, null));
    }

    private TextStyle Now(int start, Icon? icon) => new(start, color, size, bold > 0, struck > 0, icon);

    private static bool TryColor(ReadOnlySpan<char> value, out Color read)
    {
        read = Color.White;
        if (value is "white")
            return true;
        // Checks the form first, so that Color.Parse only gets a number sign with six or eight hex
        // digits.
        if (value.Length is not (7 or 9) || value[0] != '#' || !uint.TryParse(value[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out _))
            return false;
        read = Color.Parse(value.ToString());
        return true;
    }
}
