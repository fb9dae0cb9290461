/*
 * Checks buying upgrades for the car's parts: discounts, levels, the cap, the "max" offer and the
 * milestones. UpgradeOffer decides what a purchase contains, UpgradePrice what it costs, and the
 * two managers keep the levels and milestones. Expected prices and powers come from Economy, so
 * the tests follow changes to its numbers. Several tests load again after a change to compare the
 * saved state with the one in memory. The enum tests make sure that each kind has texts and an
 * icon of its own.
 */
using System;
using System.Collections.Generic;
using Balance;
using Quorvi.Localization;
using Xunit;
using static BasicUpgradeType;

namespace Game.Tests;

public class UpgradeTests : GameTest
{
    /// <summary>
    /// Levels and milestones live in static managers, so both are initialised before each test
    /// case.
    /// </summary>
    public UpgradeTests()
    {
        BasicUpgradeParametersManager.Init();
        BasicUpgradeSkillsManager.Init();
    }

    /// <summary>The price of the first part's first level, and the power that each of its levels gives.</summary>
    private static (double Price, double Power) First { get; } = (new Economy().LevelPrice(part: 0, level: 1), new Economy().LevelPower(part: 0));

    /// <summary>
    /// Lets the tests calculate with the player's money as a plain double.
    /// </summary>
    private static double Soft
    {
        get => PlayerAmountController.Instance.SoftAmount.GetValue();
        set => PlayerAmountController.Instance.SoftAmount = value;
    }

    /// <summary>
    /// Crew and card are added first, then the factors are multiplied: 1000 * (1 - 0.15) * 0.9 *
    /// 0.8 = 612. When crew and card pass 1 together, or the set does alone, the price is 0.
    /// </summary>
    [Theory]
    [InlineData(0f, 0f, 0f, 0f, 1000)]
    [InlineData(0.05f, 0.1f, 0.1f, 0.2f, 612)]
    [InlineData(0.6f, 0.7f, 0f, 0f, 0)]
    [InlineData(0.6f, 0.7f, 1.5f, 1.5f, 0)]
    [InlineData(0f, 0f, 0f, 1.5f, 0)]
    public void DiscountsAreMultipliedAndThePriceIsNeverNegative(float crew, float card, float collectible, float set, double expected) =>
        Assert.Equal(expected, UpgradePrice.Reduced(1000, crew, card, collectible, set).GetValue(), 6);

    /// <summary>
    /// Money is not rounded up to reach a price: 99.999 doesn't pay for 100.00, although two
    /// decimals would round it to that.
    /// </summary>
    [Theory]
    [InlineData(100.004, 100.009, true)]
    [InlineData(100.00, 99.999, false)]
    public void PricesAreComparedAsTheyAreShown(double price, double soft, bool affordable) =>
        Assert.Equal(affordable, UpgradePrice.Affordable(price, soft));

    [Fact]
    public void ASavedLevelBelowZeroIsZero()
    {
        PlayerPrefsController.SetInt("EngineLoadCurrentUpgradeLv", -3);
        // The constructor has already initialised the manager, so it must run again to read the
        // level saved just above.
        BasicUpgradeParametersManager.Init();
        Assert.Equal(0, BasicUpgradeParametersManager.GetTotalGearScoreFromUpgrades().GetValue());
        Assert.Equal(0, BasicUpgradeParametersManager.GetUpgradeLv(BasicUpgradeType.Engine));
    }

    [Fact]
    public void LevelsArePaidForSavedAndLostWithAnAscend()
    {
        // Four times the first price pays for one level and leaves three. That is too little for
        // ten more levels or for the engine's first, and a refused offer takes nothing, not even
        // for the levels that the money would cover.
        Soft = 4 * First.Price;
        Assert.True(UpgradeOffer.Buy(UpgradeOffer.Levels(SteeringWheel, 1)));
        Assert.Equal(3 * First.Price, Soft);
        Assert.False(UpgradeOffer.Buy(UpgradeOffer.Levels(SteeringWheel, 10)));
        Assert.False(UpgradeOffer.Buy(UpgradeOffer.Levels(BasicUpgradeType.Engine, 1)));
        Assert.Equal(3 * First.Price, Soft);

        // Loading replaces the levels in memory with the saved ones, which shows that the purchase
        // was saved at once.
        BasicUpgradeParametersDataController.Load();
        Assert.Equal(1, BasicUpgradeParametersManager.GetUpgradeLv(SteeringWheel));
        Assert.Equal(1, BasicUpgradeParametersDataController.GetAllLevelsSum());

        BasicUpgradeParametersManager.ResetBasicUpgradeParameters();
        // The reset counts in memory immediately. Loading afterwards shows that the saved levels
        // are gone as well.
        Assert.Equal(0, BasicUpgradeParametersManager.GetTotalGearScoreFromUpgrades().GetValue());
        BasicUpgradeParametersDataController.Load();
        Assert.Equal(0, BasicUpgradeParametersDataController.GetAllLevelsSum());
    }

    [Fact]
    public void LevelsEndAtTheCapWhereTheyCostNothing()
    {
        int cap = BasicUpgradeParametersDataController.GetMaxUpgrades();
        BasicUpgradeParametersManager.SetUpgradeLv(Brakes, cap);

        // An offer of 100 more levels is cut to the cap. It then equals the current level, so the
        // price is 0.
        var offer = UpgradeOffer.Levels(Brakes, 100);
        Assert.Equal(cap, offer.lv);
        Assert.Equal(0, UpgradePrice.Of(BasicUpgradeParametersDataController.GetBasicUpgradeParameter(Brakes), offer).GetValue());
        Assert.True(BasicUpgradeParametersManager.GetBasicUpgradeParameterByLv(Brakes, 0).valid);
    }

    [Fact]
    public void MaxIsExactlyWhatTheMoneyPaysFor()
    {
        BasicUpgradeParametersManager.SetUpgradeLv(SteeringWheel, 3);
        var current = BasicUpgradeParametersDataController.GetBasicUpgradeParameter(SteeringWheel);
        // The offer never falls below one level, even without money, so there is a price to show.
        Assert.Equal(1, UpgradeOffer.MaxLevel(current, 0));

        foreach (int count in new[] { 1, 2, 9, 37, 250, 499, 500, 996 })
        {
            // The price of all levels from 4 to 3 + count. Exactly that much gives count, and one
            // percent less gives one level fewer: 37 becomes 36, while 1 stays 1.
            var price = UpgradePrice.Of(current, BasicUpgradeParametersManager.GetBasicUpgradeParameterByLv(SteeringWheel, 3 + count));
            Assert.Equal(count, UpgradeOffer.MaxLevel(current, price));
            Assert.Equal(System.Math.Max(count - 1, 1), UpgradeOffer.MaxLevel(current, price * 0.99));
        }
        // Even with practically endless money the count ends, here at 2001.
        Assert.Equal(2001, UpgradeOffer.MaxLevel(current, 1e200));
    }

    [Fact]
    public void MilestonesThatWerePassedInOnePurchaseAreDueOneAfterAnother()
    {
        Soft = 1e6;
        // The level is set directly, which passes three milestones without buying any.
        BasicUpgradeParametersManager.SetUpgradeLv(SteeringWheel, 60);

        for (int milestone = 1; milestone <= 3; milestone++)
        {
            Assert.True(UpgradeOffer.IsMilestoneDue(SteeringWheel));
            // Read before the purchase, because GetCost refers to the next milestone afterwards.
            double left = Soft - BasicUpgradeSkillsManager.GetCost((int)SteeringWheel).GetValue();
            // While a milestone is due, the same offer buys it instead of a level. The money falls
            // by the milestone's cost.
            Assert.True(UpgradeOffer.Buy(UpgradeOffer.Levels(SteeringWheel, 1)));
            Assert.Equal(left, Soft, 2);
            Assert.Equal(milestone, BasicUpgradeSkillsManager.GetLevel((int)SteeringWheel));
        }
        Assert.False(UpgradeOffer.IsMilestoneDue(SteeringWheel));

        // Each milestone doubles the power, so three add 1 + 2 + 4 times the original power.
        Assert.Equal(7f, BasicUpgradeSkillsManager.GetAllBonus(BasicUpgradeSkillBonusType.Performance, (int)SteeringWheel));
        // The 60 levels are unchanged, and the bonus of 7 on top of the basic 1 gives the factor
        // 8.
        Assert.Equal(60 * First.Power * 8, BasicUpgradeParametersManager.GetTotalGearScoreFromUpgrades().GetValue(), 6);
    }

    /// <summary>The kinds and their texts are numbered in different orders, so it is easy to show the wrong text.</summary>
    [Fact]
    public void EveryKindOfMilestoneHasTextsAndItsOwnIcon()
    {
        // Add returns false for an icon that is already in the set, so two kinds with the same
        // icon fail.
        var icons = new HashSet<string>();
        foreach (BasicUpgradeSkillBonusType kind in Enum.GetValues<BasicUpgradeSkillBonusType>())
        {
            if (kind == BasicUpgradeSkillBonusType.None)
                continue;
            // The lookup must return the entry of the kind that was asked for, which fails if the
            // entries and the enum get out of step.
            Assert.Equal(kind, MilestoneKind.Of(kind).Type);
            Assert.True(icons.Add(MilestoneKind.Of(kind).Icon));
            Assert.True(LocalizationManager.HasText(UpgradeTexts.MilestoneId(kind)));
            Assert.True(LocalizationManager.HasText(UpgradeTexts.PopupMilestoneId(kind)));
        }
    }

    [Fact]
    public void EveryPartHasANameAndItsOwnIcon()
    {
        var icons = new HashSet<string>();
        foreach (BasicUpgradeType part in Enum.GetValues<BasicUpgradeType>())
        {
            // No value is skipped here, so a new part needs an entry, an icon and a title.
            Assert.Equal(part, PartKind.Of(part).Type);
            Assert.True(icons.Add(PartKind.Of(part).Icon));
            Assert.True(LocalizationManager.HasText(UpgradeTexts.TitleId(part)));
        }
    }

    [Fact]
    public void PastTheLastMilestoneThereIsNothingToBuy()
    {
        int part = (int)Gears;
        Soft = 1e100;
        // At the highest level with plenty of money, neither can be the reason for a refusal. The
        // one after the loop means that the list is used up.
        BasicUpgradeParametersManager.SetUpgradeLv(Gears, BasicUpgradeParametersDataController.GetMaxUpgrades());
        int all = BasicUpgradeSkillsContainer.Instance.GetSkill(part).skills.Count;
        for (int i = 0; i < all; i++)
            Assert.True(BasicUpgradeSkillsManager.BuyBasicUpgradeSkill(part));

        Assert.False(BasicUpgradeSkillsManager.BuyBasicUpgradeSkill(part));
        Assert.Equal(all, BasicUpgradeSkillsManager.GetLevel(part));
        Assert.Equal(0, BasicUpgradeSkillsManager.GetReqLevel(part));
        Assert.Equal(BasicUpgradeSkillBonusType.None, BasicUpgradeSkillsManager.GetBonusTypeForNextLevel(part));

        // The milestones are loaded again after the reset, so one that was still saved would bring
        // its bonus back.
        BasicUpgradeSkillsManager.AscendReset();
        BasicUpgradeSkillsManager.LoadOwnedSkills();
        Assert.Equal(0f, BasicUpgradeSkillsManager.GetAllBonus(BasicUpgradeSkillBonusType.CriticalNitroChance));
    }
}
