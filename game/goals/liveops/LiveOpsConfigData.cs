/// <summary>The texts and pictures of one event.</summary>
/// <param name="name">The id in the event's document.</param>
/// <param name="currencyIcon">The icon of the event's points, for example a balloon or a snowball.</param>
/// <param name="sky">The name of the sky behind the ladder, as in <see cref="Skies"/>.</param>
public sealed record LiveOpsConfigData(
    string name, string titleTranslationId, string descriptionTranslationId, string currencyTranslationId, string currencyIcon, string sky);
