/*
 * Moves the clock through a month of sessions to see which offers open, when and how often, and
 * then tests single rules for offers. The long test keeps two records: bought, against which each
 * new offer is checked, and came, which decides what the player buys and shows how varied the
 * offers were. The other tests pass an offer made by hand to CheckConditions, or show one pack and
 * read its window. Each test opens the race before it asks for an offer.
 */
using System;
using System.Collections.Generic;
using Engine;
using Xunit;
using Xunit.Abstractions;

namespace Game.Tests;

/// <summary>A month with the offers: two visits of five minutes a day, on a clock that the test moves.</summary>
public class OfferMonthTests(ITestOutputHelper output) : RaceTest
{
    private const int Days = 30;
    private const int SessionMinutes = 5;

    private static StarterPackControler Offers => GUIController.instance.starterPackController;

    [Fact]
    public void OffersComeOnceASessionNeverIntoABossAndNeverWhatWasBought()
    {
        var bought = new HashSet<string>();
        var came = new List<string>();
        PlayerDataController.maxRace.Value = 1;
        OpenRace();
        for (int session = 0; session < Days * 2; session++)
        {
            // Even sessions are at 8:00 and odd ones at 19:00. Session 5, for example, falls on 3
            // May at 19:00, as 5 / 2 gives 2 days.
            Clock.SetDate(new DateTime(2026, 5, 1, session % 2 == 0 ? 8 : 19, 0, 0).AddDays(session / 2));
            PlayerAmountController.Instance.PremiumAmount = 100 + (session * 20);
            RestartApp();
            FirebaseRemoteHelper.packsPopupConfig = new PacksPopupConfig { StarterPackShow = true };
            World.Need<StarterPackManager>().Init();
            // Sessions 19, 39 and 59 have an ascend in their last minute.
            bool hasAscended = session % 20 == 19;
            int offered = 0;
            for (int minute = 0; minute < SessionMinutes; minute++)
            {
                // Minutes 0 to 2 are a boss fight, so an offer may open only in minutes 3 and 4.
                GameController.isBossBattle = minute < 3;
                StarterPackManager.AddSessionTime(60);
                Headless.Run(3);
                if (hasAscended && minute == 4)
                {
                    PlayerDataController.AscendsCount++;
                    StarterPackManager.TryShowAscendStarterPack();
                    Headless.Run(2);
                }
                if (Open() is not { } window)
                {
                    GUIController.instance.CloseAllWindows();
                    continue;
                }
                Assert.False(GameController.isBossBattle, "An offer opened during a boss fight.");
                // A session with an ascend is exempt from the rule about bought packs, in all its
                // minutes.
                Assert.False(bought.Contains(window.iapID) && !hasAscended, window.iapID + " was bought already.");
                came.Add(window.iapID);
                output.WriteLine($"{Clock.Now:d MMM HH:mm}  {window.iapID}{(hasAscended ? "  (after an ascend)" : "")}");
                offered++;
                window.Close();
                // The player buys every third offer.
                if (came.Count % 3 == 0)
                {
                    IAPManager.instance.AddReward(window.iapID);
                    bought.Add(window.iapID);
                }
                Headless.Run(1);
            }
            Assert.InRange(offered, 0, hasAscended ? 2 : 1);
        }
        Assert.InRange(new HashSet<string>(came).Count, 6, 20);
        Assert.Equal(0, Log.Errors);
    }

    /// <summary>
    /// The play budget begins with two dollars and gets five a week. The budget must reach the price before the offer ends. For a double pack,
    /// the price of one half is enough.
    /// </summary>
    [Theory]
    [InlineData("currency_pack_1", 1, false)]
    [InlineData("currency_pack_1", 2, true)]
    [InlineData("double_pack_3", 1, false)]
    [InlineData("double_pack_3", 3, true)]
    [InlineData("mythical_pack_0", 3, false)]
    public void AnOfferComesWhenItCanBePaid(string product, int days, bool comes)
    {
        OpenRace();
        // The offer lasts 12 hours, so it ends a whole number of days after the start. With 2
        // days, the budget is then 2 + 5 * 2 / 7, about 3.43 dollars; with 1 day it is about 2.71.
        Clock.SetDate(Clock.UtcNow.AddDays(days - 0.5));
        var offer = new StarterPackData { iapID = product, activeTime = 12 * 3600 };
        Assert.Equal(comes, StarterPackManager.CheckConditions(offer, 0));
    }

    /// <summary>The best ascend counts, because the last one can be small. A player who has never ascended gets the offer, however little it holds.</summary>
    [Theory]
    [InlineData(0, -1, true)]
    [InlineData(101, 0, true)]
    [InlineData(101, -1, false)]
    public void APackOfAscendPointsComesIfItHoldsAsManyAsTheBestAscendPays(int bestStage, int more, bool comes)
    {
        OpenRace();
        Clock.SetDate(Clock.UtcNow.AddDays(5));
        World.Need<StarterPackManager>().Init();
        PlayerDataController.AscendsCount = 3;
        AscendManager.bestStage.Value = 101;
        (IAPData? upper, IAPData? lower) = IAPContainer.Instance.GetIAP("double_pack_3")!.Halves();
        upper!.amount[0] = 10;
        // BestReward is read while the best stage is 101. The halves then hold 10 + (reward - 10 +
        // more), which is the reward plus more, so -1 makes the pack one point too small. Only
        // afterwards is the best stage of the case set.
        lower!.amount[0] = (float)AscendManager.BestReward - 10 + more;
        AscendManager.bestStage.Value = bestStage;
        Assert.Equal(comes, StarterPackManager.CheckConditions(new StarterPackData { iapID = "double_pack_3" }, 0));
        StarterPackManager.TryShowAscendStarterPack();
        Assert.Equal(comes, GUIController.instance.starterPackButton.Object.Active);
    }

    [Fact]
    public void APairIsWorthTheSumOfItsHalves()
    {
        OpenRace();
        // If either half has no price, the sum is null and Value throws, which fails the test.
        decimal sum = (IAPManager.PriceOf("ascend_pack_1") + IAPManager.PriceOf("ascend_pack_2"))!.Value;
        int pair = StarterPackContainer.Instance.GetStarterPackIndex("double_pack_3");
        Offers.DebugShowPack(pair);
        DoubleStarterPackController window = Offers.doubleStarterPackController;
        Assert.True(window.isActive);
        Assert.Contains(World.All<Label>(), label => label.Transform.IsWithin(window.Transform) && label.Text.Contains(sum.ToString("F2", System.Globalization.CultureInfo.CurrentCulture), StringComparison.Ordinal));
    }

    private static StarterPackWindowController? Open() =>
        World.All<StarterPackWindowController>().Find(static window => window.isActive);
}
