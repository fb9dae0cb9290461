using System.Collections.Generic;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>
/// Converts dictionaries to and from JSON: the hash list, the bundle manifest, the player's secrets, the icons. It works without reflection,
/// which would make the start of the game 30 ms longer.
/// </summary>
[JsonSerializable(typeof(Dictionary<string, string>))]
[JsonSerializable(typeof(Dictionary<string, JsonElement>))]
internal sealed partial class PackingJson : JsonSerializerContext;
