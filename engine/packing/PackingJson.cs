using System.Collections.Generic;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>Converts dictionaries to and from JSON without reflection, which would delay the game's start by 30 ms.</summary>
[JsonSerializable(typeof(Dictionary<string, string>))]
[JsonSerializable(typeof(Dictionary<string, JsonElement>))]
internal sealed partial class PackingJson : JsonSerializerContext;
