using System.Collections.Generic;

namespace Balance;

/// <summary>How one car part differs from the common curve.</summary>
/// <param name="Price">Factor on the price of every level.</param>
/// <param name="Power">Factor on the power of every level.</param>
/// <param name="Growth">The factor by which the price grows from level to level.</param>
/// <param name="Milestones">
/// One letter for each milestone: P for performance, A for the performance of all parts, G for cash, C for the chance of critical nitro, N for
/// its bonus.
/// </param>
public sealed record Part(BasicUpgradeType Type, double Price, double Power, double Growth, string Milestones)
{
    /// <summary>The parts differ in character: for example, brakes stay cheap, rims bring more cash, and gears reward tapping.</summary>
    public static IReadOnlyList<Part> All { get; } =
    [
        new(BasicUpgradeType.SteeringWheel, 1, 1, 1.075, "PPPAPPPPPP"),
        new(BasicUpgradeType.Engine, 1, 1.3, 1.09, "PPAPPPAPPA"),
        new(BasicUpgradeType.Gears, 1, 0.9, 1.075, "PCPPNPPCPP"),
        new(BasicUpgradeType.Brakes, 1, 0.7, 1.065, "PPAPPPPAPP"),
        new(BasicUpgradeType.Wheels, 1, 1, 1.075, "PGPPGPPGPP"),
        new(BasicUpgradeType.Tires, 0.6, 0.6, 1.075, "PPAPPGPPAP"),
        new(BasicUpgradeType.Rims, 1, 0.8, 1.075, "GPPGPPGPPG"),
        new(BasicUpgradeType.Suspension, 1, 1, 1.075, "PAPPAPPAPP"),
        new(BasicUpgradeType.Intercooler, 1.5, 1.6, 1.08, "PPNPPNPPPN"),
        new(BasicUpgradeType.Suppresor, 0.7, 0.6, 1.07, "PGPPAPPGPP"),
        new(BasicUpgradeType.Clutch, 1, 1, 1.075, "PPCPPNPPPC"),
        new(BasicUpgradeType.Flywheel, 1.2, 0.8, 1.06, "PPPPAPPPPP"),
        new(BasicUpgradeType.IntakeSystem, 1, 1.1, 1.08, "PPAPPGPPAP"),
        new(BasicUpgradeType.Accelerator, 0.8, 1.2, 1.095, "PPNPPCPPPN"),
        new(BasicUpgradeType.Electronics, 1, 0.8, 1.075, "APPAPPAPPA"),
        new(BasicUpgradeType.Injector, 1, 1.1, 1.08, "PPNPPPCPPP"),
        new(BasicUpgradeType.ExhaustSystem, 1, 1, 1.075, "PPGPPGPPPG"),
        new(BasicUpgradeType.Aerodynamics, 1.5, 1, 1.065, "PAPPPPAPPA"),
        new(BasicUpgradeType.Spoiler, 0.6, 0.5, 1.07, "GPPPGPPPGP"),
        new(BasicUpgradeType.Alternator, 1, 0.9, 1.075, "PGPAPPGPPP"),
        new(BasicUpgradeType.BatteryAndCables, 1, 1, 1.075, "PPCPPNPPPP"),
        new(BasicUpgradeType.WeightReduction, 2, 1.5, 1.07, "PPPAPPPAPP"),
        new(BasicUpgradeType.Pistons, 1, 1.4, 1.09, "PPPPPAPPPA"),
        new(BasicUpgradeType.ABS, 0.7, 0.7, 1.075, "PAPGPPAPGP"),
        new(BasicUpgradeType.Turbocharger, 3, 4, 1.085, "PPPNPPCPPP"),
    ];
}
