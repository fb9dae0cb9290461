namespace Balance;

/// <summary>How a cup ended for the player.</summary>
/// <param name="Goal">What the cup counted: "stage", "soft" (cash) or "card".</param>
/// <param name="Place">The winner's place is 1.</param>
/// <param name="Score">The stage, cash or number of cards that the player reached.</param>
public readonly record struct CupResult(string Goal, int Place, double Score);
