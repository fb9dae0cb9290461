/*
 * Turns the body of a request into UTF-8 JSON bytes. ToUtf8 opens a writer over a growing buffer,
 * and Write descends through the value, choosing the JSON form by the runtime type of each part.
 * BackendClient calls it before an exchange begins. Nothing is shared between calls except the
 * read-only options, so calls on several threads don't disturb each other.
 */
using System;
using System.Buffers;
using System.Collections;
using System.Collections.Generic;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvi.Cryptography;

/// <summary>Writes the values of a request as JSON without reflection: texts, numbers, booleans, lists and maps of them.</summary>
public static class JsonValues
{
    // This encoder writes a quote as two characters instead of six, because the length of a call is limited.
    private static readonly JsonWriterOptions options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static byte[] ToUtf8(object? value)
    {
        var bytes = new ArrayBufferWriter<byte>();
        // The writer must be disposed before the buffer is read, because disposal flushes the last
        // bytes into it.
        using (var writer = new Utf8JsonWriter(bytes, options))
            Write(writer, value);
        return bytes.WrittenSpan.ToArray();
    }

    private static void Write(Utf8JsonWriter json, object? value)
    {
        // The order matters: texts, maps and JSON nodes can be enumerable too, so they must be
        // matched before the list case.
        switch (value)
        {
            case null:
                json.WriteNullValue();
                break;
            case string text:
                json.WriteStringValue(text);
                break;
            case bool flag:
                json.WriteBooleanValue(flag);
                break;
            case int number:
                json.WriteNumberValue(number);
                break;
            case long number:
                json.WriteNumberValue(number);
                break;
            // Floats keep their own case: 0.1f gives 0.1, but widened to double it would give
            // 0.10000000149011612. NaN and infinity throw.
            case float number:
                json.WriteNumberValue(number);
                break;
            case double number:
                json.WriteNumberValue(number);
                break;
            case SignedVersion token:
                json.WriteStartObject();
                json.WriteNumber("v", token.v);
                json.WriteString("sig", token.sig);
                json.WriteEndObject();
                break;
            // These bytes go out unchecked, so whoever creates the RawJson must supply one
            // complete JSON value.
            case RawJson raw:
                json.WriteRawValue(raw.Utf8, skipInputValidation: true);
                break;
            case JsonNode node:
                node.WriteTo(json);
                break;
            case JsonElement element:
                element.WriteTo(json);
                break;
            case IReadOnlyDictionary<string, object?> map:
                json.WriteStartObject();
                foreach ((string key, object? member) in map)
                {
                    json.WritePropertyName(key);
                    Write(json, member);
                }
                json.WriteEndObject();
                break;
            // A map of strings doesn't match the case above, because the interface is invariant in
            // its value type.
            case IReadOnlyDictionary<string, string> map:
                json.WriteStartObject();
                foreach ((string key, string member) in map)
                    json.WriteString(key, member);
                json.WriteEndObject();
                break;
            // Maps with other value types also land here: a filled Dictionary<string, int> throws
            // at its first pair, while an empty one becomes [].
            case IEnumerable list:
                json.WriteStartArray();
                foreach (object? item in list)
                    Write(json, item);
                json.WriteEndArray();
                break;
            default:
                // Enums and decimals end here, so callers convert them first. In
                // BackendClient.Send this happens before anything is sent.
                throw new NotSupportedException($"A request can't hold a {value.GetType().Name}.");
        }
    }
}

/// <summary>A value that is JSON already.</summary>
public sealed record RawJson(byte[] Utf8);
