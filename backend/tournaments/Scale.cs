using System;

namespace Backend;

/// <summary>Makes the three things that tournaments count comparable: a level is the stage that such a driver reaches.</summary>
internal static class Scale
{
    public const string Stage = "stage";
    public const string Soft = "soft";
    public const string Card = "card";

    /// <summary>What the first stages pay, how it grows from one to the next, and from stage 100 on.</summary>
    private const double FirstPay = 1500.0;
    private const double Growth = 1.42;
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

    /// <summary>The value that a driver of this level shows, rounded as the game's own are.</summary>
    public static double Value(string goal, double level) => goal switch
    {
        Soft => Math.Round(FirstPay * Math.Pow(Growth, Math.Min(level, LateLevel)) * Math.Pow(LateGrowth, Math.Max(level - LateLevel, 0.0)), 2),
        Card => Math.Floor(Math.Exp(level / CardLevels)),
        _ => Math.Max(1.0, Math.Floor(level)),
    };
}
