using System.Globalization;
using Engine;

/// <summary>The game's shared pictures by number and kind, so that no screen holds copies of its own.</summary>
public sealed partial class SpriteHolder : Component
{
    public static SpriteHolder instance => World.Need<SpriteHolder>();

    public Picture GetBasicUpgradeIcon(int type) => Icons.Get(PartKind.Of((BasicUpgradeType)type).Icon);

    public Picture GetSkillIcon(int id) => skillIcons[id];

    public Picture GetMilestoneIcon(int type) => Icons.Get(MilestoneKind.Of((BasicUpgradeSkillBonusType)type).Icon);

    /// <summary>The face of a crew member; crew types count from 1.</summary>
    public Picture GetAscendIcon(int type) => Icons.Get("crew-" + type.ToString(CultureInfo.InvariantCulture));

    /// <summary>Null if no crew member has that number.</summary>
    public Picture? GetCrewCard(int id) => Named("crew-" + id.ToString(CultureInfo.InvariantCulture));

    /// <summary>The looks of the player's cars.</summary>
    public SkinsSO skins => SkinsSO.Instance;

    /// <summary>The car in the skin that it wears; a blueprint for a negative number.</summary>
    public Picture GetCarIcon(int id) => id < 0 ? blueprintSprite : skins.GetCarSprite(id, SkinsManager.GetCurrentSkin(id));

    /// <summary>The flag of a country's id, in capitals or not. Without an id it is a neutral one.</summary>
    public Picture? GetFlagSpriteByID(string? id) => Named("flag-" + (string.IsNullOrEmpty(id) ? "default" : id.ToLowerInvariant()));

    private static Picture? Named(string icon) => Icons.Has(icon) ? Icons.Get(icon) : null;
}
