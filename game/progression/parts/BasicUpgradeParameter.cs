/// <summary>A part at one level. A record that nobody filled is not valid.</summary>
public record struct BasicUpgradeParameter(BasicUpgradeType basicUpgradeType, int lv, BigNumber gearScore, BigNumber totalCost, bool valid);
