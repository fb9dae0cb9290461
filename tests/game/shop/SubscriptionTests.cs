/*
 * Tests subscriptions that are paid from the play budget, from the purchase through renewal and
 * cancelling to their end. Buy pays for a product directly in the BudgetStore, Pass moves the
 * clock and lets the game react, and RestartApp checks what survives in the saved data. Plan, Week
 * and Active read the current state anew at each use, so they stay right after a restart. Many
 * tests set the clock forward and back, because neither may give the player free time or take away
 * paid time. The others look at what the shop's tiles promise and what a tier then pays.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Quorvi.Localization;
using Xunit;

namespace Game.Tests;

/// <summary>A subscription runs as long as it is paid for, and its benefits end with it.</summary>
public class SubscriptionTests : RaceTest
{
    private const string Trial = "sub_week_trial";

    /// <summary>
    /// The cast relies on the budget's store being the current one and fails otherwise.
    /// </summary>
    private static BudgetSubscription Plan => ((BudgetStore)InAppStore.Current).Plan;

    private static SubscriptionData Week => SubscriptionContainer.GetSubscriptions()[0];

    /// <summary>
    /// The length of the running term identifies the tier. It is 0 when no subscription is active.
    /// </summary>
    private static int Active => SubscriptionContainer.GetActiveSubscription().subTime;

    [Fact]
    public void ATrialRenewsFromTheBudgetUntilThatIsEmpty()
    {
        OpenRace();
        Buy(Trial);
        // The trial has the benefits of the week's pass but takes nothing from the 2 dollars yet.
        Assert.Equal((Week.subTime, 2m, true), (Active, PlayBudget.Amount, SubscriptionContainer.GetActiveSubscription().doubleCash));
        // There is only one trial. From now on the shop offers the tier without one.
        Assert.Equal("sub_week", SubscriptionContainer.GetSubscription(0)!.iapId);
        // The extra tenth of a day puts the clock surely past the end of the trial, so the first
        // paid week has begun.
        Pass(Week.subTrialTime + 0.1);
        Assert.Equal(Week.subTime, Active);
        // The two dollars from the start, and what the budget got during the trial, less the price of a week.
        decimal left = 2m + ((decimal)FirebaseRemoteHelper.playBudgetWeekly * Week.subTrialTime / 7m) - Week.price;
        // The budget goes on growing during that tenth of a day and the short runs, so the amount
        // may lie a little above the calculated one.
        Assert.InRange(PlayBudget.Amount, left, left + 0.2m);
        // Without new money the rest can't pay for a second week, so the next renewal fails and
        // the benefits end.
        FirebaseRemoteHelper.playBudgetWeekly = 0;
        Pass(Week.subTime);
        Assert.Equal((0, false), (Active, SubscriptionContainer.GetActiveSubscription().doubleCash));
    }

    [Fact]
    public void ACancelledOneRunsOutAndTakesNothingMore()
    {
        OpenRace();
        Buy(Trial);
        Plan.Cancel();
        // Cancelling only stops the renewal; what has begun runs to its end.
        Assert.Equal(Week.subTime, Active);
        RestartApp();
        Assert.Equal((Week.subTime, true), (Active, Plan.IsCancelled));
        Pass(Week.subTrialTime + 1);
        Assert.Equal(0, Active);
        // The same sum as for a renewed trial, but without the price of a week.
        decimal saved = 2m + ((decimal)FirebaseRemoteHelper.playBudgetWeekly * (Week.subTrialTime + 1) / 7m);
        Assert.InRange(PlayBudget.Amount, saved - 0.1m, saved + 0.1m);
    }

    /// <summary>While the message waits for a quiet moment, an ascend or a new language may load the race again.</summary>
    [Fact]
    public void TheMessageAboutTheEndComesEvenIfTheRaceIsLoadedAgain()
    {
        OpenRace();
        Buy(Trial);
        Plan.Cancel();
        // The cancelled trial is long over by now, so the message is due, but the restart comes
        // before it was shown.
        Pass(days: 8);
        RestartApp();
        RunUntil(static () => GUIController.instance.infoPopup.isActive, 100);
        GUIController.instance.infoPopup.Close();
        // Once the player has seen and closed the message, a further restart must not bring it
        // back.
        RestartApp();
        Headless.Run(100);
        Assert.False(GUIController.instance.infoPopup.isActive);
    }

    /// <summary>The game was closed when the trial ended. The later weeks would have emptied the budget.</summary>
    [Theory]
    [InlineData(9)]
    [InlineData(12)]
    [InlineData(730)]
    public void AfterAnAbsenceThePlayerPaysForOneTermWhichBeginsThen(int days)
    {
        OpenRace();
        Buy(Trial);
        // Asked before the clock moves, so it is what the budget would hold if nothing were paid
        // during the absence.
        decimal budget = PlayBudget.AmountIn(TimeSpan.FromDays(days));
        // The clock is set without running the game, since the game is closed during this time.
        Clock.SetDate(Clock.UtcNow.AddDays(days));
        RestartApp();
        Headless.Run(2);
        Assert.Equal((Week.subTime, budget - Week.price), (Active, PlayBudget.Amount));
        // The term counts from the return and not from the end of the trial. After 12 days a term
        // that followed the 3 days of the trial would already have ended on day 10.
        Assert.Equal(Week.subTime, (Plan.End - ServerClock.Now).TotalDays, 0.001);
    }

    /// <summary>The clock is a year ahead for a short time. Then the term that was paid follows the trial, or begins now if the trial is over.</summary>
    [Theory]
    [InlineData(1, 3 + 7)]
    [InlineData(5, 5 + 7)]
    public void AClockThatRanAheadBringsNoYearOfThePass(int day, int lastDay)
    {
        OpenRace();
        DateTime begin = ServerClock.Now;
        Buy(Trial);
        Pass(days: 365);
        // The two steps add up to the given day. On day 1 the trial still runs, so the end is 3 +
        // 7 = 10 days after the purchase; on day 5 it is over, and the week begins then and ends
        // on day 12.
        Pass(days: day - 365);
        Assert.Equal((Week.subTime, lastDay), (Active, Math.Round((Plan.End - begin).TotalDays, 2)));
    }

    /// <summary>The term has begun late, after an absence. An empty battery sets the clock back by years, until the computer is online.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(2000)]
    public void AClockThatFellBackForAMomentTakesNothingFromAPaidTerm(int days)
    {
        OpenRace();
        Buy(Trial);
        // The trial ended on day 3, so the paid week begins only now, on day 12.
        Pass(days: 12);
        DateTime end = Plan.End;
        // Two days back lies before the begin of the term, 2000 days even before the purchase. In
        // both cases the pass must stay active.
        Pass(-days);
        Assert.Equal(Week.subTime, Active);
        // The clock ends up one day after the begin. The end is still the same, so nothing was
        // started or paid anew in the meantime.
        Pass(days + 1);
        Assert.Equal(end, Plan.End);
    }

    /// <summary>The computer's clock is a year ahead, and then nearly right again.</summary>
    [Fact]
    public void APaidSubscriptionRunsOnAfterTheClockRanAhead()
    {
        OpenRace();
        // Without a growing budget there is no renewal, so the pass really ends when the clock is
        // ahead.
        FirebaseRemoteHelper.playBudgetWeekly = 0;
        Buy(Trial);
        Pass(days: 365);
        Assert.Equal(0, Active);
        // This is day 1 after the purchase, within the trial. An end that was only seen with the
        // wrong clock must not be final.
        Pass(days: -364);
        Assert.Equal(Week.subTime, Active);
        Pass(days: 30);
        Assert.Equal(0, Active);
    }

    /// <summary>Twenty days of a month's pass are worth as much as forty of a year's.</summary>
    [Fact]
    public void WhatIsLeftOfAPassMakesTheNextOneLonger()
    {
        OpenRace();
        List<SubscriptionData> tiers = SubscriptionContainer.GetSubscriptions();
        (tiers[2].subTime, tiers[2].price, tiers[3].subTime, tiers[3].price) = (30, 9.99m, 365, 59.99m);
        FirebaseRemoteHelper.playBudgetWeekly = 60;
        // Gives the budget time to grow, as its first 2 dollars can't pay for a month.
        Pass(days: 7);
        Buy("sub_month");
        Pass(days: 10);
        Buy("sub_year");
        Assert.Equal((365, 365.0 + 40.5), (Active, Math.Round((Plan.End - ServerClock.Now).TotalDays, 1)));
    }

    [Fact]
    public void TheBudgetKnowsWhenAPriceCanBePaid()
    {
        OpenRace();
        const decimal Price = 9.99m;
        TimeSpan wait = PlayBudget.TimeUntil(Price)!.Value;
        Pass(wait.TotalDays - 0.1);
        // A refused payment must take nothing, or the next one, a tenth of a day later, would fail
        // as well.
        Assert.False(PlayBudget.Spend(Price));
        Pass(0.1);
        Assert.True(PlayBudget.Spend(Price));
        // The budget never grows past its limit, so there is no time at which a higher price could
        // be paid.
        Assert.Null(PlayBudget.TimeUntil(FirebaseRemoteHelper.playBudgetLimit + 1));
    }

    [Fact]
    public void ABudgetThatIsSpentToTheLastCentStaysEmpty()
    {
        OpenRace();
        // Stops the growth, so that any amount after the restart would be an error.
        FirebaseRemoteHelper.playBudgetWeekly = 0;
        Assert.True(PlayBudget.Spend(PlayBudget.Amount));
        RestartApp();
        // A saved zero must be told apart from a budget that was never saved, which begins with 2
        // dollars.
        Assert.Equal(0m, PlayBudget.Amount);
    }

    /// <summary>The crown is beside the button for doubled cash. With a subscription that button needs no video, so its text changes.</summary>
    [Fact]
    public void TheCrownOpensTheSubscriptionsAndIsHiddenOnceThereIsOne()
    {
        FirebaseRemoteHelper.subConfig = new SubscriptionsConfig { SubscriptionActive = true, SubConfigType = 1 };
        OpenRace();
        GUIController.instance.PremiumShopButton();
        Headless.Run(1);
        BonusCashAds cash = World.Need<BonusCashAds>();
        // Kept from before the purchase, to compare it with the text that needs no video.
        string video = cash.button.Label.Text;
        Assert.True(cash.nextSubBonusImage.ActiveInTree);
        cash.nextSubBonusImage.Need<Button>().Click();
        Assert.True(World.Need<SubscriptionController>().Object.ActiveInTree);
        Buy(Trial);
        // The crown has led to the subscriptions, so the view with the cash button has to be
        // opened again.
        PremiumShopController.instance!.SwitchTab(0);
        Assert.False(cash.nextSubBonusImage.Active);
        Assert.NotEqual(video, cash.button.Label.Text);
    }

    [Fact]
    public void ASubscriptionsCrownIsShownAsLongAsItRuns()
    {
        OpenRace();
        Assert.Equal("", Crowns());
        Buy(Trial);
        Assert.Equal("ice-crown", Crowns());
        Plan.Cancel();
        RestartApp();
        Assert.Equal("ice-crown", Crowns());
        // The trial lasts three days and was cancelled, so nothing follows it.
        Pass(days: 4);
        Assert.Equal("", Crowns());

        // Lists the icons of all visible images named "Crown", so a second one would show up as
        // well as a missing one.
        static string Crowns() =>
            string.Join(' ', World.All<Image>(includeInactive: false).FindAll(static image => image.Object.Name == "Crown").ConvertAll(static image => ((Icon)image.Picture!).Name));
    }

    /// <summary>The configuration can hide the free trial, or both rows of the week's pass. A trial that has begun goes on.</summary>
    [Theory]
    [InlineData(new[] { true }, false, "sub_year sub_month sub_week_trial", "store_try")]
    [InlineData(new[] { false }, false, "sub_year sub_month sub_week", "subscribe_button")]
    [InlineData(new[] { false }, true, "sub_year sub_month sub_week", "subscription_active")]
    [InlineData(new[] { false, false }, false, "sub_year sub_month", "subscribe_button")]
    public void WithoutTheTrialThereIsStillTheWeeksPass(bool[] shown, bool isInTrial, string tiers, string button)
    {
        // The flags hide rows of the week's pass. One false removes the trial and the plain week
        // takes its place, two remove both, and a trial that has begun appears as the active week.
        FirebaseRemoteHelper.subConfig = new SubscriptionsConfig { SubConfigType = 1, SubscriptionActive = true, SubActiveShop = [.. shown] };
        OpenRace();
        if (isInTrial)
            Buy(Trial);
        PremiumShopController.instance!.OpenSubscriptionsShop();
        Headless.Run(1);
        // Sorted by their place under the parent, so the expected names read in the order of the
        // list.
        List<SubscriptionItem> tiles = World.All<SubscriptionItem>().OrderBy(static tile => tile.Transform.SiblingIndex).ToList();
        Assert.Equal(tiers, string.Join(' ', tiles.ConvertAll(static tile => tile.subscription!.iapId)));
        // The button is a direct child of the last tile, which is the week's pass as long as that
        // is shown.
        ActionButton last = World.All<ActionButton>().Find(it => it.Transform.Parent == tiles[^1].Transform && it.Object.Name.StartsWith("Subscribe", StringComparison.Ordinal))!;
        Assert.Equal(LocalizationManager.GetText(button), last.Text);
    }

    [Fact]
    public void TheTiersShineOneAfterTheOtherFromTheTop()
    {
        OpenRace();
        PremiumShopController.instance!.OpenSubscriptionsShop();
        var shining = new List<string>();
        // Looks after 0.5, 3, 5.5 and 8 seconds, so each look falls into another turn. The fourth
        // finds a pause in which nothing shines.
        for (int i = 0; i < 4; i++)
        {
            Headless.Run(0.5);
            shining.Add(string.Join(' ', World.All<Shape>(includeInactive: false).FindAll(static shape => shape.Object.Name == "Shine").ConvertAll(static shape => shape.Transform.Parent!.Parent!.Object.Name)));
            Headless.Run(2);
        }
        Assert.Equal(["Tier3", "Tier2", "Tier0", ""], shining);
    }

    /// <summary>The popup is due at the first, the third and the fifth start.</summary>
    [Fact]
    public void ThePopupWithSubscriptionsIsDueAtEverySecondStart()
    {
        // The counter runs up to this number and then begins again at 1, which is the start at
        // which the popup is due.
        FirebaseRemoteHelper.subConfig = new SubscriptionsConfig { SubConfigType = 1, SubSessionCount = 2, WelcomePackSub = true };
        OpenRace();
        SubscriptionController tiers = World.Need<SubscriptionController>();
        var counted = new List<int>();
        for (int start = 0; start < 5; start++)
        {
            tiers.ShowPopupOnGameStart();
            counted.Add(SubscriptionController.showPopupSessionCounter);
        }
        Assert.Equal([1, 2, 1, 2, 1], counted);
    }

    [Fact]
    public void TheCarOfATierIsGivenOnce()
    {
        OpenRace();
        FirebaseRemoteHelper.playBudgetWeekly = 60;
        // Counted beforehand, so that only keys from the purchases matter.
        int keys = PerkManager.Instance.GetCount(PerkType.CarChange);
        int car = SubscriptionContainer.GetSubscription("sub_month")!.carId;
        for (int i = 0; i < 2; i++)
        {
            // The waiting time lets the budget grow enough for the price of a month.
            Pass(days: 40);
            Buy("sub_month");
        }
        // Blueprints for the whole car are as good as the car itself, so either state counts as
        // given.
        Assert.True(CarManager.Instance.GetMissingBlueprints(car) == 0 || CarManager.Instance.IsCarUnlock(car));
        Assert.Equal(keys + 1, PerkManager.Instance.GetCount(PerkType.CarChange));
    }

    /// <summary>The Sidewinder needs 50 blueprints, and 80 for its three stars. What is promised beside its tier is also paid.</summary>
    [Theory]
    [InlineData(false, 0, "The Sidewinder comes along", "Sidewinder")]
    [InlineData(true, 0, "Blueprints for Sidewinder stars: 50", "x50 For Sidewinder stars")]
    [InlineData(true, 70, "Blueprints for Sidewinder stars: 10", "x10 For Sidewinder stars, x40 Garage blueprints")]
    [InlineData(true, 80, "<icon=goal-garage> x50 Garage blueprints", "x50 Garage blueprints")]
    public void ThePassOfAMonthPromisesWhatItPaysForItsCar(bool has, int blueprints, string line, string prizes)
    {
        const int Sidewinder = 11;
        OpenRace();
        CarManager cars = CarManager.Instance;
        CarData car = CarContainer.Instance.GetCar(Sidewinder)!;
        car.blueprintAmount = 50;
        // The stars need 15 + 25 + 40 = 80 blueprints. An owner with 70 can use 10 of the pass's
        // 50, and the other 40 go to the garage; with 80 all 50 go there.
        car.starBonus = [.. car.starBonus.Zip([15, 25, 40], static (star, needs) => star with { BlueprintAmount = needs })];
        if (has)
            cars.UnlockCar(Sidewinder);
        // The operands are evaluated from left to right, so the blueprints are added before the
        // two counts are read.
        int before = cars.AddBlueprints(Sidewinder, blueprints) + cars.GetBlueprints(Sidewinder) + GarageManager.Instance.GrageBlueprints;
        SubscriptionData tier = SubscriptionContainer.GetSubscription("sub_month")!;
        tier.carId = Sidewinder;
        Assert.Equal(line, SubscriptionTexts.Car(tier));
        List<ShownPrize> shown = PackPrizes.Of(tier.iapId);
        // The first and the last prize of the tier have nothing to do with the car and are left
        // out.
        Assert.Equal(prizes, string.Join(", ", shown[1..^1].ConvertAll(static prize => (prize.Amount + " " + prize.Name).Trim())));
        IAPManager.instance.AddReward(tier.iapId);
        // However the 50 are divided between car and garage, none may be lost and none paid twice.
        Assert.Equal(before + 50, cars.GetBlueprints(Sidewinder) + GarageManager.Instance.GrageBlueprints);
        Assert.Equal("<icon=check-circle> Sidewinder", SubscriptionTexts.Car(tier));
    }

    /// <summary>The player bought the pass when it brought another car.</summary>
    [Fact]
    public void ABuyerOfThePassIsPromisedNoCarThatWontCome()
    {
        OpenRace();
        Buy(Trial);
        SubscriptionData tier = SubscriptionContainer.GetSubscription("sub_week")!;
        // Changed only after the purchase, so the tier now names a car that this buyer doesn't
        // get.
        tier.carId = 11;
        PremiumShopController.instance!.OpenSubscriptionsShop();
        Headless.Run(1);
        SubscriptionItem tile = World.All<SubscriptionItem>().Find(it => it.subscription == tier)!;
        Assert.DoesNotContain(World.All<Label>(), label => label.Transform.IsWithin(tile.Transform) && label.Text.Contains("Sidewinder", StringComparison.Ordinal));
        // The crown stands in the place of the car's picture, so the tile isn't left with a gap.
        Assert.Contains(World.All<Image>(), image => image.Transform.IsWithin(tile.Transform) && image.Object.Name == "Car" && image.Picture == Icons.Get("ice-crown"));
    }

    /// <summary>
    /// Pays without going through a window. An unknown product or a budget that is too small makes
    /// the test fail here and not at some later check.
    /// </summary>
    private static void Buy(string product) => Assert.True(((BudgetStore)InAppStore.Current).Pay(InAppStore.Current.Find(product)!.Value));

    /// <summary>
    /// A negative number sets the clock back. The two seconds afterwards are needed because the
    /// game notices the new date only while it runs.
    /// </summary>
    private static void Pass(double days)
    {
        Clock.SetDate(Clock.Now.AddDays(days));
        Headless.Run(2);
    }
}
