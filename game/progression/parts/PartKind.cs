using System;

/// <summary>How a part of the car is shown, and what the reports call it.</summary>
/// <remarks>
/// A new part is a value of <see cref="BasicUpgradeType"/>, a row here, one in tools/balance/curve/Part.cs that says what it costs
/// and gives, and its name in every language.
/// </remarks>
public sealed record PartKind(BasicUpgradeType Type, string Icon, TileColor Color, string InReports)
{
    private static readonly PartKind[] all =
    [
        new(BasicUpgradeType.SteeringWheel, "steering-wheel", TileColor.Amber, "steering_wheel"),
        new(BasicUpgradeType.Engine, "engine", TileColor.Coral, "engine"),
        new(BasicUpgradeType.Gears, "gear-six", TileColor.Blue, "gears"),
        new(BasicUpgradeType.Brakes, "disc", TileColor.Violet, "breaks"),
        new(BasicUpgradeType.Wheels, "tire", TileColor.Silver, "wheels"),
        new(BasicUpgradeType.Tires, "circle-dashed", TileColor.Mint, "tires"),
        new(BasicUpgradeType.Rims, "pinwheel", TileColor.Ice, "rims"),
        new(BasicUpgradeType.Suspension, "arrows-vertical", TileColor.Amber, "suspension"),
        new(BasicUpgradeType.Intercooler, "snowflake", TileColor.Ice, "intercooler"),
        new(BasicUpgradeType.Suppresor, "muffler", TileColor.Blue, "muffler"),
        new(BasicUpgradeType.Clutch, "clutch", TileColor.Coral, "clutch"),
        new(BasicUpgradeType.Flywheel, "seal", TileColor.Silver, "flywheel"),
        new(BasicUpgradeType.IntakeSystem, "wind", TileColor.Mint, "intake_system"),
        new(BasicUpgradeType.Accelerator, "rocket-launch", TileColor.Coral, "accelerator"),
        new(BasicUpgradeType.Electronics, "circuitry", TileColor.Violet, "electronics"),
        new(BasicUpgradeType.Injector, "drop", TileColor.Amber, "injector"),
        new(BasicUpgradeType.ExhaustSystem, "pipe", TileColor.Silver, "exhaust_system"),
        new(BasicUpgradeType.Aerodynamics, "paper-plane-right", TileColor.Ice, "aerodynamics"),
        new(BasicUpgradeType.Spoiler, "airplane-tilt", TileColor.Blue, "spoiler"),
        new(BasicUpgradeType.Alternator, "lightning", TileColor.Amber, "alternator"),
        new(BasicUpgradeType.BatteryAndCables, "car-battery", TileColor.Mint, "battery_cables"),
        new(BasicUpgradeType.WeightReduction, "feather", TileColor.Ice, "weight_reduction"),
        new(BasicUpgradeType.Pistons, "cylinder", TileColor.Coral, "pistons"),
        new(BasicUpgradeType.ABS, "warning-circle", TileColor.Violet, "abs"),
        new(BasicUpgradeType.Turbocharger, "fan", TileColor.Amber, "turbocharger"),
    ];

    public static int Count => all.Length;

    /// <summary>A part without a row looks like the first one.</summary>
    public static PartKind Of(BasicUpgradeType type) => Array.Find(all, kind => kind.Type == type) ?? all[0];
}
