using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

public class StartParametersTests : GameTest
{
    [Fact]
    public void TheTableGivesTheTuningNumbers()
    {
        Assert.Equal(50, StartParametersManager.GetStartPremiumCurrency().GetValue());
        Assert.Equal(4f, StartParametersManager.GetGearChangeUpPerTap());
        Assert.Equal(2f, StartParametersManager.GetCriticalNitroChance());
        Assert.Equal(100f, StartParametersManager.GetCriticalNitroValueMax());
        Assert.Equal(0.01f, StartParametersContainer.GetInstance().AchievementPreformancebonus());
        // A grand prix holds ten tournaments: it must never pay less than they do together.
        Assert.True(StartParametersManager.GrandPrixAscendMultiplier() >= 9 * StartParametersManager.TournamentAscendMultiplier());
    }

    [Fact]
    public void ARowThatCannotBeReadKeepsItsPlace()
    {
        using var folder = new TempFolder();
        DataFolder.Open(folder.Path);
        Tables.Download("starting_parameters", "id\tmeaning\tvalue\n0\t\t2.5\n1\tpremium\n2\tascend\t1,5\n3\tcollect\t7\n");
        StartParametersManager.Init();
        Assert.Equal(2.5, StartParametersManager.GetStartSoftCurrency().GetValue());
        Assert.Equal(0, StartParametersManager.GetStartPremiumCurrency().GetValue());
        Assert.Equal(0, StartParametersManager.GetStartAscendCurrency().GetValue());
        Assert.Equal(7, StartParametersManager.GetStartCollectCurrency().GetValue());
        Assert.Equal(0f, StartParametersManager.GetGearChangeUpPerTap());
        Assert.Equal(2, Log.Errors);
        Assert.Contains("starting_parameters", Log.TakeError());
    }
}
