using Engine;

namespace Balance;

/// <summary>How a person plays.</summary>
public sealed record Habits
{
    /// <summary>A player who watches the race: taps for a while, rests, and looks at the menus all the time.</summary>
    public static readonly Habits Active = new();

    /// <summary>A player who does other things while the race runs, and looks at it every two minutes.</summary>
    public static readonly Habits Idle = new()
    {
        TapsPerSecond = 0,
        GarageEverySeconds = 120,
        Patience = 120,
        PurchasesInOneGo = 1000,
    };

    /// <summary>A player who works while the game runs in a corner of the screen, and looks at it every ten minutes.</summary>
    public static readonly Habits Background = Idle with { GarageEverySeconds = 600, MinutesBeforeAscend = 120 };

    public double TapsPerSecond { get; init; } = 5;

    /// <summary>The player taps for this many seconds of each <see cref="TapRound"/>, and during a boss fight all the time.</summary>
    public double TapSeconds { get; init; } = 12;

    public double TapRound { get; init; } = 20;

    public double GarageEverySeconds { get; init; } = 3;

    public int PurchasesInOneGo { get; init; } = 5;

    /// <summary>The most seconds that the player saves up for a thing that is clearly better.</summary>
    public double Patience { get; init; } = 20;

    /// <summary>A thing is clearly better if it gives this many times as much for its price as anything affordable.</summary>
    public double ClearlyBetter { get; init; } = 1.5;

    /// <summary>From the second run on, the player ascends after this many minutes in one stage, but not before stage 51.</summary>
    public double MinutesBeforeAscend { get; init; } = 2;

    /// <summary>The shortest time between two calls of <see cref="Errands.Run"/>. They only happen when the player looks at the menus.</summary>
    public double ErrandsEverySeconds { get; init; } = 30;

    /// <summary>Length of a frame. With longer frames the simulation runs faster, but its results are a little less exact.</summary>
    public double FrameSeconds { get; init; } = Headless.FrameSeconds;

    /// <summary>The factor by which nitro raises the player's strength while fighting a boss.</summary>
    public double StrengthInFight => TapsPerSecond > 0 ? 1.75 : 1;
}
