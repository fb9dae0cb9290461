using System.Collections.Generic;

/// <summary>Owner of the table of part levels.</summary>
public sealed class BasicUpgradeContainer : BaseSOContainer
{
    private const string Asset = "ScriptableObjects/BasicUpgradeDataSO.tsv";

    private static BasicUpgradeContainer? instance;

    public BasicUpgradeDataSO? basicUpgradeData;

    public static BasicUpgradeContainer Instance => instance ??= new BasicUpgradeContainer();

    public override void Load()
    {
        if (basicUpgradeData != null)
            return;
        basicUpgradeData = SpareAssets.Read(Asset, BasicUpgradeDataSO.Parse);
        init = true;
    }

    public List<BasicUpgradeData> GetUpgradesData() => basicUpgradeData!.basicUpgrades;

    public BasicUpgradeData GetUpgradesData(BasicUpgradeType type) => GetUpgradesData()[(int)type];

    public BigNumber GetTotalCost(BasicUpgradeType type, int level) => GetUpgradesData(type).GetTotalCost(level);

    public BigNumber GetGearScore(BasicUpgradeType type, int level) => GetUpgradesData(type).GetGearScore(level);
}
