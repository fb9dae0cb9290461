using Engine;
using Quorvi.Localization;

/// <content>The pictures that may differ from language to language.</content>
public sealed partial class SpriteHolder
{
    private LanguageSpriteHolder? language;

    public Picture? GetLocalizedSprite(LanguageSpriteType type) =>
        (language ??= LanguageSpriteHolder.Load(LocalizationManager.CurrentLangId)).Find(type);
}
