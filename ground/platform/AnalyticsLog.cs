using System;
using System.Buffers;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Text.Json;
using Engine;

/// <summary>Where analytics and attribution events go on a desktop: lines of JSON beside the player's own files. Nothing leaves the machine.</summary>
public static class AnalyticsLog
{
    private const string FileName = "analytics.jsonl";
    private const long SizeLimit = 1_000_000;

    private static readonly ArrayBufferWriter<byte> buffer = new(512);
    private static FileStream? file;

    /// <summary>Told of every event: its destination, name and values.</summary>
    public static event Action<string, string, IReadOnlyDictionary<string, object>>? Written;

    public static void Write(string destination, string name, IReadOnlyDictionary<string, object> values)
    {
        Written?.Invoke(destination, name, values);
        if (DataFolder.Path is not { } folder)
            return;
        buffer.ResetWrittenCount();
        using (var json = new Utf8JsonWriter(buffer))
            WriteLine(json, destination, name, values);
        buffer.Write("\n"u8);
        try
        {
            Append(Path.Combine(folder, FileName), buffer.WrittenSpan);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A full disk costs the event, never the game.
            Log.Warn("[AnalyticsLog] An event was lost: " + e.Message);
            file?.Dispose();
            file = null;
        }
    }

    private static void WriteLine(Utf8JsonWriter json, string destination, string name, IReadOnlyDictionary<string, object> values)
    {
        json.WriteStartObject();
        json.WriteString("time", Clock.UtcNow);
        json.WriteString("to", destination);
        json.WriteString("event", name);
        foreach ((string key, object value) in values)
        {
            json.WritePropertyName(key);
            if (value is int or long)
                json.WriteNumberValue(Convert.ToInt64(value, CultureInfo.InvariantCulture));
            else if (value is float or double && double.IsFinite(Convert.ToDouble(value, CultureInfo.InvariantCulture)))
                json.WriteNumberValue(Convert.ToDouble(value, CultureInfo.InvariantCulture));
            else
                json.WriteStringValue(Convert.ToString(value, CultureInfo.InvariantCulture));
        }
        json.WriteEndObject();
    }

    private static void Append(string path, ReadOnlySpan<byte> line)
    {
        if (file != null && file.Length + line.Length > SizeLimit)
        {
            file.Dispose();
            file = null;
            File.Move(path, path + ".old", overwrite: true);
        }
        // Without a buffer nothing is left that could fail once more when the file is closed.
        file ??= new FileStream(path, FileMode.Append, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0);
        file.Write(line);
    }
}
