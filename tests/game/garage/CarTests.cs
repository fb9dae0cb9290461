/*
 * Checks the rules for cars by calling the managers directly, without opening a race. CarManager
 * holds blueprints and stars, GarageManager takes the surplus, and CarContainer and
 * BlueprintSpecialPackContainer supply costs and packs. Tests that depend on exact costs first
 * call TakeOwnRows, which overwrites rows of the shared table in memory. The pack tests set the
 * time through Clock, and the random draws start from a fixed seed.
 */
using System;
using System.Linq;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

/// <summary>The player's cars without a race: blueprints, stars, bonuses, packs and paints.</summary>
public sealed class CarTests : GameTest
{
    private static CarManager Cars => CarManager.Instance;

    private static int Garage => GarageManager.Instance.GrageBlueprints;

    /// <summary>
    /// The Peanut (car 1) keeps up to 45 blueprints, the Hornet (car 4) up to 60. The Hornet's surplus first goes to the Kettle (car 7).
    /// </summary>
    [Theory]
    [InlineData(1, 45, 45, 0, 0, 0)]
    [InlineData(1, 50, 45, -1, 0, 5)]
    [InlineData(4, 65, 60, 7, 5, 0)]
    [InlineData(4, 1500, 60, 7, 64, 1376)]
    [InlineData(0, 3, 0, -1, 0, 3)]
    [InlineData(4, 0, 0, 0, 0, 0)]
    public void ABlueprintStaysWithItsCarGoesToASpecialOneOrToTheGarage(int car, int added, int stay, int result, int inKettle, int inGarage)
    {
        TakeOwnRows();
        // The result names where the surplus went first: -1 is the garage, and 0 means that
        // nothing was left over. Of 1500 Hornet blueprints 60 stay, 64 fill the Kettle (20 + 8 +
        // 14 + 22) and 1376 reach the garage, yet the result is still 7.
        Assert.Equal(result, Cars.AddBlueprints(car, added));
        Assert.Equal((stay, inKettle, inGarage), (Cars.GetBlueprints(car), Cars.GetBlueprints(7), Garage));
    }

    [Fact]
    public void ABlueprintThatTheSpecialCarDoesNotNeedEitherIsReportedAsTheGarages()
    {
        TakeOwnRows();
        // Both cars are filled exactly, with 60 and 64, so the next blueprint has only the garage
        // left.
        Cars.AddBlueprints(4, 60);
        Cars.AddBlueprints(7, 64);
        Assert.Equal((CarManager.ToGarage, 1), (Cars.AddBlueprints(4, 1), Garage));
    }

    [Fact]
    public void ACarIsUnlockedAndRaisedStepByStepUntilItIsComplete()
    {
        TakeOwnRows();
        Assert.False(Cars.SetCurrentCar(4));
        Cars.AddBlueprints(4, 16 + 8 + 14);
        Assert.True(Cars.CanUnlockCar(4));
        // A star cannot be unlocked before its car, however many blueprints there are.
        Assert.False(Cars.CanUnlockStar(4));
        Cars.UnlockCar(4);
        // Unlocking spends 16 of the 38. From then on the maximum is the cost of the next star
        // alone, here 8.
        Assert.Equal((true, 22, 8), (Cars.IsCarUnlock(4), Cars.GetBlueprints(4), CarContainer.Instance.GetMaxBlueprints(4)));
        // Only two of these four calls can be paid, with 8 and 14. The others must change nothing,
        // which leaves the third star lacking all of its 22.
        for (int i = 0; i < 4; i++)
            Cars.UnlockNextStar(4);
        Assert.Equal((2, 0, 22), (Cars.StarsUnlocked(4), Cars.GetBlueprints(4), Cars.MissingBlueprints(4)));
        Cars.AddBlueprints(4, 22);
        for (int i = 0; i < 2; i++)
            Cars.UnlockNextStar(4);
        Assert.Equal((3, 0), (Cars.StarsUnlocked(4), CarContainer.Instance.GetMaxBlueprints(4)));
        // The Hornet has all its stars now, so its new blueprints go to the garage, not to the Kettle.
        Assert.Equal((-1, 0, 5), (Cars.AddBlueprints(4, 5), Cars.GetBlueprints(7), Garage));
    }

    [Fact]
    public void TheCarThatDrivesGivesItsFirstBonusOfAKindAndTheGarageRaisesIt()
    {
        TakeOwnRows();
        // The value without a bonus depends on the kind: 1 for a factor, 0 for a share that is
        // added.
        Assert.Equal((1f, 0f), (Cars.GetBonus(CarBonusType.BonusCollectCurrency), Cars.GetBonus(CarBonusType.bonusCash)));
        Cars.AddBlueprints(4, 60);
        Cars.UnlockCar(4);
        Assert.True(Cars.SetCurrentCar(4));
        Assert.Equal((2.2f, 0f), (Cars.GetBonus(CarBonusType.Performance), Cars.GetBonus(CarBonusType.skillCooldown)));
        Cars.UnlockNextStar(4);
        GarageManager.Instance.AddBlueprints(GarageLevelsContainer.Instance.GetRequiredBlueprints(2));
        Assert.Equal(3, GarageManager.Instance.GetLevel());
        // Garage level 3 multiplies the car's own 2.2 by 1.2, but leaves the 0.1 that comes from
        // the star as it is.
        Assert.Equal(2.2f * 1.2f, Cars.GetBonus(CarBonusType.Performance), 5);
        Assert.Equal(0.1f, Cars.GetBonus(CarBonusType.skillCooldown));
    }

    [Theory]
    [InlineData(0, 1, 0, 10)]
    [InlineData(29, 2, 19, 20)]
    [InlineData(30, 3, 0, 30)]
    [InlineData(99999, 4, 0, 0)]
    public void TheGarageGrowsByItsTable(int blueprints, int level, int has, int needs)
    {
        using var folder = new TempFolder();
        DataFolder.Open(folder.Path);
        // A row holds the cost of the step to its level, so level 3 takes 10 + 20 = 30 in all.
        // With 29, 10 are spent and 19 of the next 20 are there. At the last level the progress is
        // 0 of 0.
        Tables.Download("garage_level", "level\tnote\tblueprints\n1\t-\t0\n2\t-\t10\n3\t-\t20\n4\t-\t30");
        GarageManager.Instance.AddBlueprints(blueprints);
        Assert.Equal((level, (has, needs)), (GarageManager.Instance.GetLevel(), GarageManager.Instance.GetProgress()));
    }

    /// <summary>Random blueprints are never for the first car. If a tier is given, they are only for cars of that tier.</summary>
    [Fact]
    public void DrawsFollowTheChances()
    {
        Rng.Seed(5);
        CarContainer table = CarContainer.Instance;
        int[] any = [.. Enumerable.Range(0, 300).Select(static _ => CarBlueprintsController.Instance.RandomBlueprintReward())];
        Assert.DoesNotContain(0, any);
        Assert.True(any.Distinct().Count() > 12);
        // Two cars get a large stock first, and the draws must still keep to the tier that was
        // asked for.
        Cars.AddBlueprints(12, 500);
        Cars.AddBlueprints(14, 500);
        Assert.All(Enumerable.Range(0, 50), _ => Assert.Equal(3, table.GetCarTier(CarBlueprintsController.Instance.RandomBlueprintReward(3))));
    }

    [Fact]
    public void TheTableOfCarsIsConsistent()
    {
        CarData[] cars = [.. CarContainer.Instance.GetCars().Select(static car => car!)];
        Assert.Equal(CarShapes.Of("player").Select(static shape => shape.Name), cars.Select(static car => car.name));
        // The chances are floats whose sum is inexact, so four decimals have to do.
        Assert.Equal(1f, cars.Sum(static car => car.shopChance), 4);
        for (int tier = 1; tier <= 4; tier++)
            Assert.Equal(1f, cars.Sum(car => CarContainer.Instance.GetTierChance(car.id, tier)), 4);
        Assert.Contains(cars, static car => car is { carTier: 4, duplicatedBluprintsRequired: 0 });
        Assert.True(cars[1].blueprintAmount > 0);
        Assert.All(cars, static car => Assert.Equal(4, Enumerable.Range(1, 4).Count(skin => SkinsManager.GetSkinPrice(car.id, skin) > 0)));
        foreach (BlueprintSpecialPack pack in BlueprintSpecialPackContainer.Packs)
        {
            Assert.Equal(1f, pack.bpTierChances.Sum(), 4);
            Assert.InRange(pack.activeTime.TotalHours, 1.0, 23.9);
            Assert.False(CarContainer.Instance.IsSpecialCar(pack.guaranteeBpId));
        }
    }

    [Fact]
    public void ACarsOwnPackIsOfferedOnceForEachStepThatLacksFewBlueprints()
    {
        TakeOwnRows();
        BlueprintSpecialPack pack = BlueprintSpecialPackContainer.Packs.Single(static pack => pack.guaranteeBpId == 4);
        (pack.hardCost, pack.guaranteeBpAmount, pack.missingBlueprintsCondition, pack.activeTime) = (350, 6, 5, TimeSpan.FromHours(12));
        // The car costs 16 and the pack waits until at most 5 are missing: 10 blueprints leave 6
        // to go, 11 leave 5.
        Cars.AddBlueprints(4, 10);
        Assert.False(pack.active);
        Cars.AddBlueprints(4, 1);
        Assert.True(pack.active);
        Clock.SetDate(Clock.UtcNow.AddHours(13));
        Assert.False(pack.active);
        // The offer ran out after its 12 hours. Another blueprint for the same step must not start
        // it again.
        Cars.AddBlueprints(4, 1);
        Assert.False(pack.active);
        PlayerAmountController.Instance.PremiumAmount = 350;
        pack.SpecialPackActivated();
        Assert.True(pack.Buy());
        Assert.Equal(0.0, (double)PlayerAmountController.Instance.PremiumAmount);
        // The car had 12 blueprints and the pack guarantees 6 more.
        Assert.True(Cars.GetBlueprints(4) >= 18);
        Assert.False(pack.active || pack.Buy());
    }

    /// <summary>27 December 2026 is a Sunday.</summary>
    [Fact]
    public void OnSundaysFromNoonTheBestCarsTakeTurns()
    {
        BlueprintSpecialPack[] best = [.. BlueprintSpecialPackContainer.Packs.Where(static pack => CarContainer.Instance.GetCarTier(pack.guaranteeBpId) == 4)];
        foreach (BlueprintSpecialPack pack in best)
            pack.activeTime = TimeSpan.FromHours(12);
        Assert.Equal("", Sunday(27, 11, 59));
        Assert.Equal(Turn(0), Sunday(27, 12, 0));
        // The check that returned true also started the offer with its full 12 hours, so the same
        // check an hour later finds nothing new to start.
        Assert.Equal(TimeSpan.FromHours(12).Ticks, best[0].timeLeft);
        Assert.Equal("", Sunday(27, 13, 0));
        Assert.Equal("", Sunday(28, 13, 0));
        // Days count on from 1 December, so 34, 41 and 48 are the Sundays 3, 10 and 17 January.
        Assert.Equal(Turn(1), Sunday(34, 23, 0));
        Assert.Equal(Turn(2), Sunday(41, 14, 0));
        // The car that would be next is complete, so it is left out.
        PlayerPrefsController.SetInt("starsUnlocked_" + Turn(3), CarManager.MostStars);
        Assert.Equal(Turn(4), Sunday(48, 14, 0));

        string Turn(int week) => best[week % best.Length].guaranteeBpId.ToString();

        static string Sunday(int day, int hour, int minute)
        {
            Clock.SetDate(new DateTime(2026, 12, 1).AddDays(day - 1).AddHours(hour).AddMinutes(minute));
            // The ids are joined into one text, so two packs that start together fail the
            // comparison as well.
            return string.Join(' ', BlueprintSpecialPackContainer.Packs.Where(static pack => pack.CheckDayCondition()).Select(static pack => pack.guaranteeBpId));
        }
    }

    /// <summary>Sets fixed numbers for the tests, so that the table can change.</summary>
    private static void TakeOwnRows()
    {
        foreach ((int id, int blueprints, int[] stars) in new[] { (1, 20, new[] { 5, 8, 12 }), (4, 16, [8, 14, 22]), (7, 20, [8, 14, 22]) })
        {
            CarData car = CarContainer.Instance.GetCar(id)!;
            car.blueprintAmount = blueprints;
            // Zip gives each star its new cost and keeps its kind and value. It stops at the
            // shorter list, so a car needs three stars in the table to receive all three costs.
            car.starBonus = [.. car.starBonus.Zip(stars, static (star, needs) => star with { BlueprintAmount = needs })];
        }
        CarData hornet = CarContainer.Instance.GetCar(4)!;
        hornet.bonus[0] = new CarData.BonusData(CarBonusType.Performance, 2.2f);
        hornet.starBonus[0] = new CarData.StarBonusData(CarBonusType.skillCooldown, 0.1f, 8);
    }
}
