using Engine;

namespace Balance;

/// <summary>How a person plays.</summary>
public sealed record Habits
{
    /// <summary>Someone with the phone in hand: taps for a while, rests the thumb, and keeps an eye on the garage.</summary>
    public static readonly Habits Active = new();

    /// <summary>Someone who lets the race run beside other things and looks in every two minutes.</summary>
    public static readonly Habits Idle = new()
    {
        TapsPerSecond = 0,
        GarageEverySeconds = 120,
        Patience = 120,
        PurchasesInOneGo = 1000,
    };

    /// <summary>Someone at work whose game runs in a corner of the screen: a look now and then.</summary>
    public static readonly Habits Background = Idle with { GarageEverySeconds = 600, MinutesBeforeAscend = 120 };

    public double TapsPerSecond { get; init; } = 5;

    /// <summary>Seconds of tapping out of every <see cref="TapRound"/>; a boss is tapped at all the time.</summary>
    public double TapSeconds { get; init; } = 12;

    public double TapRound { get; init; } = 20;

    public double GarageEverySeconds { get; init; } = 3;

    public int PurchasesInOneGo { get; init; } = 5;

    /// <summary>For how many seconds of income somebody saves up for a thing that is clearly better.</summary>
    public double Patience { get; init; } = 20;

    /// <summary>How much more a thing must give for its price to be worth the waiting.</summary>
    public double ClearlyBetter { get; init; } = 1.5;

    /// <summary>From the second run on the next ascend comes when the player has been in one stage for so long.</summary>
    public double MinutesBeforeAscend { get; init; } = 2;

    /// <summary>Between two looks behind the buttons beside the road.</summary>
    public double ErrandsEverySeconds { get; init; } = 30;

    /// <summary>Length of a frame. Longer ones measure as much in a fraction of the time, a little less exactly.</summary>
    public double FrameSeconds { get; init; } = Headless.FrameSeconds;

    /// <summary>What the nitro gauge makes of the player's strength while a boss is fought.</summary>
    public double StrengthInFight => TapsPerSecond > 0 ? 1.75 : 1;
}
