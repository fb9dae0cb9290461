/// <summary>One milestone of a part: the level at which it is due, its price and what it brings.</summary>
public readonly record struct BasicUpgradeSkillData(int reqLevel, BigNumber cost, float bonus, BasicUpgradeSkillBonusType type);
