/// <summary>A copy of one part's levels for the developer's data viewer.</summary>
public struct BasicUpgradeDataViewer
{
    public BasicUpgradeType type;
    public BasicUpgradeLevelData[] data;

    public void Load(BasicUpgradeType type)
    {
        this.type = type;
        data = BasicUpgradeContainer.Instance.GetUpgradesData(type).GetUpgradeData().ToArray();
    }
}
