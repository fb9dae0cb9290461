/// <summary>A copy of one crew member's levels for the developer's data viewer.</summary>
public struct AscendUpgradeDataViewer
{
    public string name;
    public AscendUpgradeLevelData[] ascendLevelData;

    /// <param name="upgradeID">The member's place in the table, from 0.</param>
    public void Load(int upgradeID) => ascendLevelData = [.. AscendUpgradeContainer.Instance.GetUpgrades()[upgradeID].levelData];
}
