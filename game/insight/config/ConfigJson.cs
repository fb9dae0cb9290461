using System.Text.Json.Serialization;

/// <summary>Reads the records of the remote configuration without reflection, which would cost time at every start.</summary>
[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(CardsDropConfig))]
[JsonSerializable(typeof(SubscriptionsConfig))]
[JsonSerializable(typeof(PacksPopupConfig))]
[JsonSerializable(typeof(GsMultipliersData))]
[JsonSerializable(typeof(LocationPermissionConfig))]
[JsonSerializable(typeof(DailyChallengeChances))]
[JsonSerializable(typeof(SkinPrices))]
[JsonSerializable(typeof(TaskTutorialConfig))]
internal sealed partial class ConfigJson : JsonSerializerContext;
