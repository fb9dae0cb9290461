using System;

/// <summary>Reads the words by which tables, saves and documents name the members of an enumeration.</summary>
public static class Words
{
    /// <summary>The member with exactly this name; null for any other text, even for the member's number.</summary>
    public static T? Read<T>(string text)
        where T : struct, Enum =>
        Enum.TryParse(text, out T value) && Enum.GetName(value) == text ? value : null;
}
