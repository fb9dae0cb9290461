using System;
using System.Buffers;
using System.Collections.Generic;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Engine;

/// <summary>The stored form of the settings: JSON with a checksum over all its bytes.</summary>
internal static class SettingsText
{
    /// <summary>The version of this form.</summary>
    /// <remarks>
    /// It is also part of <see cref="start"/>. Before you raise it, let <see cref="IsWhole"/> accept files that begin with an older version.
    /// Otherwise the saved games of all players count as damaged.
    /// </remarks>
    public const int Version = 1;

    private const int SumLength = 16;
    private static readonly byte[] start = Encoding.ASCII.GetBytes("{\"version\":1,\"sum\":\"");

    public static byte[] Write(IReadOnlyCollection<KeyValuePair<string, object>> values)
    {
        var buffer = new ArrayBufferWriter<byte>(64 * 1024);
        using (var json = new Utf8JsonWriter(buffer))
        {
            json.WriteStartObject();
            json.WriteNumber("version", Version);
            json.WriteString("sum", new string('0', SumLength));
            json.WriteStartObject("texts");
            foreach ((string key, object value) in values)
            {
                if (value is string text)
                    json.WriteString(Whole(key), Whole(text));
            }
            json.WriteEndObject();
            json.WriteStartObject("ints");
            foreach ((string key, object value) in values)
            {
                if (value is int number)
                    json.WriteNumber(Whole(key), number);
            }
            json.WriteEndObject();
            json.WriteStartObject("floats");
            foreach ((string key, object value) in values)
            {
                // As text, since JSON has no numbers for infinity and the like.
                if (value is float number)
                    json.WriteString(Whole(key), number.ToString("R", CultureInfo.InvariantCulture));
            }
            json.WriteEndObject();
            json.WriteEndObject();
        }
        byte[] bytes = buffer.WrittenSpan.ToArray();
        Encoding.ASCII.GetBytes(Sum(bytes), bytes.AsSpan(start.Length));
        return bytes;
    }

    /// <summary>Fills the values. Returns what is wrong with the text, or null if nothing is.</summary>
    public static string? Read(byte[] bytes, Dictionary<string, object> values)
    {
        values.Clear();
        if (bytes.Length == 0)
            return "is empty";
        try
        {
            using JsonDocument document = JsonDocument.Parse(bytes);
            JsonElement root = document.RootElement;
            if (root.ValueKind != JsonValueKind.Object || !root.TryGetProperty("version", out JsonElement version) || !version.TryGetInt32(out int number))
                return "is no settings file";
            if (number > Version)
                return "is from a newer version of the game";
            if (!IsWhole(bytes))
                return "is damaged";
            foreach (JsonProperty text in root.GetProperty("texts").EnumerateObject())
                values[text.Name] = text.Value.GetString()!;
            foreach (JsonProperty whole in root.GetProperty("ints").EnumerateObject())
                values[whole.Name] = whole.Value.GetInt32();
            foreach (JsonProperty real in root.GetProperty("floats").EnumerateObject())
                values[real.Name] = float.Parse(real.Value.GetString()!, CultureInfo.InvariantCulture);
            return null;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or KeyNotFoundException or FormatException)
        {
            values.Clear();
            return "is damaged or cut off";
        }
    }

    private static bool IsWhole(byte[] bytes)
    {
        if (!bytes.AsSpan().StartsWith(start) || bytes.Length < start.Length + SumLength)
            return false;
        Span<byte> place = bytes.AsSpan(start.Length, SumLength);
        string sum = Encoding.ASCII.GetString(place);
        place.Fill((byte)'0');
        return sum == Sum(bytes);
    }

    private static string Sum(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes).AsSpan(0, SumLength / 2));

    /// <summary>
    /// Replaces single halves of surrogate pairs, which UTF-8 can't hold. A text that was cut at a fixed length may end with such a half.
    /// </summary>
    private static string Whole(string text)
    {
        for (int i = 0; i < text.Length; i++)
        {
            if (char.IsSurrogate(text[i]) && !(i + 1 < text.Length && char.IsSurrogatePair(text[i], text[++i])))
                return Encoding.UTF8.GetString(Encoding.UTF8.GetBytes(text));
        }
        return text;
    }
}
