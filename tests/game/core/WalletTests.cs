/*
 * Exercises the wallet singleton PlayerAmountController: start balances, saving, change events,
 * promised diamonds, running maxima and recent spending. Tests set balances through its properties
 * and compare them with getters, event counts or saved text. Headless moves the game time on which
 * the soft reports and the spending window depend. Amounts bundles the balances in the order soft,
 * premium, ascend, collect, guild, so one comparison covers them together.
 */
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

public class WalletTests : GameTest
{
    private static PlayerAmountController Wallet => PlayerAmountController.Instance;

    [Fact]
    public void AFreshPlayerHasTheStartAmounts()
    {
        StartParametersContainer table = StartParametersContainer.GetInstance();
        (double soft, double premium) = (table.GetStartSoftCurrencyData().GetValue(), table.GetStartPremiumCurrencyData().GetValue());
        (double ascend, double collect) = (table.GetStartAscendCurrencyData().GetValue(), table.GetStartCollectCurrencyData().GetValue());
        // With an empty table the comparison below could pass on zeros alone, so at least one
        // start amount has to be positive.
        Assert.True(premium > 0);
        Assert.Equal((soft, premium, ascend, collect, 0), Amounts());
        // The next read already gives 12, so a saved text takes precedence over the start amount
        // without any reload call.
        PlayerPrefsController.SetString("PremiumeNotationAmount", "1.2E+1");
        Assert.Equal((soft, 12, ascend, collect, 0), Amounts());
    }

    /// <summary>Amounts are saved with seven digits, so a start amount is rounded to seven digits from the beginning.</summary>
    [Fact]
    public void AStartAmountIsTheSameOnceItWasSaved()
    {
        using var folder = new TempFolder();
        DataFolder.Open(folder.Path);
        // Eight digits are one too many: 12345678 becomes 1.234568E+7, which is 12345680.
        Tables.Download("starting_parameters", "id\tmeaning\tvalue\n0\t-\t12345678\n1\t-\t12345678\n2\t-\t12345678\n3\t-\t12345678");
        Assert.Equal((12345680, 12345680, 12345680, 12345680, 0), Amounts());
    }

    [Fact]
    public void SoftChangesAreReportedAtMostTwiceASecondUnlessForced()
    {
        int told = 0;
        Wallet.SoftAction += () => told++;
        // This routine delivers the soft reports that are held back. The setter alone doesn't
        // raise the event, as the count of 0 below shows.
        StaticCoroutineAnchor.StartCoro(Wallet.UpdateSoftC());

        Wallet.SoftAmount = 1;
        Assert.Equal(0, told);
        Headless.Run(0.6);
        Assert.Equal(1, told);
        Headless.Run(0.3);
        // The previous report came within the last half second or so, so this change has to wait.
        Wallet.SoftAmount = 2;
        Assert.Equal(1, told);
        // The flag makes the next change report at once and is then cleared. That report also
        // covers the waiting change to 2, so two more seconds bring nothing new.
        Wallet.forceUpdate = true;
        Wallet.SoftAmount = 3;
        Assert.Equal(2, told);
        Assert.False(Wallet.forceUpdate);
        Headless.Run(2);
        Assert.Equal(2, told);

        // At 60 frames a second, 300 changes take five seconds. Two reports a second make 10, or
        // 11 depending on where the interval starts.
        for (int i = 0; i < 300; i++)
        {
            Wallet.SoftAmount += 1;
            Headless.Frames(1);
        }
        Headless.Run(1);
        Assert.InRange(told - 2, 10, 11);
    }

    /// <summary>Promised diamonds can't be spent elsewhere, but the saved game keeps them until the purchase is paid.</summary>
    [Fact]
    public void PromisedDiamondsStayThePlayersUntilTheyArePaid()
    {
        Wallet.PremiumAmount = 100;
        Wallet.Promise(30);
        Wallet.Promise(50);
        // Of 100 diamonds 80 are promised, so 20 are free and 5 remain after this. The saved game
        // holds 85, which is the 5 plus the promised 80.
        Wallet.PremiumAmount -= 15;
        Assert.Equal(5, Wallet.PremiumAmount);
        Assert.Equal(85, new BigNumber(PlayerPrefsController.GetString("PremiumeNotationAmount", "")).GetValue());
        // A paid promise leaves the free amount alone, because it was already held back. An unpaid
        // one returns its 50, giving 55.
        Wallet.Settle(30, isPaid: true);
        Assert.Equal(5, Wallet.PremiumAmount);
        Wallet.Settle(50, isPaid: false);
        Assert.Equal(55, Wallet.PremiumAmount);
    }

    [Fact]
    public void TheHighestSoftAmountStays()
    {
        // The stored maximum starts above the balance, so setting 100 must not lower it.
        PlayerPrefsController.SetString("SoftMax", "120");
        Wallet.SoftAmount = 100;
        Assert.Equal(120, Wallet.SoftAmountMax.GetValue());
        Wallet.SoftAmount = 150;
        Wallet.SoftAmount = 90;
        Assert.Equal(150, Wallet.SoftAmountMax.GetValue());
        Assert.Equal("1.500000E+002", PlayerPrefsController.GetString("SoftMax", ""));
    }

    [Fact]
    public void SpendingIsCountedForTwentyMinutes()
    {
        Wallet.PremiumAmount = 60;
        Assert.Equal(0, Wallet.GetLastMinutesPremiumCount().GetValue());
        // This spends 40 and the next drop, 600 seconds later, spends 5, together -45. At 1201
        // seconds the 40 has left the 1200-second window, and at 1801 the 5 has too.
        Wallet.PremiumAmount = 20;
        Headless.Frames(1, seconds: 600);
        Wallet.PremiumAmount = 15;
        Wallet.CollectAmount = 9;
        Wallet.CollectAmount = 2;
        Assert.Equal(-45, Wallet.GetLastMinutesPremiumCount().GetValue());
        Assert.Equal(-7, Wallet.GetLastMinutesCollectCount().GetValue());
        Headless.Frames(1, seconds: 601);
        Assert.Equal(-5, Wallet.GetLastMinutesPremiumCount().GetValue());
        Headless.Frames(1, seconds: 600);
        Assert.Equal(0, Wallet.GetLastMinutesPremiumCount().GetValue());
    }

    [Fact]
    public void TheAscendTotalGrowsByTheWholeNewAmountAtEveryChange()
    {
        int told = 0;
        Wallet.AscendAction += () => told++;
        Wallet.AscendAmount = 10;
        Wallet.AscendAmount = 15;
        // The total is 10 + 15 = 25, not the 15 that adding only the differences would give.
        Assert.Equal((15, 25, 2), (Wallet.AscendAmount.GetValue(), Wallet.AscendAmountMax.GetValue(), told));
    }

    [Fact]
    public void AnAmountThatIsNoNumberTakesNothingFromThePlayer()
    {
        Wallet.SoftAmount = 5;
        (double, double, double, double, double) before = Amounts();
        // Dividing 5 by zero gives infinity, and subtracting NaN gives NaN. Each is refused with
        // one logged error, and the old balance stays.
        Wallet.SoftAmount /= 0.0;
        Wallet.PremiumAmount -= double.NaN;
        Assert.Equal(before, Amounts());
        Assert.Equal(2, Log.Errors);
        Assert.Contains("Premium", Log.TakeError());
    }

    private static (double, double, double, double, double) Amounts() => (Wallet.SoftAmount.GetValue(), Wallet.PremiumAmount.GetValue(),
        Wallet.AscendAmount.GetValue(), Wallet.CollectAmount.GetValue(), Wallet.GuildAmount.GetValue());
}
