namespace Balance;

/// <summary>How long it took from an ascend to the best stage of all runs before.</summary>
/// <param name="Minutes">Minutes of play.</param>
/// <param name="Waited">The part of these minutes in which more strength wouldn't have made the player faster.</param>
public readonly record struct WayBack(double Minutes, double Waited);
