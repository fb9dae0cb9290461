using Engine;
using Quorvi.Localization;

/// <content>The pictures that may differ from language to language.</content>
public sealed partial class SpriteHolder
{
    private LanguageSpriteHolder? languageSprites;

    public Picture? GetLocalizedSprite(LanguageSpriteType type) =>
        (languageSprites ??= LanguageSpriteHolder.Load(LocalizationManager.CurrentLangId)).Find(type);
}
