/*
 * Checks how prizes fly to the counters, how prizes are named, how a countdown ends and when
 * windows that ask to open by themselves may do so. Nearly all tests open a race first, change the
 * shared controllers, and then let game time pass with Headless.Run, Headless.Frames or RunUntil
 * before they look at the result. Time moves only through these calls, so their durations are part
 * of what is tested. The Doorbell tests pass a callback for each visitor, and what the callbacks
 * record shows which window came and when.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Code that many screens share: for prizes, countdowns and windows that open by themselves.</summary>
public class PrizeTests : RaceTest
{
    [Fact]
    public void APrizeFliesToTheCounterThatShowsItAndTheRoadDoesNotRepeatIt()
    {
        OpenRace();
        GUIController gui = GUIController.instance;
        PlayerAmountController.Instance.PremiumAmount += 5;
        // The counter of soft money is passed along, yet the diamonds must end at the premium
        // counter, because that one shows their unit.
        PrizeFlight.Fly(ShownPrize.Of(UnitType.Premium, 5), gui.cashBarController.softMoney);
        Headless.Run(0.4);
        Assert.Equal(5, Flying().Count);
        RectTransform counter = gui.cashBarController.premiumMoney.Icon;
        // The list is taken while the diamonds fly. Flying() leaves out inactive items, so asking
        // again after the landing would find none, and the check of their end positions would pass
        // without checking anything.
        List<FxItem> diamonds = Flying();
        RunUntil(() => diamonds.TrueForAll(static diamond => !diamond.isActive), 5);
        Assert.All(diamonds, diamond => Assert.True((diamond.Transform.Position - counter.Middle).Length() < 1f));

        static List<FxItem> Flying() => World.All<FxItem>(includeInactive: false);
    }

    /// <summary>The calendar and the quests pay first, and then let the prize fly. Other prizes are in the air when a box comes.</summary>
    [Fact]
    public void NothingFliesWhileABoxCoversTheCounters()
    {
        OpenRace();
        GUIController gui = GUIController.instance;
        PlayerAmountController wallet = PlayerAmountController.Instance;
        wallet.PremiumAmount = 3;
        PrizeFlight.Fly(ShownPrize.Of(UnitType.Premium, 3), gui.cashBarController.softMoney);
        Headless.Run(0.2);
        Assert.NotEmpty(World.All<FxItem>(includeInactive: false));
        // The box arrives while the first diamonds are still in the air, so both the old flight
        // and the one started below must stay out of sight.
        Race.RotateCarsds(BoxType.Iron, true, 1);
        wallet.PremiumAmount += 5;
        PrizeFlight.Fly(ShownPrize.Of(UnitType.Premium, 5), gui.cashBarController.softMoney);
        for (int i = 0; i < 30; i++)
        {
            // The box may bring items of its own. Only those two levels below the PrizeFlight
            // object count here, and every frame is checked, so that even a short flash fails the
            // test.
            Assert.DoesNotContain(World.All<FxItem>(includeInactive: false), static item => item.Transform.Parent!.Parent!.Object.Name == nameof(PrizeFlight));
            Headless.Frames(1);
        }
        Race.boxController.Close();
        Headless.Run(2);
        // Both payments, 3 and 5, must show once the box is gone, although the second prize has
        // not been seen flying.
        Assert.Equal("8", gui.cashBarController.premiumMoney.Text);
        // A new flight after the box shows that the box holds flights back only while it is there.
        PrizeFlight.Fly(ShownPrize.Of(UnitType.Premium, 1), gui.cashBarController.softMoney);
        Headless.Run(0.2);
        Assert.NotEmpty(World.All<FxItem>(includeInactive: false));
    }

    [Fact]
    public void PrizesOfMoreThanOneHaveAPluralName()
    {
        OpenRace();
        ShownPrize[] prizes =
        [
            LiveOpsRewardsSO.ToPrize(LiveOpsPrizeType.Card_legendary, 1, 0), LiveOpsRewardsSO.ToPrize(LiveOpsPrizeType.Card_legendary, 3, 0),
            ShownPrize.GarageBlueprints(12), ShownPrize.Blueprints(1), PackPrizes.Perk(PerkType.CriticalNitro, 2), ShownPrize.Box(BoxType.Golden, 2),
        ];
        Assert.Equal(["Legendary card", "Legendary cards", "Garage blueprints", "Blueprint", "Nitro charges", "Golden boxes"], prizes.Select(static prize => prize.Name));
        Assert.All(Enum.GetValues<LiveOpsPrizeType>(), static type => Assert.DoesNotContain("#", LiveOpsRewardsSO.ToPrize(type, 3, 1).Name, StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(WelcomePack.RewardType.booster, "Super fuel")]
    [InlineData(WelcomePack.RewardType.crewMember, "Nadia Volt")]
    public void CardsInAnOfferShowTheNameOfTheirBoosterOrCrewMember(WelcomePack.RewardType type, string whose)
    {
        OpenRace();
        // The reward itself carries the number 0. The 5 in "5 cards" comes from this
        // configuration, so it has to be set before the prize is made.
        FirebaseRemoteHelper.cardsDropConfig = new CardsDropConfig { special_pack_card_amount = 5 };
        ShownPrize prize = PackPrizes.Of(new WelcomePack.Reward(type, number: 0));
        Assert.Equal((whose, "5 cards"), (prize.Name, prize.Amount));
    }

    /// <summary>The achievements window has its own counter of diamonds, but none of tickets.</summary>
    [Theory]
    [InlineData(UnitType.Collect)]
    [InlineData(UnitType.Premium)]
    public void APrizeFliesToNoCounterThatAWindowHides(UnitType unit)
    {
        OpenRace();
        GUIController gui = GUIController.instance;
        PlayerAmountController.Instance.CollectAmount = 5;
        gui.ShowAchievments();
        Headless.Run(1);
        PrizeFlight.Fly(ShownPrize.Of(unit, 1), gui.achievmentsPane);
        Headless.Run(0.1);
        // The target is read from the spawner under PrizeFlight, so the test needn't wait for a
        // landing. Single also demands that the prize has just one spawner.
        Vector3 end = World.All<FxSpawner>().Single(static spawner => spawner.Transform.Parent!.Object.Name == nameof(PrizeFlight)).endPos.Position;
        // This is the counter in the cash bar, behind the open window. For diamonds the window has
        // a counter to fly to instead, and for tickets the flight must end somewhere else as well.
        AmountChip behind = unit == UnitType.Collect ? gui.cashBarController.collectMoney : gui.cashBarController.premiumMoney;
        Assert.NotEqual(behind.Icon.Middle, end);
    }

    [Fact]
    public void ACountdownFollowsTheServersClockAndEndsOnce()
    {
        Label label = Texts.Add(SceneObject.Ui("Root").Transform, "", Look.Body);
        Countdown countdown = Countdown.On(label);
        int ends = 0;
        // 7320 seconds are exactly 2 h 2 min. After 61 seconds 7259 are left, which is 2 h and 59
        // s, and the label must say "2h 1m": a minute that has begun counts as a whole one.
        countdown.Until(ServerClock.Now.AddSeconds(7320), () => ends++);
        Assert.Equal("2h 2m", label.Text);
        Headless.Run(61);
        Assert.Equal("2h 1m", label.Text);
        label.Object.Active = false;
        // The date jumps past the end while the label is inactive. The callback must wait until
        // the label is active again, and then run once, even though two more seconds pass.
        Clock.SetDate(Clock.Now.AddHours(3));
        Headless.Run(1);
        Assert.Equal(0, ends);
        label.Object.Active = true;
        Headless.Run(2);
        Assert.Equal(("0s", 1), (label.Text, ends));
    }

    /// <summary>The service may answer while the game still loads.</summary>
    [Fact]
    public void AWindowThatIsRequestedBeforeTheRaceOpensOnceThereIsOne()
    {
        bool hasCome = false;
        // There is no race yet, so nothing can open. The request must be kept and not dropped,
        // because it is not repeated after OpenRace.
        Doorbell.Ring(Visitor.CupEnd, () => hasCome = true);
        Headless.Run(1);
        OpenRace();
        RunUntil(() => hasCome, 5);
    }

    [Fact]
    public void WindowsThatOpenByThemselvesComeOneAtATimeAndHardlyEverDuringABossFight()
    {
        // Keep trophies away during the test.
        TrophyController.Instance.showData.Clear();
        TrophyController.Instance.showData.Add(new TrophyShowData(0f, 1000f, 1000f));
        OpenRace();
        GUIController gui = GUIController.instance;
        List<string> came = [];
        GameController.isBossBattle = true;
        Doorbell.Ring(Visitor.Rating, () => Come("rating"));
        Doorbell.Ring(Visitor.Offer, () => Come("old offer"));
        // A second request of the same visitor replaces the first, so "old offer" must never
        // appear in the list.
        Doorbell.Ring(Visitor.Offer, () => Come("offer"));
        // The condition of this request is false whenever it is asked, so the calendar never
        // comes, even when its turn would be due.
        Doorbell.Ring(Visitor.Calendar, () => Come("calendar"), static () => false);
        Headless.Run(5);
        Assert.Empty(came);
        GameController.isBossBattle = false;
        // An open window keeps visitors away just as a boss fight does. The loop below closes it
        // first.
        gui.ShowInfoPopup("popup_ok");
        Doorbell.Ring(Visitor.WelcomeBack, () => Come("welcome"));
        Headless.Run(5);
        Assert.Empty(came);
        GameController.isBossBattle = true;
        // The order differs from that of the requests: rating rang first but comes last. The first
        // round still runs during a boss fight, which holds back offer and rating but not welcome.
        // The flag is cleared only after that round.
        foreach (string expected in (string[])["welcome", "offer", "rating"])
        {
            gui.CloseAllWindows();
            Headless.Run(5);
            Assert.Equal(expected, came.Last());
            GameController.isBossBattle = false;
        }
        gui.CloseAllWindows();
        Headless.Run(5);
        Assert.Equal(3, came.Count);

        void Come(string who)
        {
            came.Add(who);
            // Each visitor leaves a window open, which blocks the next one until the loop closes
            // all windows. Without it, several could come in one round.
            gui.ShowInfoPopup("popup_ok");
        }
    }

    /// <summary>After a lesson, most windows wait for a minute, so that the player can try what they have learnt.</summary>
    [Theory]
    [InlineData(Visitor.SavedGame, false, 0.5, 0, 2)]
    [InlineData(Visitor.Calendar, false, 0.5, 180, 180)]
    [InlineData(Visitor.Calendar, false, 3, 1, 4)]
    [InlineData(Visitor.WelcomeBack, true, 3, 0, 2)]
    [InlineData(Visitor.Nickname, true, 3, 59, 150)]
    public void AWindowThatOpensByItselfWaitsForAGoodMomentAndIgnoresTapsAtFirst(Visitor who, bool isAfterLesson, double tapEvery, double earliest, double latest)
    {
        OpenRace();
        // The car is too weak to reach a boss during the test.
        SetStrength(0.001);
        if (isAfterLesson)
        {
            TutorialController.StartBossLoseTutorial();
            Headless.Run(1);
            TutorialController.FinishAds();
            TutorialGUIControllsr.instance.lessons[TutorialType.BossLose].BreakOff();
        }
        // Zero means that no window has opened yet. The loop and the checks after it rely on this.
        double opened = 0;
        int answers = 0;
        double start = Clock.TimeAsDouble;
        Doorbell.Ring(who, () =>
        {
            opened = Clock.TimeAsDouble - start;
            GUIController.instance.ShowInfoPopup("popup_ok", () => answers++);
        });
        // Moves frame by frame, with a tap whenever tapEvery seconds have passed, for at most 180
        // seconds. With a tap every 0.5 seconds, the calendar never finds a quiet moment.
        for (double tap = start; opened == 0 && Clock.TimeAsDouble < start + 180;)
        {
            Headless.Frames(1);
            if (Clock.TimeAsDouble < tap)
                continue;
            Finger.TapRoad();
            tap = Clock.TimeAsDouble + tapEvery;
        }
        // A window that never opened counts as 180, so the range 180 to 180 means "not at all".
        Assert.InRange(opened > 0 ? opened : 180, earliest, latest);
        if (opened == 0)
            return;
        // A tap right after the opening may have been meant for the road, so the button must not
        // react. One second later it does, and the single answer shows that the first tap had no
        // late effect.
        Assert.False(Finger.TryTap("InfoOk"));
        Headless.Run(1);
        Finger.TapOn("InfoOk");
        Assert.Equal(1, answers);
    }

    [Fact]
    public void IfThePlayerNeverStopsTappingOneWindowOpensAfterEachBoss()
    {
        // Keep trophies and bosses away during the test.
        TrophyController.Instance.showData.Clear();
        TrophyController.Instance.showData.Add(new TrophyShowData(0f, 1000f, 1000f));
        OpenRace();
        SetStrength(0.001);
        List<Visitor> came = [];
        Doorbell.Ring(Visitor.Calendar, () => came.Add(Visitor.Calendar));
        Doorbell.Ring(Visitor.Offer, () => came.Add(Visitor.Offer));
        TapFor(10);
        Assert.Empty(came);
        // A victory with isFirst set to false brings no window here. The pair below brings exactly
        // one, though two visitors are waiting.
        BossResult.instance.ShowWin("", 10, 1f, isFirst: false);
        TapFor(10);
        Assert.Empty(came);
        // The second of these victories isn't celebrated, because it comes so soon. But it may be the last one before a real fight.
        BossResult.instance.ShowWin("", 10, 1f, isFirst: false);
        BossResult.instance.ShowWin("", 10, 1f, isFirst: true);
        TapFor(10);
        Assert.Equal([Visitor.Calendar], came);
        BossResult.instance.ShowLoss("", isLate: false);
        TapFor(10);
        Assert.Equal([Visitor.Calendar, Visitor.Offer], came);

        // If the player has a window open right after a boss fight, no other window opens when they close it.
        Doorbell.Ring(Visitor.Rating, () => came.Add(Visitor.Rating));
        GUIController.instance.ShowOptions();
        BossResult.instance.ShowLoss("", isLate: false);
        Headless.Run(5);
        GUIController.instance.CloseAllWindows();
        TapFor(10);
        Assert.Equal(2, came.Count);

        static void TapFor(int seconds)
        {
            // Four taps a second leave pauses of only 0.25 seconds, so 10 seconds make 40 taps
            // without a quiet moment.
            for (int tap = 0; tap < seconds * 4; tap++)
            {
                Finger.TapRoad();
                Headless.Run(0.25);
            }
        }
    }

    [Fact]
    public void AWindowThatClosesDuringAHireIsGoneAfterwards()
    {
        OpenRace();
        GUIController gui = GUIController.instance;
        gui.ShowInfoPopup("popup_ok");
        // A window closed during a hire stays in the queue for the back button. The queue must be
        // empty as soon as the hire ends, without a frame in between.
        gui.crewHiring = true;
        gui.infoPopup.Close();
        Assert.False(gui.IsBackQueueEmpty());
        gui.crewHiring = false;
        Assert.True(gui.IsBackQueueEmpty());
    }
}
