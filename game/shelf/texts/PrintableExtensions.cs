/*
 * Turns a collection into one line of text, or into one item per line, for reading in logs. The
 * short overload passes ToString as the converter to the longer one, which walks the collection
 * once and frames the result with the marks of an Options record.
 */
using System;
using System.Collections.Generic;
using System.Text;

namespace Extensions.Printables;

/// <summary>Whether the items of a printed collection stand beside or below each other.</summary>
public enum PrintDir
{
    Horizontal = 0,
    Vertical = 1,
}

/// <summary>Readable texts of collections, for log lines.</summary>
public static class PrintableExtensions
{
    /// <summary>
    /// One line: the items 1 and 2 give "{ 1, 2 }".
    /// </summary>
    private static readonly Options horizontalOptions = new("{ ", ", ", " }");
    private static readonly Options verticalOptions = new("{\n  ", ",\n  ", "\n}");

    public static string ToPrintableString<T>(this IEnumerable<T>? collection, PrintDir dir = PrintDir.Horizontal) =>
        collection.ToPrintableString(ToString, dir);

    /// <summary>
    /// A null collection and an empty one give different texts, so a log tells them apart.
    /// </summary>
    public static string ToPrintableString<T>(this IEnumerable<T>? collection, Func<T, string> func, PrintDir dir = PrintDir.Horizontal)
    {
        if (collection == null)
            return "<nullCollection>";
        Options options = dir == PrintDir.Horizontal ? horizontalOptions : verticalOptions;
        var text = new StringBuilder(options.Opening);
        bool any = false;
        foreach (T item in collection)
        {
            any = true;
            text.Append(func(item)).Append(options.Separator);
        }
        if (!any)
            return "{}";
        // Each item is followed by a separator, so the last one has to go before the ending: 2
        // characters horizontally, 4 vertically.
        return text.RemoveLast(options.Separator.Length).TrimEnd().Append(options.Ending).ToString();
    }

    public static string ToString<T>(T item) => item?.ToString() ?? "null";

    /// <summary>What stands before, between and after the items.</summary>
    public sealed record Options(string Opening, string Separator, string Ending);
}
