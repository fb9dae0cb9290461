/*
 * Maps the box type to a picture when the base class calls SetSprite at the start; a type not
 * named here gets the diamond pack.
 */
using Engine;

/// <summary>The picture of a card box.</summary>
public sealed class LocalizedBox : LocalizedSprite
{
    public Image icon = null!;
    public BoxType type;

    public override void SetSprite() => icon.Picture = Find(type switch
    {
        BoxType.Iron => LanguageSpriteType.BronzePack,
        BoxType.Steel => LanguageSpriteType.SilverPack,
        BoxType.Golden => LanguageSpriteType.GoldPack,
        _ => LanguageSpriteType.DiamondPack,
    });
}
