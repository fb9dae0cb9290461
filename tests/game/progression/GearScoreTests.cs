/*
 * Checks how the player's gear score is put together: the limit set by the opponent, the car and
 * guild factor, and the sources that must show in the total at once. The first two tests call pure
 * calculations with fixed numbers. The others change shared managers and then read the total again
 * through PlayerGearScoreController.
 */
using Balance;
using Xunit;

namespace Game.Tests;

public class GearScoreTests : GameTest
{
    /// <summary>
    /// xUnit builds a new instance for each test case, so both upgrade managers are initialised
    /// before each one.
    /// </summary>
    public GearScoreTests()
    {
        BasicUpgradeParametersManager.Init();
        BasicUpgradeSkillsManager.Init();
    }

    /// <summary>
    /// The limit is opponent * (1 + reduction): 150 against 100 with 0.2 gives 120, while 110 is
    /// below that limit and stays.
    /// </summary>
    [Theory]
    [InlineData(150, 100, 0.2f, 120)]
    [InlineData(110, 100, 0.2f, 110)]
    [InlineData(100, 100, 0.2f, 100)]
    [InlineData(150, 100, 0f, 100)]
    [InlineData(40, 100, 0f, 40)]
    public void AnOpponentIsNeverPassedFasterThanCardsAllow(double total, double opponent, float reduction, double expected) =>
        Assert.Equal(expected, PlayerGearScoreController.Clamp(total, opponent, reduction).GetValue(), 6);

    /// <summary>
    /// A car factor of 0 counts as 1, and the guild's share is added, not multiplied: 1.5 and 0.1
    /// give 1.6.
    /// </summary>
    [Theory]
    [InlineData(0f, 0f, 1f)]
    [InlineData(1.5f, 0f, 1.5f)]
    [InlineData(1.5f, 0.1f, 1.6f)]
    [InlineData(0f, 0.1f, 1.1f)]
    public void AGuildNeverWeakensItsMembers(float car, float guild, float expected) =>
        Assert.Equal(expected, PlayerGearScoreController.CarAndGuild(car, guild), 5);

    [Fact]
    public void ANewPlayerHasOneAndABoughtPartCountsAtOnce()
    {
        // The bonus is written straight into the list, so the score has to be marked dirty by hand
        // before it is read.
        CarContainer.Instance.GetBonus(0)[0] = new CarData.BonusData(CarBonusType.Performance, 1f);
        PlayerGearScoreController.SetGearScoreDirty();
        Assert.Equal(1, PlayerGearScoreController.GetTotalGearScore().GetValue());

        double told = 0;
        PlayerGearScoreController.OnTotalGearScoreChanged += total => told = total.GetValue();
        // The money is exactly the price of one level, so the purchase can succeed once.
        PlayerAmountController.Instance.SoftAmount = new Economy().LevelPrice(part: 0, level: 1);
        UpgradeOffer.Buy(UpgradeOffer.Levels(BasicUpgradeType.SteeringWheel, 1));

        double stronger = 1 + new Economy().LevelPower(part: 0);
        Assert.Equal(stronger, PlayerGearScoreController.GetTotalGearScore().GetValue(), 6);
        Assert.Equal(stronger, told, 6);
    }

    [Fact]
    public void AHigherGarageLevelAndAnEventsBonusCountAtOnce()
    {
        CarContainer.Instance.GetBonus(0)[0] = new CarData.BonusData(CarBonusType.Performance, 1f);
        double before = PlayerGearScoreController.GetTotalGearScore().GetValue();
        // No call marks the score dirty here: the blueprints that lift the garage to level 2 must
        // do that themselves.
        GarageManager.Instance.AddBlueprints(GarageLevelsContainer.Instance.GetRequiredBlueprints(1));
        Assert.Equal(2, GarageManager.Instance.GetLevel());
        double higher = PlayerGearScoreController.GetTotalGearScore().GetValue();
        Assert.True(higher > before);
        BonusController.Instance.AddPerformanceBonus(50);
        Assert.True(PlayerGearScoreController.GetTotalGearScore().GetValue() > higher);
    }

    [Fact]
    public void TheHighestScoreOnlyRises()
    {
        // The setter ignores a lower value, so 1000 leaves 2000 in place. Setting the current
        // score to 2500 raises the maximum too.
        PlayerGearScoreController.GearScoreAmountMax = 2000;
        PlayerGearScoreController.GearScoreAmountMax = 1000;
        Assert.Equal(2000, PlayerGearScoreController.GearScoreAmountMax.GetValue());

        PlayerGearScoreController.GearScoreAmount = 2500;
        Assert.Equal(2500, PlayerGearScoreController.GearScoreAmountMax.GetValue());
        Assert.Equal(2500, PlayerGearScoreController.GearScoreAmount.GetValue());
    }
}
