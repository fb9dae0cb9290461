using System;
using System.Collections.Generic;
using System.Linq;
using Engine;

namespace Quorvi.GoogleDriveAccess;

/// <summary>Turns lists into text, and takes items out of lists.</summary>
public static class ListExtensions
{
    public static string ToPrintableString<T>(this IReadOnlyList<T> list) => "[" + string.Join(", ", list) + "]";

    public static string ToPrintableString<T>(this IReadOnlyList<T> list, Func<T, string> converter) => list.Select(converter).ToList().ToPrintableString();

    /// <summary>Takes an item out of the list; the default value if the list is too short.</summary>
    public static T? Pop<T>(this List<T> list, int index)
    {
        if (index >= list.Count)
            return default;
        T item = list[index];
        list.RemoveAt(index);
        return item;
    }

    public static T? PopRandom<T>(this List<T> list) => list.Pop(Rng.Range(0, list.Count));
}
