using System.Collections.Generic;
using Engine;

/// <summary>Picks a random item of a list, or turns a list into text.</summary>
public static class ListExtensions
{
    public static T? Random<T>(this IReadOnlyList<T> list) => list.Count == 0 ? default : list[Rng.Range(0, list.Count)];

    public static string ToPrintableString<T>(this IReadOnlyList<T> list) => "[" + string.Join(", ", list) + "]";
}
