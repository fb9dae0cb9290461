using System;
using System.IO;
using System.Linq;
using Balance;
using Xunit;

namespace Game.Tests;

/// <summary>What the data of the economy must keep, whatever numbers it is made from.</summary>
public class EconomyTests : GameTest
{
    [Fact]
    public void TheFilesAreWhatTheNamedNumbersMake()
    {
        foreach (var (path, text) in EconomyFiles.Texts(new Economy()))
            Assert.True(File.ReadAllText(Path.Combine(SourceFolder.Assets, path)) == text, $"assets/{path} is out of date: dotnet run -c Release --project tools/balance -- write");
    }

    [Fact]
    public void PartsRiseLevelByLevelUpToTheLastMilestone()
    {
        BasicUpgradeParametersManager.Init();
        BasicUpgradeSkillsManager.Init();
        int cap = BasicUpgradeParametersDataController.GetMaxUpgrades();
        var parts = BasicUpgradeContainer.Instance.GetUpgradesData();

        Assert.Equal(Enum.GetValues<BasicUpgradeType>().Length, parts.Count);
        Assert.Equal(parts.Count, BasicUpgradeSkillsContainer.Instance.GetSkillsCount());
        foreach (var part in parts)
        {
            var levels = part.GetUpgradeData();
            Assert.Equal(cap, levels.Count);
            for (int i = 1; i < levels.Count; i++)
            {
                Assert.True(levels[i].totalCost > levels[i - 1].totalCost, $"{part.type}: level {i + 1} costs nothing");
                Assert.True(levels[i].gearScore > levels[i - 1].gearScore, $"{part.type}: level {i + 1} gives nothing");
            }
            Assert.Equal(cap, BasicUpgradeSkillsContainer.Instance.GetSkill((int)part.type).skills.Last().reqLevel);
        }
    }
}
