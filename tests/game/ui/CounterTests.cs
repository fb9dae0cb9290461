using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>The numbers that run to their new value show the truth soon after it has changed.</summary>
public sealed class CounterTests : RaceTest
{
    /// <summary>Each car that pays begins the counter's run anew, and late in the game there are several in a second.</summary>
    [Theory]
    [InlineData(0.5, 6)]
    [InlineData(0.01, 6)]
    [InlineData(0.01, 30)]
    [InlineData(0.01, 1)]
    public void AfterAPurchaseTheCashIsRightAlthoughMoreComesIn(double left, int framesBetweenPayments)
    {
        OpenRace();
        SetStrength(1e-6);
        PlayerAmountController wallet = PlayerAmountController.Instance;
        wallet.SoftAmount = 4e12;
        MenuPanel.instance.Show(MenuPanelEnum.BasicUpgrades, force: true, cameraChange: false);
        AmountChip counter = BasicUpgradeItemsController.instance.amounts.softMoney;
        Assert.Equal("4T", counter.Text);
        UpgradePrice.Pay(wallet.SoftAmount * (1.0 - left));
        for (int frame = 0; frame < 90; frame++)
        {
            if (frame % framesBetweenPayments == 0)
            {
                wallet.forceUpdate = true;
                wallet.SoftAmount += 1;
            }
            Headless.Frames(1);
        }
        // After a second and a half, the first three digits are right, and all of them soon after.
        BigNumber shown = counter.Object.Need<BigNumberAnimator>().currentValue;
        Assert.Equal(1.0, (shown / wallet.SoftAmount).GetValue(), 0.001);
        Headless.Run(1.1);
        Assert.Equal(wallet.SoftAmount.GetAmount(), counter.Text);
    }

    [Fact]
    public void WhenTheMenuClosesTheCarShowsItsNewStrengthAtOnce()
    {
        OpenRace();
        SetStrength(1e-6);
        Headless.Run(2);
        Label strength = PlayerCarController.instance.gearscoreText!.Place.Object.GetInChildren<Label>()!;
        MenuPanel.instance.Show(MenuPanelEnum.BasicUpgrades, force: false, cameraChange: true);
        Headless.Run(1);
        SetStrength(5000);
        Headless.Run(2);
        MenuPanel.instance.Close();
        Headless.Frames(1);
        Assert.True(strength.Object.ActiveInTree);
        Assert.EndsWith("PR " + PlayerGearScoreController.GetTotalGearScore().GetAmount(), strength.Text, System.StringComparison.Ordinal);
    }
}
