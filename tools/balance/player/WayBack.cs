namespace Balance;

/// <summary>The time from an ascend until the player is back at their best stage.</summary>
/// <param name="Minutes">Minutes of play.</param>
/// <param name="Waited">The part of these minutes in which more strength wouldn't have made the overtakes any faster.</param>
public readonly record struct WayBack(double Minutes, double Waited);
