using System;
using System.Linq;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

/// <summary>A mistake in a served table lasts for an evening. The player must not lose or win anything for good by it.</summary>
public sealed class ServedMistakeTests : RaceTest, IDisposable
{
    private const string Unreadable = "?\t?\t?\t?\t?";

    private readonly TempFolder folder = new();

    public ServedMistakeTests() => DataFolder.Open(folder.Path);

    private static CardManager Album => CardManager.Instance;

    public void Dispose() => folder.Dispose();

    /// <summary>Firing pays the latest hire back, so that the player can hire another for it. The fourth hire costs 180 points.</summary>
    [Theory]
    [InlineData(2, 180, 180)]
    [InlineData(99, 0, double.MaxValue)]
    public void FiringPaysNoFortune(int lastBadRow, double refund, double price)
    {
        Serve("ascend_parameters", (row, i) => i >= 2 && i <= lastBadRow ? Unreadable : row);
        AscendManager.Init();
        foreach (AscendType type in (AscendType[])[AscendType.BossTime, AscendType.LessStages, AscendType.LessUpgradeCost])
            AscendManager.AddAscend(type);
        Assert.Equal(refund, AscendManager.GetAscendAllCosts((int)AscendType.BossTime).GetValue());
        Assert.Equal(price, AscendParametersDataContainer.Instance.GetNewAscendCost(2).GetValue());
        Log.TakeError();
    }

    /// <summary>With such a table, some levels seem to need more copies than the player has.</summary>
    [Theory]
    [InlineData(0, Unreadable)]
    [InlineData(4, Unreadable)]
    [InlineData(4, "")]
    public void CardsGetNoCopies(int badRow, string bad)
    {
        Serve("card_parameters", (row, i) => i == badRow ? bad : row);
        (int Level, int Copies)[] cards = [(1, 1), (5, 10), (6, 13)];
        for (int id = 0; id < cards.Length; id++)
        {
            PlayerPrefsController.SetInt("NormalCardLevel" + id, cards[id].Level);
            PlayerPrefsController.SetInt("NormalCard" + id, cards[id].Copies);
        }
        OpenRace();
        Assert.Equal(cards, Enumerable.Range(0, 3).Select(static id => (Album.GetLevel(CardType.Normal, id), Album.GetCardsCount(CardType.Normal, id))));
        Log.TakeError();
    }

    /// <summary>A table for a later version of the game may contain a car that this version can't draw.</summary>
    [Fact]
    public void ACarWithoutAShapeIsDrivenAndShownAsAnother()
    {
        string[] lines = ContentManager.LoadLines("car_parameters");
        int car = lines.Length - 1;
        Tables.Download("car_parameters", string.Join('\n', lines.Append($"{car}\t-\t4\t{car}\tTomorrow" + lines[^1][lines[^1].IndexOf("\t180\t", StringComparison.Ordinal)..])));
        PlayerPrefsController.SetBool("CarLockStatus" + (car - 1), true);
        PlayerPrefsController.SetInt("CurrentCarID", car);
        OpenRace();
        Assert.Equal((car, true), (CarManager.Instance.GetCurrentCarID(), Life.Alive(PlayerCarController.instance.car)));
        Assert.Same(PlayerCarController.instance.car!.Model!.Shape, SkinsSO.Instance.GetSkin(car));
        GarageController garage = GUIController.instance.garage;
        GUIController.instance.ShowGarage();
        Headless.Run(1);
        Assert.Equal(car, garage.currentCarNumber);
        garage.NextCar();
        Assert.Equal(1, garage.currentCarNumber);
    }

    /// <summary>Guild points are measured, but they have no award.</summary>
    [Fact]
    public void AColumnForGuildPointsAddsNoAward()
    {
        string[] lines = ContentManager.LoadLines("achievments");
        Tables.Download("achievments", string.Join('\n', lines.Select(static (line, i) => line + (i == 0 ? "\tGuildPoints" : "\tachievment_Tournament\t1\t5"))));
        OpenRace();
        Assert.Equal((14, 13), (AchievmentsContainer.Instance.GetAchievmentsCount(), GUIController.instance.achievmentsPane.items.Count));
    }

    /// <summary>A quest for 0 would complete itself. One that the player already has still pays, even if its row can't be read.</summary>
    [Fact]
    public void QuestsAreNeverForNothing()
    {
        Serve("daily_challenges", static (row, _) => row.Replace("part_upgrade\t150;300", "part_upgrade\t0;300").Replace("config_a\tpart_milestone\t5", "config_a\tpart_milestone\tfive"));
        Settings.SetString("ChallengeConfigType", "config_a");
        Assert.Null(DailyChallengeData.RandomChallengeFromCategory(ChallengeCategory.part_challenge));
        Assert.NotNull(DailyChallengeData.GetReward(ChallengeType.part_upgrade));
        Assert.NotNull(DailyChallengeData.GetReward(ChallengeType.part_milestone));
        Log.TakeError();
    }

    /// <summary>Serves a table with changed rows, counted from 0.</summary>
    private static void Serve(string table, Func<string, int, string> change) =>
        Tables.Download(table, string.Join('\n', ContentManager.LoadLines(table).Select((line, i) => i == 0 ? line : change(line, i - 1))));
}
