using System.Collections.Generic;
using System.Text.Json.Serialization;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Reads and writes the list of synced keys without reflection: the first save must not be felt.</summary>
[JsonSerializable(typeof(List<string>))]
internal sealed partial class KeysJson : JsonSerializerContext;
