/*
 * Follows the offers at the top of the shop as the clock moves on, and checks that changes of the
 * clock can't stretch them. WelcomePackConditions keeps the current offer and its finish time in
 * static members; Next reads them, lets the offer run out and returns the one that follows. The
 * other tests cover the popup at the start, the other timed packs and videos that share the same
 * clock, and a window for guild points.
 */
using System;
using System.Collections.Generic;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>The offer at the top of the shop: first the welcome offer, then the others in turn. Better cars bring better offers.</summary>
public class OfferSequenceTests : RaceTest
{
    [Fact]
    public void TheSequenceGoesRoundAndACarOfANewTierBringsItsOffersAtOnce()
    {
        OpenRace();
        Headless.Run(1);
        Assert.Equal((0, true), (WelcomePackConditions.actualPackId, WelcomePackConditions.welcomePackShowed));
        List<int> rows = [];
        for (int i = 0; i < 10; i++)
            rows.Add(Next());
        // After the sixth offer the sequence begins again with the first.
        Assert.Equal([1, 2, 3, 4, 5, 6, 1, 2, 3, 4], rows);
        // The sequence stands at 4, so 5 would be next. The new car puts 10 and 11 in front, and
        // then the round begins again at 1.
        CarManager.Instance.UnlockCar(5);
        Assert.Equal((10, 11, 1), (Next(), Next(), Next()));
        Assert.Equal(2, WelcomePackConditions.maxPackShowed);
    }

    [Fact]
    public void TheOfferAtTheStartComesOnceAndNotIfItIsSwitchedOff()
    {
        OpenRace();
        Assert.False(GUIController.instance.welcomePackPopup!.isActive);
        // The start counts as shown although no popup was opened, because the configuration didn't
        // ask for one.
        Assert.True(WelcomePackPopup.isShowed);
        FirebaseRemoteHelper.packsPopupConfig = new PacksPopupConfig { WelcomePackShow = true };
        for (int i = 0; i < 2; i++)
        {
            PremiumShopController.ShowWelcomePackPopOnGameStart();
            Headless.Run(2);
            Assert.Equal(i == 0, GUIController.instance.welcomePackPopup.isActive);
            // Closed between the rounds, so that an active popup in the second round could only be
            // a newly opened one.
            GUIController.instance.CloseAllWindows();
            Headless.Run(1);
        }
    }

    [Fact]
    public void AfterTheClockRanAheadOffersEndInTimeAndVideosComeBack()
    {
        WelcomePackConditions offers = WelcomePackConditions.Instance;
        // The time is in minutes, so each offer runs for a week, which the range of six to seven
        // days below relies on.
        offers.packs = offers.packs.ConvertAll(static offer => offer with { packActiveTime = 7 * 24 * 60 });
        PlayerDataController.maxRace.Value = 5;
        OpenRace();
        Headless.Run(1);
        // A fixed hour keeps the result independent of the time at which the test is run.
        DateTime now = Clock.UtcNow.Date.AddHours(13);
        BlueprintSpecialPack pack = BlueprintSpecialPackContainer.Packs[0];
        // Everything that follows is started a year ahead: offers, packs, used-up videos and the
        // wait for doubled cash. Their stored times then lie far in the future once the clock is
        // right again.
        Clock.SetDate(now.AddYears(1));
        WelcomePackConditions.ShowNextPack();
        StarterPackManager.DebugShowPack(IAPContainer.Instance.GetIAP("currency_pack_1")!);
        pack.SpecialPackActivated();
        AdRewardController.swipeAdsLeft = 0;
        BonusCashAds.adsToWatch = 1;
        PremiumShopController.instance!.cashMultiplier!.ShowTutorialAd();
        BonusCashAds.activateDoubleCashTime = Clock.Now.AddHours(1).Ticks;
        Assert.Equal((true, false, 0), (pack.active, BonusCashAds.canActivateDoubleCash, BonusCashAds.adsToWatch));
        Assert.True(GUIController.instance.starterPackButton.Object.Active);

        Clock.SetDate(now);
        Headless.Run(2);
        AdRewardController.CheckSwipeCooldown();
        BonusCashAds.UpdateAdsToWatch();
        // The finish time would be a year away if it were kept. Instead the offer gets no more
        // than its own week from now.
        Assert.InRange(new DateTime(WelcomePackConditions.packFinishTime) - Clock.Now, TimeSpan.FromDays(6), TimeSpan.FromDays(7));
        // These two packs aren't shortened but ended.
        Assert.Equal((DateTime.MinValue, false), (StarterPackManager.starterPackStartTime, pack.active));
        Assert.False(GUIController.instance.starterPackButton.Object.Active);
        // The videos come back in full number, since their waiting times also lay in the wrong
        // year.
        Assert.Equal(
            (FirebaseRemoteHelper.swipeAdLimit, FirebaseRemoteHelper.doubleCashAdLimit, true),
            (AdRewardController.swipeAdsLeft, BonusCashAds.adsToWatch, BonusCashAds.canActivateDoubleCash));
    }

    /// <summary>The game's tables have no offer of guild points yet.</summary>
    [Fact]
    public void AnOfferOfGuildPointsShowsWhatItHolds()
    {
        OpenRace();
        // The product and its time are two entries, joined by the same iapID, and the window is
        // opened by the index of the second. Both have to be added before it can be found.
        IAPContainer.Instance.starterPacks.Add(new IAPData { iapID = "guild_pack_1", type = IAPType.MixedGuild, name = "prize_guild", amount = [250f] });
        StarterPackContainer.Instance.starterPacks.Add(new StarterPackData { iapID = "guild_pack_1", activeTime = 3600 });
        var window = GuildPackWindowController.Build(GUIController.instance.Transform);
        window.Show(StarterPackContainer.Instance.GetStarterPackIndex("guild_pack_1"));
        Assert.Equal(("guild", "250"), (World.Need<PrizeTile>().Prize.Icon, World.Need<PrizeTile>().Prize.Amount));
        GUIController.instance.BackAction();
        Assert.False(window.isActive);
    }

    /// <summary>Looks at the shop, which shows only the current offer, and goes on to the next one.</summary>
    private static int Next()
    {
        SpecialDealsController shelf = SpecialDealsController.instance!;
        shelf.Refresh();
        bool isFirst = WelcomePackConditions.actualPackId == 0;
        // Offer 0 is the welcome offer and has a tile of its own. Exactly one of the two tiles may
        // be visible.
        Assert.Equal((isFirst, !isFirst), (shelf.welcomeOffer.Object.Active, shelf.specialOffer.Object.Active));
        // One second past the end is enough for the running game to move on, so the id returned is
        // that of the next offer, not of the one just checked.
        Clock.SetDate(new DateTime(WelcomePackConditions.packFinishTime).AddSeconds(1));
        Headless.Run(2);
        return WelcomePackConditions.actualPackId;
    }
}
