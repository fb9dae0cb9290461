/// <summary>A part at one level. A default value is not valid.</summary>
public record struct BasicUpgradeParameter(BasicUpgradeType basicUpgradeType, int lv, BigNumber gearScore, BigNumber totalCost, bool valid);
