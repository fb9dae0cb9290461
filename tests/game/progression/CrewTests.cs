/*
 * Hires, trains, sells and reloads crew members without a race, and checks the tables that set
 * their prices and bonuses. AscendManager holds the crew, PlayerAmountController the points that
 * pay for it, and PlayerPrefsController what is saved. Calling AscendManager.Init again stands for
 * a new start of the game: what is true after it was really saved. BuyNewAscend picks a member and
 * returns its number, or 0 if nobody was hired, while AddAscend adds a chosen member directly.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Xunit;

namespace Game.Tests;

public class CrewTests : GameTest
{
    /// <summary>
    /// xUnit creates a new instance for each test, so the crew is loaded again before each of them.
    /// </summary>
    public CrewTests() => AscendManager.Init();

    /// <summary>
    /// The key is the number of members that the player already has, so Prices[0] is the price of
    /// the first one.
    /// </summary>
    private static IReadOnlyDictionary<int, AscendCostData> Prices => AscendParametersDataContainer.Instance.GetRows();

    /// <summary>
    /// Setting replaces the balance; it doesn't add to it.
    /// </summary>
    private static double Points
    {
        get => PlayerAmountController.Instance.AscendAmount.GetValue();
        set => PlayerAmountController.Instance.AscendAmount = value;
    }

    [Fact]
    public void TheFirstAscendHiresFourAndTheyStay()
    {
        // Exactly the price of four hires, so the fifth attempt below must fail and return 0.
        Points = Enumerable.Range(0, 4).Sum(static others => Prices[others].upgradeCost);
        int[] hired = [.. Enumerable.Range(0, 5).Select(_ => AscendManager.BuyNewAscend(force: false))];
        Assert.Equal((4, 0), (hired.Distinct().Count(id => id > 0), hired[4]));
        Assert.Equal(0, Points);
        Assert.Equal(hired[..4].Sum(static id => AscendManager.GetAscendUpgradeBonusSoft(id, 1)), AscendManager.GetSoftBonus(), 1e-5f);

        AscendManager.Init();
        Assert.Equal(hired[..4], AscendManager.GetAscends().Select(member => member.upgradeid));
        // A forced hire succeeds without any points and leaves the balance at 0.
        Assert.True(AscendManager.BuyNewAscend(force: true) > 0);
        Assert.Equal(0, Points);
    }

    [Fact]
    public void AMemberIsTrainedUpToItsTopAndPaidBackWhenItGoes()
    {
        AscendManager.AddAscend(AscendType.BossTime);
        // Adding a member twice must change nothing: the first training below still leads to level
        // 2, and one sale leaves nobody.
        AscendManager.AddAscend(AscendType.BossTime);
        Points = 1e9;
        int levels = 1;
        while (!AscendManager.IsMaxUpgradeAscend((int)AscendType.BossTime))
        {
            levels++;
            Assert.Equal(levels, AscendManager.UpgradeAscend((int)AscendType.BossTime).upgradelv);
        }
        Assert.Equal((60, 60), (levels, AscendManager.GetMaxLevel((int)AscendType.BossTime)));
        Assert.Equal(AscendUpgradeContainer.Instance.GetUpgradeBonusValue((int)AscendType.BossTime, 60), AscendManager.GetAscendBonus(AscendType.BossTime));

        // The player gets back all that was paid for the levels, and the price of a hire.
        Assert.Equal(1e9 - Points + Prices[0].upgradeCost, AscendManager.GetAscendAllCosts((int)AscendType.BossTime).GetValue());
        Assert.Equal(Prices[1].rerollPremiumCost, AscendManager.GetAscendSellPrice().GetValue());
        AscendManager.SellAscend((int)AscendType.BossTime);
        AscendManager.Init();
        // Checked after loading again, so the sale must also have removed the saved level and the
        // place in the order.
        Assert.Equal((0, 0f, ""), (AscendManager.GetOwnedAscendsCount(), AscendManager.GetAscendBonus(AscendType.BossTime), PlayerPrefsController.GetString("AscendOrder", "")));
    }

    /// <summary>Another computer may have a newer version of the game, whose table has more levels.</summary>
    [Fact]
    public void AMemberAboveTheTablesLastLevelKeepsItsBonuses()
    {
        const int Member = (int)AscendType.SoftForBoss;
        int last = AscendUpgradeContainer.Instance.GetUpgradesCount(Member);
        AscendManager.AddAscend(AscendType.SoftForBoss);
        // The last row itself, one level above it and one far above: all three must give the
        // bonuses of the last row.
        foreach (int level in (int[])[last, last + 1, last + 300])
        {
            AscendManager.SetAscendUpgradeLv(Member, level);
            float cash = AscendManager.GetAscendUpgradeBonusSoft(Member, last);
            Assert.Equal((true, cash, cash), (cash > 0f, AscendManager.GetAscendUpgradeBonusSoft(Member), AscendManager.GetSoftBonus()));
            Assert.Equal(AscendManager.GetAscendBonus(Member, last), AscendManager.GetAscendBonus(AscendType.SoftForBoss));
            // Training at the top does nothing. In particular, it doesn't pull a higher level down
            // to the table's last one.
            Assert.Equal((true, level), (AscendManager.IsMaxUpgradeAscend(Member), AscendManager.UpgradeAscend(Member).upgradelv));
        }
    }

    [Fact]
    public void HiringBringsEveryMemberExceptTheOneThatIsSoldInAnOffer()
    {
        Points = 1e9;
        // 22 of the 23 members can be hired. The one left over doesn't come by force either, but
        // AddAscend can still bring it.
        for (int i = 0; i < 22; i++)
            Assert.NotEqual(0, AscendManager.BuyNewAscend(force: false));
        Assert.False(AscendManager.HasAscendMember(AscendType.SlowerCritNitroLoss));
        Assert.Equal((0, false, 1100.0), (AscendManager.BuyNewAscend(force: true), AscendManager.CanBuyNewAscend(), AscendManager.GetAscendSellPrice().GetValue()));
        AscendManager.AddAscend(AscendType.SlowerCritNitroLoss);
        Assert.Equal(23, AscendManager.GetOwnedAscendsCount());
    }

    /// <summary>A set of cards makes each hire cheaper by 3 % a level, and ascends pay parts of points.</summary>
    [Fact]
    public void TheCountersShowEnoughForAPriceExactlyIfThePlayerCanPayIt()
    {
        for (int level = 0; level <= 10; level++)
        {
            BigNumber price = Prices[5].upgradeCost;
            // Level 10 takes off 30 %, so a price of 100 becomes 70.
            price -= price * (0.03f * level);
            for (int cents = -250; cents <= 250; cents += 5)
            {
                // Tries balances from 2.5 points below the price to 2.5 above, in steps of 0.05.
                // Rounding to cents removes the noise of the floating-point sum.
                Points = Math.Round(price.GetValue() + (cents / 100.0), 2);
                BigNumber shown = AscendManager.ShownPrice(price);
                Assert.True(double.IsInteger(shown.GetValue()) && Math.Abs(shown.GetValue() - price.GetValue()) < 1.0, $"{price} is shown as {shown}.");
                // Both comparisons must agree. With a price of 97, 96.95 points are shown as 96
                // and don't suffice, while 97 points are shown as 97 and do.
                Assert.True(PlayerAmountController.Instance.AscendAmount >= price == PlayerAmountController.Instance.AscendAmount.Whole() >= shown, $"{Points} for {price}, shown as {shown}");
            }
        }
        // The price when no row of the table is left.
        Assert.Equal(double.MaxValue, AscendManager.ShownPrice(double.MaxValue).GetValue());
    }

    [Fact]
    public void NoMemberIsLostIfTheSavedOrderIsDamaged()
    {
        foreach (int id in (int[])[3, 7, 12])
            PlayerPrefsController.SetInt("AscendUpgradeLv" + id, 2);
        // Contains a word, two numbers without a member, a duplicate, and 5, which has no saved
        // level.
        PlayerPrefsController.SetString("AscendOrder", "12;x;99;-3;12;5;");
        AscendManager.Init();
        // The saved levels decide who belongs to the crew, the order just who comes first. So 12
        // keeps its place, and 3 and 7, which the order lacks, follow by number.
        Assert.Equal([12, 3, 7], AscendManager.GetAscends().Select(member => member.upgradeid));
        Assert.Equal(3, AscendManager.GetOwnedAscendsCount());
    }

    [Fact]
    public void BonusesOfTheCrewStayWithinTheirLimits()
    {
        StartParametersManager.Init();
        // The top level of 60 plus the 20 levels that a card can add.
        const int Top = 80;
        // The bonus is subtracted from the loss. At zero or below, the nitro would no longer
        // drain; the next line keeps the same rule for the gears.
        Assert.True(StartParametersManager.GetCriticalNitroValueLossPerSecond() - AscendManager.GetAscendBonus((int)AscendType.SlowerCritNitroLoss, Top) > 0f);
        Assert.True(StartParametersManager.GetGearChangeDownPerSecond() - AscendManager.GetAscendBonus((int)AscendType.LongerGearDowngrade, Top) > 0f);
        // At least six cars, including the boss, must be left in a stage.
        Assert.True(AscendManager.GetAscendBonus((int)AscendType.LessStages, Top) is >= -14f and <= -1f, "ascend_upgrades_parameters.tsv: LessStages may take 14 cars off a stage, and no more.");
        Assert.InRange(AscendManager.GetAscendBonus((int)AscendType.LessUpgradeCost, Top), 0f, 0.5f);
        for (int id = 1; id <= AscendManager.AscendsMaxCount; id++)
        {
            // A card can raise a member 20 levels above GetMaxLevel.
            Assert.NotEqual(0f, AscendManager.GetAscendBonus(id, AscendManager.GetMaxLevel(id) + 20));
            // Starts at 2, because level 1 comes with the hire and isn't trained.
            for (int level = 2; level <= AscendManager.GetMaxLevel(id); level++)
                Assert.True(AscendUpgradeContainer.Instance.GetUpgradeCost(id, level) >= 10);
        }
    }

    [Theory]
    [InlineData(4, 0, 0)]
    [InlineData(50, 1, 0)]
    [InlineData(57, 1, 1)]
    [InlineData(99, 1, 9)]
    [InlineData(100, 2, 0)]
    public void AnAscendPaysForLeaguesDivisionsAndStages(int stages, int leagues, int divisions)
    {
        StartParametersContainer pays = StartParametersContainer.GetInstance();
        // In these cases each 50 stages make a league and each 5 of the rest a division: 57 gives
        // 1 and 1, 99 gives 1 and 9. The sum of both multipliers is then paid for every stage, not
        // once.
        double each = (leagues * pays.GrandPrixAscendMultiplierData()) + (divisions * pays.TournamentAscendMultiplierData());
        Assert.Equal(each * stages, AscendManager.CalculateAscendRewardByStages(stages).GetValue(), 3);
    }
}
