using System;

namespace Backend;

/// <summary>
/// Converts the level of a driver to a score in a tournament (stages, cash or cards), and back. A driver of level 100 reaches stage 100.
/// </summary>
internal static class Scale
{
    public const string Stage = "stage";
    public const string Soft = "soft";
    public const string Card = "card";

    /// <summary>The cash of a driver at level 0.</summary>
    private const double FirstPay = 1500.0;

    /// <summary>Below this level a driver hasn't spent any cash yet.</summary>
    private const double FirstCashLevel = -20.0;

    /// <summary>How many times more cash each level brings, up to <see cref="LateLevel"/>.</summary>
    private const double Growth = 1.42;

    /// <summary>The same for the levels above <see cref="LateLevel"/>.</summary>
    private const double LateGrowth = 1.25;
    private const double LateLevel = 100.0;
    private const double CardLevels = 15.0;

    public static double Level(string goal, double value)
    {
        switch (goal)
        {
            case Soft:
                double late = FirstPay * Math.Pow(Growth, LateLevel);
                return value <= late ? Math.Log(Math.Max(value, 0.01) / FirstPay, Growth) : LateLevel + Math.Log(value / late, LateGrowth);
            case Card:
                return CardLevels * Math.Log(Math.Max(value, 1.0));
            default:
                return value;
        }
    }

    /// <summary>The score of a driver of this level, rounded like the scores of real players.</summary>
    public static double Value(string goal, double level) => goal switch
    {
        Soft when level < FirstCashLevel => 0.0,
        Soft => Math.Round(FirstPay * Math.Pow(Growth, Math.Min(level, LateLevel)) * Math.Pow(LateGrowth, Math.Max(level - LateLevel, 0.0)), 2),
        Card => Math.Floor(Math.Exp(level / CardLevels)),
        _ => Math.Max(1.0, Math.Floor(level)),
    };
}
