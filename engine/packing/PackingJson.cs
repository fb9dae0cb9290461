using System.Collections.Generic;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>Reads and writes the hash list and the lists of icons without reflection, which would cost the start of the game 30 ms.</summary>
[JsonSerializable(typeof(Dictionary<string, string>))]
[JsonSerializable(typeof(Dictionary<string, JsonElement>))]
internal sealed partial class PackingJson : JsonSerializerContext;
