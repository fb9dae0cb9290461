using System;
using System.Collections.Generic;
using System.Security.Cryptography;
using System.Text.Json;

namespace Engine;

/// <summary>The hashes of stored tables, by name. The list itself is encrypted and stored like a table.</summary>
public static class HashList
{
    public const string Name = "HashList";

    /// <summary>Returns an empty list if the text is missing or unreadable. Then no table passes the comparison with its hash.</summary>
    public static Dictionary<string, string> Read(string? stored)
    {
        if (string.IsNullOrEmpty(stored))
            return [];
        try
        {
            using var cipher = new SimpleAes();
            return JsonSerializer.Deserialize(cipher.Decrypt(stored), PackingJson.Default.DictionaryStringString) ?? [];
        }
        catch (Exception e) when (e is FormatException or CryptographicException or JsonException)
        {
            Log.Warn("A hash list is unreadable: " + e.Message);
            return [];
        }
    }

    public static string Write(IReadOnlyDictionary<string, string> hashes)
    {
        using var cipher = new SimpleAes();
        return cipher.Encrypt(JsonSerializer.Serialize(new Dictionary<string, string>(hashes), PackingJson.Default.DictionaryStringString));
    }
}
