/*
 * Exercises the premium shop in an opened race: what it offers, what a purchase or a tap gives,
 * how its windows are laid out and when its badge appears. Most tests open the race, set amounts
 * or prices to known numbers, and then act through buttons, simulated taps or the managers behind
 * them. Between the steps Headless lets time pass, as windows and locks against double clicks need
 * it. Where a test checks without running a frame, the change has to be visible at once.
 */
using System;
using System.Linq;
using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>The shop's shelves, and the popup for players who lack diamonds.</summary>
public class ShopTests : RaceTest
{
    private static PremiumShopController Shop => PremiumShopController.instance!;

    [Theory]
    [InlineData(199.9f, 0)]
    [InlineData(200f, 1)]
    [InlineData(3299f, 3)]
    [InlineData(3300f, 4)]
    public void TheShortageDecidesWhichDiamondsAreOffered(float missing, int pack)
    {
        OpenRace();
        // Fixed amounts make the limits independent of the game's tables. A pack must hold more
        // than what is missing: 199.9 fits pack 0 with 200, but exactly 200 leads to pack 1. From
        // 3300 on both choices are pack 4.
        foreach ((int offered, float diamonds) in new[] { (0, 200f), (1, 500f), (2, 1200f), (3, 3300f) })
            IAPContainer.Instance.GetNormalIAP(offered)!.amount[0] = diamonds;
        BuyDiamondsPopup popup = GUIController.instance.buyDiamondsPopup;
        popup.Show(missing);
        Assert.Equal((pack, 4), (popup.iapSmall.iapID, popup.iapBig.iapID));
    }

    /// <summary>The game first introduces the crew member of the pack, then opens a box with the pack's cards.</summary>
    [Fact]
    public void APackOfTheSeasonShowsItsCrewMemberAndItsCards()
    {
        OpenRace();
        int crew = AscendManager.GetOwnedAscendsCount();
        ChristmasPack pack = ChristmasPackData.Packs.Find(static pack => pack.randomCrewMemberAmount > 0)!;
        // One card of each legendary kind gives a known count to compare with.
        pack.eachLegendaryCardAmount = 1;
        pack.BuyPack();
        // Crew member and cards belong to the player as soon as the pack is bought. The windows
        // that follow only show them.
        Assert.Equal((crew + 1, 1), (AscendManager.GetOwnedAscendsCount(), CardManager.Instance.GetCardsCount(CardType.Legendary, 4)));
        RunUntil(static () => GUIController.instance.crewHiring, 1);
        // The box must wait until the crew member has been introduced.
        Assert.False(CardBoxController.cardPackExist);
        Button wheel = World.Need<HireTheCrewCardsScript>().Object.Need<Button>();
        // The wheel is clicked again and again, since a single click might come while it can't
        // react yet. The box has to appear within the time limit.
        RunUntil(
            () =>
            {
                wheel.Click();
                return CardBoxController.cardPackExist;
            },
            15);
        Assert.False(GUIController.instance.crewHiring);
    }

    [Fact]
    public void APackOfTheSeasonPromisesACrewMemberOnlyIfOneIsLeft()
    {
        OpenRace();
        ChristmasPack pack = ChristmasPackData.Packs.Find(static pack => pack.randomCrewMemberAmount > 0)!;
        Assert.Contains(PackPrizes.Of(pack), static prize => prize.Name == "New crew member");
        // Once the player has the whole crew, the same pack must list its prizes without a new
        // member. So the list depends on what is owned when it is asked for.
        AscendManager.GetNotOwnedAscendUpgradesIds().ForEach(static id => AscendManager.AddAscend((AscendType)id));
        Assert.DoesNotContain(PackPrizes.Of(pack), static prize => prize.Name == "New crew member");
    }

    /// <summary>The first charge fills all of the nitro. Each cash case pays, and some players use many of them quickly.</summary>
    [Theory]
    [InlineData(PerkType.CriticalNitro, 2, 1)]
    [InlineData(PerkType.Soft, 1, 0)]
    public void ADoubleClickUsesOnlyOneNitroCharge(PerkType type, int left, int leftLater)
    {
        OpenRace();
        PerkManager.Instance.Add(type, 3);
        Shop.Show();
        string button = $"Perk{(int)type}";
        // A tap goes to a place on the screen, so the button has to be scrolled into view first.
        Shop.ScrollTo(Button.Find(button)!.Rect);
        Headless.Run(1);
        Finger.TapOn(button);
        // The second tap follows without any time in between. Nitro goes from 3 to 2 and ignores
        // it, while cash cases go from 3 to 1.
        Finger.TapOn(button);
        Assert.Equal(left, PerkManager.Instance.GetCount(type));
        // Half a second later the lock on the nitro is over, and the next tap counts for both
        // kinds.
        Headless.Run(0.5);
        Finger.TapOn(button);
        Assert.Equal(leftLater, PerkManager.Instance.GetCount(type));
    }

    /// <summary>The budget stands above both views of the shop, and shows a purchase at once.</summary>
    [Fact]
    public void TheShopShowsThePlayBudget()
    {
        FirebaseRemoteHelper.subConfig = new SubscriptionsConfig { SubscriptionActive = true, SubConfigType = 1 };
        OpenRace();
        Assert.Equal("", Budget());
        Shop.OpenSubscriptionsShop();
        Headless.Run(1);
        Assert.Equal("Your play budget|No real money. You get 5 USD every week.|2 USD", Budget());
        // The budget holds 2 dollars at the start, so 0.01 is left.
        Assert.True(PlayBudget.Spend(1.99m));
        Headless.Frames(1);
        Assert.EndsWith("|0.01 USD", Budget(), StringComparison.Ordinal);
        // After a year the budget is full, and the strip then shows the limit beside the amount.
        Clock.SetDate(Clock.UtcNow.AddYears(1));
        Shop.SwitchTab(0);
        Headless.Frames(1);
        Assert.EndsWith("|60 / 60 USD", Budget(), StringComparison.Ordinal);

        // Gives the texts of the strip's labels, or nothing unless exactly one strip is visible.
        // Spaces that don't break are replaced, so that the expected texts can be written with
        // plain ones.
        static string Budget() => World.All<BudgetStrip>(includeInactive: false) is [{ } strip]
            ? string.Join('|', World.All<Label>().FindAll(label => label.Transform.IsWithin(strip.Transform)).ConvertAll(static label => label.Text.Replace('\u00A0', ' ')))
            : "";
    }

    [Fact]
    public void TheOfferShowsItsTimeAsSoonAsTheShopOpens()
    {
        OpenRace();
        Shop.Show();
        // No frame has run since the shop was opened, so the time must be set while it opens and
        // not by a later update.
        Assert.NotEqual("", World.All<SpecialDealItem>(includeInactive: false)[0].timer.Text);
    }

    /// <summary>The pack's car is unlocked with blueprints of its own, not with those that the player can see in the pack.</summary>
    [Theory]
    [InlineData("starter_car_1", 1f, PerkType.Soft)]
    [InlineData("starter_car_2", 3f, PerkType.RandomBlueprint)]
    public void APackWithACarBringsItsBoostsAsWell(string product, float boosts, PerkType kind)
    {
        OpenRace();
        IAPData pack = IAPContainer.Instance.GetIAP(product)!;
        pack.amount[1] = boosts;
        // The expected amount is read from the last prize that the pack shows, so promise and
        // payment are checked against each other.
        PrizeTable.Take(kind, PackPrizes.Of(pack)[^1].Amount, pack.AddReward);
        // The third number of the pack's amounts is the id of its car.
        Assert.True(CarManager.Instance.IsCarUnlock(pack.Whole(2)));
    }

    [Fact]
    public void TheWindowOfAPackIsAsHighAsItsPrizesNeed()
    {
        OpenRace();
        ChristmasPackInfo window = ChristmasPackController.instance!.infoPopup;
        foreach (ChristmasPack pack in ChristmasPackData.Packs.FindAll(static pack => pack.price > 0f))
        {
            window.Show(pack.id);
            Headless.Run(1);
            // The lower edge of the lowest tile is compared with the upper edge of the button. The
            // gap must be positive, or they would overlap, but not so large that the window looks
            // empty.
            float prizes = World.All<PrizeTile>(includeInactive: false).Min(static tile => Edge(tile.Rect, static rect => rect.Min.Y));
            float button = Edge(Button.Find("SeasonBuy")!.Rect, static rect => rect.Max.Y);
            Assert.InRange(prizes - button, Look.Px(10f), Look.Px(30f));
            window.Close();
            Headless.Run(1);
        }

        // The parts can have different parents, so their edges are only comparable in world
        // coordinates.
        static float Edge(RectTransform part, Func<RectTransform, float> side) => part.ToWorld(new Vector3(0f, side(part), 0f)).Y;
    }

    /// <summary>A subscription can bring a car key while the shop is open.</summary>
    [Fact]
    public void AKeyCanBeUsedAsSoonAsItIsThere()
    {
        OpenRace();
        GUIController.instance.PremiumShopButton();
        Headless.Run(1);
        ActionButton key = Button.Find("Perk" + (int)PerkType.CarChange)!.Object.Need<ActionButton>();
        // Kept to prove that the text really changes; a button that had said "Use (1)" from the
        // start would otherwise pass.
        string price = key.Text;
        PerkManager.Instance.Add(PerkType.CarChange, 1);
        Assert.Equal(("Use (1)", true), (key.Text, price != key.Text));
    }

    [Fact]
    public void ADoubleClickOnTheLastBoostBuysNoFurtherOne()
    {
        OpenRace();
        // There is money for another boost, so a second tap on the used-up button could really buy
        // one.
        PlayerAmountController.Instance.PremiumAmount = 500;
        PerkManager.Instance.Add(PerkType.Soft, 1);
        GUIController.instance.PremiumShopButton();
        Headless.Run(1);
        string button = "Perk" + (int)PerkType.Soft;
        RectTransform place = Button.Find(button)!.Rect;
        // The ScrollView sits somewhere above the button, so the search climbs from parent to
        // parent. It relies on there being one.
        Transform list = place;
        while (list.Object.Get<ScrollView>() == null)
            list = list.Parent!;
        list.Object.Need<ScrollView>().Show(place);
        Headless.Run(0.5);
        Finger.TapOn(button);
        Finger.TapOn(button);
        // The first tap uses the last boost, and the second must neither buy nor cost anything.
        Assert.Equal((0, 500), (PerkManager.Instance.GetCount(PerkType.Soft), PlayerAmountController.Instance.PremiumAmount.GetValue()));
        Headless.Run(0.5);
        Finger.TapOn(button);
        // After the pause the same button buys, and the price is taken from the 500.
        Assert.Equal((1, 500 - PerkContainer.Instance.GetCost(PerkType.Soft)), (PerkManager.Instance.GetCount(PerkType.Soft), PlayerAmountController.Instance.PremiumAmount.GetValue()));
    }

    /// <summary>The badge is saved, so a wrong one would come back with the next start.</summary>
    [Fact]
    public void ABoostThatIsBoughtInTheShopSetsNoBadgeOnIt()
    {
        OpenRace();
        PerkNotificationController badge = PerkNotificationController.instance!;
        Headless.Run(2);
        PerkManager.Instance.Add(PerkType.Soft, 1);
        Assert.True(badge.notificationState);
        GUIController.instance.PremiumShopButton();
        Headless.Run(1);
        // The shop is open, so the player sees the new boost there and the badge would tell
        // nothing new.
        PerkManager.Instance.Add(PerkType.Soft, 1);
        Assert.False(badge.notificationState);
    }

    [Fact]
    public void TheShopsBadgeStaysUntilTheShopIsOpened()
    {
        OpenRace(isNew: true);
        Badge badge = PerkNotificationController.instance!.badge!;
        PerkManager.Instance.Add(PerkType.Soft, 1);
        // Another menu than the shop must not clear the badge.
        MenuPanel.instance.Show(MenuPanelEnum.BasicUpgrades, force: false, cameraChange: true);
        Assert.True(badge.Object.Active);
        MenuPanel.instance.Close();

        // The first ascend happens with the badge set and the second after the shop was opened, so
        // the badge must come back once and then stay away.
        for (int ascend = 0; ascend < 2; ascend++)
        {
            GameController before = Race;
            AscendManager.ASCEND_RESET();
            // An ascend loads the race again. The wait ends only when a different GameController
            // is there and its start is done.
            RunUntil(() => World.One<GameController>() is { } race && race != before && GameManager.initDone, 10);
            Headless.Run(2);
            // The earlier badge belonged to the race before, so it is taken anew.
            badge = PerkNotificationController.instance!.badge!;
            Assert.Equal(ascend == 0, badge.Object.Active);
            Shop.Show();
            Assert.False(badge.Object.Active);
            Shop.Close();
        }
    }

    /// <summary>Before the lessons are over, the shop's offer to double the cash doesn't set the badge. A new boost does.</summary>
    [Fact]
    public void TheShopsBadgeWaitsForTheEndOfTheLessons()
    {
        OpenRace(isNew: true);
        PerkNotificationController badge = PerkNotificationController.instance!;
        Headless.Run(3);
        Assert.False(badge.notificationState);
        PerkManager.Instance.Add(PerkType.Soft, 1);
        Assert.True(badge.notificationState);
        // Clears the badge that the boost has set. When it is set again after the lessons, no new
        // boost can be the cause.
        badge.SetNotification(false);
        TutorialController.Skip();
        Headless.Run(2);
        Assert.True(badge.notificationState);
    }

    [Fact]
    public void AKeyToTheGarageSetsNoBadgeOnTheShop()
    {
        OpenRace();
        PerkNotificationController badge = PerkNotificationController.instance!;
        // Any badge from the start is removed, so only the key could set it.
        badge.SetNotification(false);
        PerkManager.Instance.Add(PerkType.CarChange, 1);
        Assert.False(badge.notificationState);
    }

    [Fact]
    public void ClosingAShopThatIsNotOpenDoesNothingAndAnOpenOneCountsOnce()
    {
        OpenRace();
        Shop.Close();
        MenuPanel.instance.Close();
        // Neither of the two calls may count as a visit to the shop.
        Assert.Equal(0, Shop.premiumClose);
        Shop.Show();
        Headless.Run(1);
        // The open shop has an entry in the back queue, which is how the key reaches it. Closing
        // must remove the entry, or a later press would be spent on a closed window.
        Assert.False(GUIController.instance.IsBackQueueEmpty());
        InputFeed.Press(Key.Back);
        Headless.Run(1);
        // The key has closed the shop already, so the count stays at 1.
        Shop.Close();
        Assert.Equal((1, false, true), (Shop.premiumClose, Shop.isShow, GUIController.instance.IsBackQueueEmpty()));
        Assert.Equal(0, Log.Errors);
    }
}
