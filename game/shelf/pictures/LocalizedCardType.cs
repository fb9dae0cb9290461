/*
 * Looks for a picture of the rarity in English only, and falls back to the text label when the
 * language differs or no picture is found. The base class calls SetSprite at the start.
 */
using Engine;
using Quorvi.Localization;

/// <summary>The rarity on a card: in English a picture if there is one, otherwise a text.</summary>
public sealed class LocalizedCardType : LocalizedSprite
{
    public Image? newTextIcon;
    public Image icon = null!;
    public CardType type;
    public Label? textCardType;

    public override void SetSprite()
    {
        Picture? words = LocalizationManager.CurrentLangId == "en" ? Find(Kind(type)) : null;
        textCardType?.Object.Active = words == null;
        if (words != null)
        {
            icon.Picture = words;
            newTextIcon?.Picture = Find(LanguageSpriteType.NewText);
            return;
        }
        // The images are destroyed rather than hidden, so the text choice is final for this
        // object. Only a normal card recolours its label; other rarities keep the colour already
        // set.
        newTextIcon?.Destroy();
        icon.Destroy();
        if (type == CardType.Normal)
            textCardType?.Color = Color.White;
    }

    private static LanguageSpriteType Kind(CardType type) => type switch
    {
        CardType.Normal => LanguageSpriteType.CommonText,
        CardType.Rare => LanguageSpriteType.RareText,
        CardType.Epic => LanguageSpriteType.EpicText,
        CardType.Legendary => LanguageSpriteType.LegendaryText,
        _ => LanguageSpriteType.Empty,
    };
}
