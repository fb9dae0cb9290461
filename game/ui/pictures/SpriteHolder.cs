using System.Globalization;
using Engine;

/// <summary>The game's shared pictures by number and kind, so that no screen holds copies of its own.</summary>
public sealed partial class SpriteHolder : Component
{
    /// <summary>Icon and tile colour of each part of the car, by its number.</summary>
    public static readonly (string Icon, TileColor Color)[] UpgradeIcons =
    [
        ("steering-wheel", TileColor.Amber), ("engine", TileColor.Coral), ("gear-six", TileColor.Blue), ("disc", TileColor.Violet), ("tire", TileColor.Silver),
        ("circle-dashed", TileColor.Mint), ("pinwheel", TileColor.Ice), ("arrows-vertical", TileColor.Amber), ("snowflake", TileColor.Ice), ("speaker-slash", TileColor.Blue),
        ("swap", TileColor.Coral), ("seal", TileColor.Silver), ("wind", TileColor.Mint), ("rocket-launch", TileColor.Coral), ("circuitry", TileColor.Violet),
        ("drop", TileColor.Amber), ("pipe", TileColor.Silver), ("paper-plane-right", TileColor.Ice), ("airplane-tilt", TileColor.Blue), ("lightning", TileColor.Amber),
        ("car-battery", TileColor.Mint), ("feather", TileColor.Ice), ("cylinder", TileColor.Coral), ("warning-circle", TileColor.Violet), ("fan", TileColor.Amber),
    ];

    private static readonly string[] skillIcons = ["gas-can", "steering-wheel", "drop-half", "fire", "hand-coins"];

    public static SpriteHolder instance => World.Need<SpriteHolder>();

    public Picture GetBasicUpgradeIcon(int type) => Icons.Get(UpgradeIcons[type].Icon);

    public Picture GetSkillIcon(int id) => Icons.Get(skillIcons[id]);

    public Picture GetMilestoneIcon(int type) => Icons.Get(MilestoneKind.Of((BasicUpgradeSkillBonusType)type).Icon);

    /// <summary>The face of a crew member; crew types count from 1.</summary>
    public Picture GetAscendIcon(int type) => Icons.Get("crew-" + type.ToString(CultureInfo.InvariantCulture));

    /// <summary>Null where nobody has that number.</summary>
    public Picture? GetCrewCard(int id) => Named("crew-" + id.ToString(CultureInfo.InvariantCulture));

    /// <summary>A country's flag, in whatever case its id comes; a neutral one without an id.</summary>
    public Picture? GetFlagSpriteByID(string? id) => Named("flag-" + (string.IsNullOrEmpty(id) ? "default" : id.ToLowerInvariant()));

    private static Picture? Named(string icon) => Icons.Has(icon) ? Icons.Get(icon) : null;
}
