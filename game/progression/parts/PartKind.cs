/*
 * Keeps one shared table that ties each car part to its icon, tile colour and report name. Lookups
 * go through Of, which scans the rows in order and hands out the matching record itself, not a
 * copy. SpriteHolder.GetBasicUpgradeIcon, for instance, casts a plain number to BasicUpgradeType
 * and asks Of for the row's Icon, so numbers outside the enum can arrive here too.
 */
using System;

/// <summary>How a part of the car is shown, and its name in the studio's statistics.</summary>
/// <remarks>
/// A new part needs a value of <see cref="BasicUpgradeType"/>, a row here, a row in tools/balance/curve/Part.cs, and a name in every language.
/// </remarks>
public sealed record PartKind(BasicUpgradeType Type, string Icon, TileColor Color, string InReports)
{
    /// <summary>
    /// The first row doubles as the fallback of Of: put another part on top, and every type without
    /// a row takes on that part's icon, colour and report name. Keep one row per type, since the
    /// search stops at the first match and a second row would only raise Count. Colours repeat
    /// (Amber marks four parts), so they can't identify a part.
    /// </summary>
    private static readonly PartKind[] all =
    [
        new(BasicUpgradeType.SteeringWheel, "part-steering-wheel", TileColor.Amber, "steering_wheel"),
        new(BasicUpgradeType.Engine, "part-engine", TileColor.Blue, "engine"),
        new(BasicUpgradeType.Gears, "part-gears", TileColor.Violet, "gears"),
        new(BasicUpgradeType.Brakes, "part-brakes", TileColor.Mint, "breaks"),
        new(BasicUpgradeType.Wheels, "part-wheels", TileColor.Silver, "wheels"),
        new(BasicUpgradeType.Tires, "part-tires", TileColor.Coral, "tires"),
        new(BasicUpgradeType.Rims, "part-rims", TileColor.Ice, "rims"),
        new(BasicUpgradeType.Suspension, "part-suspension", TileColor.Amber, "suspension"),
        new(BasicUpgradeType.Intercooler, "part-intercooler", TileColor.Violet, "intercooler"),
        new(BasicUpgradeType.Suppresor, "part-muffler", TileColor.Coral, "muffler"),
        new(BasicUpgradeType.Clutch, "part-clutch", TileColor.Blue, "clutch"),
        new(BasicUpgradeType.Flywheel, "part-flywheel", TileColor.Violet, "flywheel"),
        new(BasicUpgradeType.IntakeSystem, "part-intake", TileColor.Mint, "intake_system"),
        new(BasicUpgradeType.Accelerator, "part-accelerator", TileColor.Amber, "accelerator"),
        new(BasicUpgradeType.Electronics, "part-electronics", TileColor.Violet, "electronics"),
        new(BasicUpgradeType.Injector, "part-injector", TileColor.Coral, "injector"),
        new(BasicUpgradeType.ExhaustSystem, "part-exhaust", TileColor.Mint, "exhaust_system"),
        new(BasicUpgradeType.Aerodynamics, "part-aerodynamics", TileColor.Blue, "aerodynamics"),
        new(BasicUpgradeType.Spoiler, "part-spoiler", TileColor.Ice, "spoiler"),
        new(BasicUpgradeType.Alternator, "part-alternator", TileColor.Violet, "alternator"),
        new(BasicUpgradeType.BatteryAndCables, "part-battery", TileColor.Mint, "battery_cables"),
        new(BasicUpgradeType.WeightReduction, "part-weight", TileColor.Coral, "weight_reduction"),
        new(BasicUpgradeType.Pistons, "part-pistons", TileColor.Blue, "pistons"),
        new(BasicUpgradeType.ABS, "part-abs", TileColor.Amber, "abs"),
        new(BasicUpgradeType.Turbocharger, "part-turbocharger", TileColor.Coral, "turbocharger"),
    ];

    /// <summary>
    /// Counts rows, now 25, not enum values: a type without a row is left out, although Of still
    /// answers for it.
    /// </summary>
    public static int Count => all.Length;

    /// <summary>A part without a row looks like the first one.</summary>
    public static PartKind Of(BasicUpgradeType type) => Array.Find(all, kind => kind.Type == type) ?? all[0];
}
