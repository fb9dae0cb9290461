using System;
using System.Globalization;
using System.Linq;

/// <summary>A purchase that the service hasn't confirmed yet. The saved game notes it as "mark;detail;price;more details".</summary>
/// <param name="mark">By this mark the service recognises a repeated call.</param>
/// <param name="details">What else the call needs.</param>
public sealed class NotedPurchase(string mark, float price, params string[] details)
{
    private const char Separator = ';';

    public string Mark => mark;

    /// <summary>The price in diamonds.</summary>
    public float Price => price;

    public string[] Details => details;

    /// <summary>Reads a note. Returns null if no purchase waits: then the note is empty, or the mark of the last one.</summary>
    public static NotedPurchase? Read(string note)
    {
        string[] parts = note.Split(Separator);
        return parts.Length > 2 && float.TryParse(parts[2], CultureInfo.InvariantCulture, out float price) && price >= 0f
            ? new NotedPurchase(parts[0], price, [.. parts.Where(static (_, i) => i is not (0 or 2)).Select(Uri.UnescapeDataString)])
            : null;
    }

    public override string ToString()
    {
        string[] texts = [.. details.Select(Uri.EscapeDataString).DefaultIfEmpty("")];
        return string.Join(Separator, [mark, texts[0], price.ToString(CultureInfo.InvariantCulture), .. texts[1..]]);
    }
}
