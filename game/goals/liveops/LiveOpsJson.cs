using System.Text.Json.Serialization;

/// <summary>Reads and writes the records of events without reflection.</summary>
[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(LiveOpsConfig))]
[JsonSerializable(typeof(LiveOpsSaveData))]
internal sealed partial class LiveOpsJson : JsonSerializerContext;
