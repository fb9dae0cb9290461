/*
 * Converts single values to and from the JSON text of a saved table. The table builds each member
 * with Append, and calls TryRead with the reader already on the value's token. TryRead looks only
 * at that token; on false, the table skips the value and sets the whole text aside. So Append has
 * to write valid JSON that TryRead of the same form accepts.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text;
using System.Text.Json;

/// <summary>How values of one type are written to a saved text, and read from it.</summary>
internal abstract class PrefsForm<T>
{
    /// <summary>
    /// Where this is false, the table leaves an entry with an empty key out of the text, so a later
    /// load won't find it.
    /// </summary>
    public virtual bool WritesEmptyKey => false;

    public abstract void Append(StringBuilder text, T value);

    /// <summary>False for a value of another type.</summary>
    public abstract bool TryRead(ref Utf8JsonReader json, [MaybeNullWhen(false)] out T value);
}

/// <summary>Texts, escaped.</summary>
internal sealed class StringForm : PrefsForm<string>
{
    public override bool WritesEmptyKey => true;

    public override void Append(StringBuilder text, string value) => JsonText.Append(text, value);

    public override bool TryRead(ref Utf8JsonReader json, [MaybeNullWhen(false)] out string value)
    {
        // A JSON null counts as an empty text, so null is free to mean another type.
        value = json.TokenType is JsonTokenType.String or JsonTokenType.Null ? json.GetString() ?? "" : null;
        return value != null;
    }
}

/// <summary>Whole numbers of 32 bits.</summary>
internal sealed class IntForm : PrefsForm<int>
{
    public override void Append(StringBuilder text, int value) => text.Concat(value);

    public override bool TryRead(ref Utf8JsonReader json, out int value)
    {
        value = 0;
        // The token is checked first because TryGetInt32 throws on anything but a number. It
        // returns false for 1.5 or 3000000000.
        return json.TokenType == JsonTokenType.Number && json.TryGetInt32(out value);
    }
}

/// <summary>Whole numbers of 64 bits.</summary>
internal sealed class LongForm : PrefsForm<long>
{
    public override bool WritesEmptyKey => true;

    public override void Append(StringBuilder text, long value) => text.Append(CultureInfo.InvariantCulture, $"{value}");

    public override bool TryRead(ref Utf8JsonReader json, out long value)
    {
        value = 0;
        return json.TokenType == JsonTokenType.Number && json.TryGetInt64(out value);
    }
}

/// <summary>Booleans.</summary>
internal sealed class BoolForm : PrefsForm<bool>
{
    public override void Append(StringBuilder text, bool value) => text.Append(value ? "true" : "false");

    public override bool TryRead(ref Utf8JsonReader json, out bool value)
    {
        value = json.TokenType == JsonTokenType.True;
        return value || json.TokenType == JsonTokenType.False;
    }
}

/// <summary>Floats, with seven digits. Any further digits of a float aren't reliable.</summary>
internal sealed class FloatForm : PrefsForm<float>
{
    /// <summary>
    /// 16777216 becomes 1.677722E+07 and is read back as 16777220. The value must be finite, as
    /// JSON has no NaN or infinity.
    /// </summary>
    public override void Append(StringBuilder text, float value) => text.Append(CultureInfo.InvariantCulture, $"{value:G7}");

    public override bool TryRead(ref Utf8JsonReader json, out float value)
    {
        // NaN marks another type. A number too large for a float, such as 1e39, becomes infinity
        // and is refused too.
        value = json.TokenType == JsonTokenType.Number && json.TryGetDouble(out double number) ? (float)number : float.NaN;
        return float.IsFinite(value);
    }
}
