using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Balance;
using Xunit;

namespace Game.Tests;

/// <summary>Rules that the tables of the economy must follow, whatever their numbers are.</summary>
public class EconomyTests : GameTest
{
    [Fact]
    public void TheTablesAreUpToDateWithTheNumbersOfEconomy()
    {
        foreach (var (path, text) in EconomyFiles.Texts(new Economy()))
            Assert.True(File.ReadAllText(Path.Combine(SourceFolder.Assets, path)) == text, $"assets/{path} is out of date: dotnet run -c Release --project tools/balance -- write");
    }

    [Fact]
    public void EveryOpponentThatBecomesHarderIsListed()
    {
        Economy usual = new() { Stages = 3, Slopes = [(int.MaxValue, 2)], Bosses = (1, 2), LateBoss = (6, 6) };
        Assert.Empty(Harder(usual));
        Assert.Equal(["stage 2, boss: x1.2", "stage 3, boss: x1.2"], Harder(usual with { LateBoss = (6, 5) }));
        // The crew adds the same number of seconds to any time limit, so a boss with twice the strength and twice the time is harder.
        Assert.Equal(["stage 2, boss: x2", "stage 3, boss: x2"], Harder(usual with { LateBoss = (12, 12) }));
        Assert.Empty(Harder(usual with { LateBoss = (5, 5) }));
        // Without a fourth stage, the third one repeats. So the new fourth stage is compared with the third.
        List<string> further = [.. Harder(usual with { Stages = 4 })];
        Assert.Equal((Economy.OpponentsInStage, "stage 4, car 1: x2"), (further.Count, further[0]));

        IEnumerable<string> Harder(Economy changed) => HarderRows.Of(Stages(usual), Stages(changed));
        static StagesSO Stages(Economy economy) => StagesSO.Parse(EconomyFiles.Texts(economy)[EconomyFiles.Stages]);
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
