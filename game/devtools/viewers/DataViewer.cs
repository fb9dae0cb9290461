/*
 * Takes a snapshot of the game's tables into public fields, where the object browser can show
 * them. The arrays stay empty until UpdateData runs, and later changes in the game appear only
 * after it runs again.
 */
using System;
using System.Linq;
using Engine;

/// <summary>Copies the tables of crew, parts and skills, so that developers can look through them.</summary>
public sealed class DataViewer : Component
{
    public AscendUpgradeDataViewer[] ascendUpgrades = [];
    public AscendUpgradeParameterViewer ascendParameters;
    public BasicUpgradeDataViewer[] basicUpgrades = [];
    public SkillDataViewer[] skillData = [];

    public void UpdateData()
    {
        ascendUpgrades = [.. AscendUpgradeContainer.Instance.GetUpgrades().Select(static (member, i) =>
        {
            var copy = new AscendUpgradeDataViewer { name = member.GetName() };
            copy.Load(i);
            return copy;
        })];
        ascendParameters.Load();
        // Makes one entry for each value of the enum, in the order of Enum.GetValues.
        basicUpgrades = Array.ConvertAll(Enum.GetValues<BasicUpgradeType>(), static part =>
        {
            var copy = default(BasicUpgradeDataViewer);
            copy.Load(part);
            return copy;
        });
        // Only the position is used here: Load gets the index and not the entry.
        skillData = [.. SkillsDataContainer.Instance.GetData().Select(static (_, i) =>
        {
            var copy = default(SkillDataViewer);
            copy.Load(i);
            return copy;
        })];
    }
}
