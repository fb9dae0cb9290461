namespace Balance;

/// <summary>An upgrade that the player would like to buy.</summary>
/// <param name="Worth">How much stronger or richer the player gets, as a share, for each unit of cash.</param>
public readonly record struct Wish(BasicUpgradeType Part, double Price, double Worth);
