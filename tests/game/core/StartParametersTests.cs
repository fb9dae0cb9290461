/*
 * Builds small starting_parameters tables in a temporary data folder with Tables.Download and
 * reads them back through StartParametersManager and StartParametersContainer. One test ties
 * getters to their rows, and another follows rows that can't be read. The remaining test downloads
 * nothing and compares two ascend multipliers from the table already in place.
 */
using System.Linq;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

public class StartParametersTests : GameTest
{
    [Fact]
    public void TheTableGivesTheTuningNumbers()
    {
        using var folder = new TempFolder();
        DataFolder.Open(folder.Path);
        // Row n holds n + 50, so a result tells which row a getter reads: 51 comes from row 1, 61
        // from row 11.
        Tables.Download("starting_parameters", "id\tmeaning\tvalue\n" + string.Join('\n', Enumerable.Range(0, 15).Select(static row => $"{row}\t-\t{row + 50}")));
        Assert.Equal(51, StartParametersManager.GetStartPremiumCurrency().GetValue());
        Assert.Equal(54f, StartParametersManager.GetGearChangeUpPerTap());
        Assert.Equal(56f, StartParametersManager.GetCriticalNitroChance());
        Assert.Equal(58f, StartParametersManager.GetCriticalNitroValueMax());
        StartParametersContainer table = StartParametersContainer.GetInstance();
        Assert.Equal((55f, 57f, 59f, 60f), (table.GetGearChangeDownPerSecondData(), table.GetCriticalNitroValueData(), table.GetCriticalNitroValueLossPerSecondData(), table.ChanceForGoldForOpponentMultiplierData()));
        // Row 14 holds 64 but is read as 0.64, so this getter takes its number as a percentage.
        Assert.Equal((61f, 62f, 63, 0.64f), (table.TournamentAscendMultiplierData(), table.GrandPrixAscendMultiplierData(), table.ChangeCarPremiumCost().GetValue(), table.AchievementPreformancebonus()));
    }

    /// <summary>
    /// A grand prix is a league, and a tournament is a division. After nine divisions, an ascend pays for nine. After ten, it only pays for one
    /// league. That must not be less.
    /// </summary>
    [Fact]
    public void AGrandPrixPaysNoLessThanItsTournaments() =>
        Assert.True(
            StartParametersManager.GrandPrixAscendMultiplier() >= 9 * StartParametersManager.TournamentAscendMultiplier(),
            "starting_parameters.tsv: the ascend reward per grand prix has to be at least nine times that per tournament.");

    [Fact]
    public void ARowThatCannotBeReadKeepsItsPlace()
    {
        using var folder = new TempFolder();
        DataFolder.Open(folder.Path);
        // Row 1 has no value column and row 2 has a decimal comma. Both read as 0, yet row 3 still
        // gives 7, so a bad row must not shift the ones after it.
        Tables.Download("starting_parameters", "id\tmeaning\tvalue\n0\t\t2.5\n1\tpremium\n2\tascend\t1,5\n3\tcollect\t7\n");
        StartParametersManager.Init();
        Assert.Equal(2.5, StartParametersManager.GetStartSoftCurrency().GetValue());
        Assert.Equal(0, StartParametersManager.GetStartPremiumCurrency().GetValue());
        Assert.Equal(0, StartParametersManager.GetStartAscendCurrency().GetValue());
        Assert.Equal(7, StartParametersManager.GetStartCollectCurrency().GetValue());
        Assert.Equal(0f, StartParametersManager.GetGearChangeUpPerTap());
        // Three of the values above fall back to 0, but only two errors are counted in all.
        Assert.Equal(2, Log.Errors);
        Assert.Contains("starting_parameters", Log.TakeError());
    }
}
