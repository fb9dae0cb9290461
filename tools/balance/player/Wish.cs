namespace Balance;

/// <summary>An upgrade that the player would like to buy.</summary>
/// <param name="Worth">The gain in strength or income for each unit of cash.</param>
public readonly record struct Wish(BasicUpgradeType Part, double Price, double Worth);
