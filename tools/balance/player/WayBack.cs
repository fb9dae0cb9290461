namespace Balance;

/// <summary>How long it took from an ascend to the best stage of all runs before.</summary>
/// <param name="Minutes">Of play.</param>
/// <param name="Waited">So many of them went by without anything that the player could have hastened.</param>
public readonly record struct WayBack(double Minutes, double Waited);
