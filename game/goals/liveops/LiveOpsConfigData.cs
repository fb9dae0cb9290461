/// <summary>The texts and pictures of one event.</summary>
/// <param name="name">The event's id, as in <see cref="LiveOpsConfig.id"/>.</param>
/// <param name="currencyIcon">The icon of the event's points, for example a balloon or a snowball.</param>
/// <param name="sky">The name of the sky behind the event's ladder of prizes, as in <see cref="Skies"/>.</param>
public sealed record LiveOpsConfigData(
    string name, string titleTranslationId, string descriptionTranslationId, string currencyTranslationId, string currencyIcon, string sky);
