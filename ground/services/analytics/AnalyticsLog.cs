/*
 * Turns each event into one line of JSON and appends it to a journal in the player's data folder.
 * Write first tells the listeners of Written, then has WriteLine fill the shared buffer, and hands
 * the finished bytes to the journal. The buffer and the journal are static and reused, so two
 * calls must not fill the buffer at the same time.
 */
using System;
using System.Buffers;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Text.Json;
using Engine;

/// <summary>Writes analytics events to a file beside the saved game, each as a line of JSON. The events aren't sent anywhere.</summary>
public static class AnalyticsLog
{
    private const string FileName = "analytics.jsonl";

    private static readonly ArrayBufferWriter<byte> buffer = new(512);
    private static Journal? file;

    /// <summary>Raised for every event, with its destination, name and values.</summary>
    public static event Action<string, string, IReadOnlyDictionary<string, object>>? Written;

    public static void Write(string destination, string name, IReadOnlyDictionary<string, object> values)
    {
        Written?.Invoke(destination, name, values);
        // Listeners have already been told by now, so they hear of events even when nothing can be
        // written.
        if (DataFolder.Path is not { } folder || DataFolder.IsClosed)
            return;
        buffer.ResetWrittenCount();
        // Disposing the writer flushes its JSON into the buffer; the line break must come after
        // that.
        using (var json = new Utf8JsonWriter(buffer))
            WriteLine(json, destination, name, values);
        buffer.Write("\n"u8);
        file ??= new Journal(Path.Combine(folder, FileName));
        // Comparing the problem before and after the write warns once of a lasting failure, not
        // again for each event.
        string? known = file.Problem;
        file.Write(buffer.WrittenSpan);
        if (file.Problem is { } problem && problem != known)
            Log.Warn("[AnalyticsLog] Events are lost: " + problem);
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
            // NaN and infinity have no JSON number and would make WriteNumberValue throw, so they
            // end up as text.
            if (value is int or long)
                json.WriteNumberValue(Convert.ToInt64(value, CultureInfo.InvariantCulture));
            else if (value is float or double && double.IsFinite(Convert.ToDouble(value, CultureInfo.InvariantCulture)))
                json.WriteNumberValue(Convert.ToDouble(value, CultureInfo.InvariantCulture));
            else
                json.WriteStringValue(Convert.ToString(value, CultureInfo.InvariantCulture));
        }
        json.WriteEndObject();
    }
}
