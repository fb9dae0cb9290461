/// <summary>The texts and pictures of one event.</summary>
/// <param name="name">The id of its document.</param>
/// <param name="currencyIcon">What its points are: balloons, snowflakes ...</param>
/// <param name="sky">Which of the race's skies hangs behind the ladder.</param>
public sealed record LiveOpsConfigData(
    string name, string titleTranslationId, string descriptionTranslationId, string currencyTranslationId, string currencyIcon, string sky);
