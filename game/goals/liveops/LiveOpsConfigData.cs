/// <summary>The texts and pictures of one event.</summary>
/// <param name="name">The event's <see cref="LiveOpsConfig.id"/>.</param>
/// <param name="currencyIcon">The icon of the event's points.</param>
/// <param name="sky">The name of the sky behind the prizes, as in <see cref="Skies"/>.</param>
public sealed record LiveOpsConfigData(
    string name, string titleTranslationId, string descriptionTranslationId, string currencyTranslationId, string currencyIcon, string sky);
