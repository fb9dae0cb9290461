using System;
using System.Linq;
using Balance;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

/// <summary>A new player's first seven evenings, with one data folder and one service.</summary>
public sealed class FirstWeekTests : RaceTest
{
    private const int GuildPrice = 200;

    private readonly TestService service = new();
    private readonly Shopper shopper = new(Habits.Active);
    private Pupil pupil = new();
    private int quests;
    private int boxes;
    private int cardLevels;
    private int cupsJoined;
    private int cupsPaid;

    private static PlayerAmountController Wallet => PlayerAmountController.Instance;

    private static int Cards => CardManager.Instance.GetAllCardsCount();

    private static CarManager Cars => CarManager.Instance;

    /// <summary>What the next start must not change. Cash is left out, because the car earns some while the game is closed.</summary>
    private static (int Stage, int Ascends, int Crew, int Cards, int Cars, int Car, double Diamonds, bool HasGuild) Belongings =>
    (
        StageNumber, PlayerDataController.AscendsCount, AscendManager.GetOwnedAscendsCount(), Cards, Cars.GetUnlockCarsCount(), Cars.GetCurrentCarID(),
        Wallet.PremiumAmount.GetValue(), GuildManager.IsPlayerInGuild);

    private static string WithinReach => string.Join(' ', World.All<Button>(includeInactive: false)
        .Where(static button => button.State != ButtonState.Off && Pointers.Reaches(button, out _)).Select(static button => button.Object.Name));

    [Fact]
    public void InTheFirstWeekAPlayerFindsUsesAndKeepsEveryFeature()
    {
        using var folder = new TempFolder();
        DateTime evening = new(2026, 3, 2, 18, 0, 0, DateTimeKind.Utc);
        for (int day = 1; day <= 7; day++)
        {
            Begin(folder.Path, evening.AddDays(day - 1));
            if (day == 1)
                Play(static () => TutorialController.tutorialFinished && TutorialController.GetCardTutorialFinish() && !TutorialController.IsRunning, 15);
            Do(TakeGift);
            Assert.Equal(day, DailyManager.Instance.GetLastDaily());
            // The player can't finish the first league on the first evening. On the second, the cash earned overnight helps.
            bool isFirstRun = PlayerDataController.AscendsCount == 0;
            Play(static () => PlayerDataController.AscendsCount == 0 && StageNumber > 50, day > 1 && isFirstRun ? 45 : 10);
            Do(ClaimQuestsAndAwards);
            Do(OpenBox);
            // Blueprints are drawn for random cars, so perhaps no car has enough by now.
            if (day == 7 && Cars.GetUnlockCarsCount() == 1)
                Cars.AddBlueprints(2, Cars.GetMissingBlueprints(2));
            Do(UnlockCar);
            if (isFirstRun && StageNumber > 50)
                Do(AscendAndHire);
            else if (!isFirstRun)
                Do(RaceForCup);
            if (!GuildManager.IsPlayerInGuild && !isFirstRun && Wallet.PremiumAmount >= GuildPrice)
                Do(FoundGuild);
            GoHome();
            Assert.Equal("", Log.LastError);

            var left = Belongings;
            // Every third evening the game ends without Quit, as in a power cut.
            if (day % 3 == 0)
                Settings.FlushNow();
            else
                Loop.Quit();
            Begin(folder.Path, Clock.UtcNow.AddSeconds(5));
            Assert.Equal(left, Belongings);
            Loop.Quit();
        }
        Assert.True(quests > 5 && boxes > 2 && cardLevels > 0, $"{quests} quests, {boxes} boxes, {cardLevels} levels of cards");
        Assert.Equal((1, 1, true), (cupsJoined, cupsPaid, GuildManager.IsPlayerInGuild));
        Assert.True(Cars.GetUnlockCarsCount() > 1);
    }

    /// <summary>Closes all windows, then does something that begins in the race.</summary>
    private void Do(Action task)
    {
        GoHome();
        task();
    }

    private void TakeGift()
    {
        // On some days the calendar opens by itself.
        Headless.Run(2);
        if (!Finger.TryTap("CollectDaily"))
            Tap("hud_daily", "CollectDaily");
    }

    private void ClaimQuestsAndAwards()
    {
        Tap("hud_daily", "Segment 1");
        for (; Finger.TryTap("Claim"); quests++)
            Headless.Run(1.5);
        GoHome();
        Tap("hud_awards");
        double diamonds = Wallet.PremiumAmount.GetValue();
        if (Finger.TryTap("CollectAll"))
            Assert.True(Wallet.PremiumAmount > diamonds);
    }

    private void OpenBox()
    {
        if (Wallet.CollectAmount >= BoxesContainer.Instance.GetBox(BoxType.Iron).collectCost)
        {
            int cards = Cards;
            Tap("TabCards", "BuyIron", "BuyBoxYes");
            Assert.Equal(cards + BoxesContainer.Instance.GetBox(BoxType.Iron).cardCount, Cards);
            boxes++;
            Watch(static () => CardBoxController.cardPackExist);
        }
        GoHome();
        Tap("TabCards", "OpenAlbum");
        if (Finger.TryTap("UpgradeCard"))
            cardLevels++;
    }

    /// <summary>Takes the free blueprints of the day, then unlocks all cars that have enough.</summary>
    private void UnlockCar()
    {
        Tap("TabShop");
        if (Finger.TryTap("BuyBlueprintPack"))
            Watch(static () => CardBoxController.cardPackExist);
        GoHome();
        Tap("hud_garage");
        GarageController garage = World.One<GarageController>()!;
        int first = garage.currentCarNumber;
        do
        {
            if (Cars.CanUnlockCar(garage.currentCarNumber))
            {
                Tap("BuyBlueprints");
                Assert.True(Cars.IsCarUnlock(garage.currentCarNumber));
                Headless.Run(3);
            }
            Tap("NextCar");
        }
        while (garage.currentCarNumber != first);
    }

    private void AscendAndHire()
    {
        // The lesson about ascending comes first.
        Play(static () => TutorialController.AscendTutorialEnd(), 1);
        Tap("TabSkills", "OpenAscend", "Ascend", "AscendGo", "AscendCollect");
        Assert.Equal((1, 1), (PlayerDataController.AscendsCount, StageNumber));
        GoHome();
        for (int crew = 1; crew <= 2; crew++)
        {
            Tap("TabCrew", "HireCrew");
            Assert.Equal(crew, AscendManager.GetOwnedAscendsCount());
            Watch(static () => GUIController.instance.crewHiring);
            GoHome();
        }
    }

    private void RaceForCup()
    {
        if (TournamentManager.ToCollect != null)
        {
            var before = (Wallet.PremiumAmount, Wallet.CollectAmount, GarageManager.Instance.GrageBlueprints);
            Tap("hud_cup", "ClaimTournament");
            Headless.Run(5);
            Assert.NotEqual(before, (Wallet.PremiumAmount, Wallet.CollectAmount, GarageManager.Instance.GrageBlueprints));
            Assert.Null(TournamentManager.ToCollect);
            cupsPaid++;
        }
        else if (cupsJoined == 0)
        {
            // Joining a cup begins a new run, so the game asks first.
            Tap("hud_cup", "JoinTournament", "YesNoYes", "AscendCollect");
            Assert.NotNull(TournamentManager.Current?.Ends);
            cupsJoined++;
        }
    }

    private void FoundGuild()
    {
        Tap("hud_guild", "GuildFound");
        GUIController.instance.createGuildPopup.nameField.Focus();
        InputFeed.Text("Slow Lane Legends");
        Headless.Frames(3);
        Finger.TapOn("GuildCreate");
        Headless.Run(2);
        Assert.True(GuildManager.IsPlayerInGuild);
    }

    private void Begin(string folder, DateTime date)
    {
        StartApp(folder, date, isNew: true, service);
        Headless.Run(1);
        pupil = new Pupil();
    }

    /// <summary>Taps buttons one after the other, each as soon as it is there.</summary>
    private void Tap(params string[] buttons)
    {
        foreach (string button in buttons)
        {
            for (int tries = 1; !Finger.TryTap(button); tries++)
            {
                Assert.True(tries < 200, $"The player can't tap '{button}', only {WithinReach}.");
                Listen();
                // A window may have opened by itself and cover the button.
                if (button == buttons[0] && tries % 10 == 0)
                    GoHome();
                Headless.Run(0.2);
            }
            Headless.Run(1);
        }
    }

    /// <summary>Taps until a show, such as an opening box, has ended.</summary>
    private static void Watch(Func<bool> isOn)
    {
        for (int taps = 0; isOn(); taps++)
        {
            Assert.True(taps < 200, "The animation doesn't end, even after 200 taps.");
            Finger.TapRoad();
            Headless.Run(0.4);
        }
        Headless.Run(0.5);
    }

    /// <summary>Follows all lessons that run. While one scene replaces another, there are none.</summary>
    private void Listen()
    {
        while (World.One<TutorialGUIControllsr>() != null && pupil.Listen())
            Headless.Run(0.1);
    }

    /// <summary>Closes whatever is open, until only the race is left.</summary>
    private void GoHome()
    {
        for (int tries = 0; tries < 100; tries++)
        {
            Listen();
            if (World.One<GUIController>() is not { } gui || CardBoxController.cardPackExist)
                Finger.TapRoad();
            else if (!Finger.TryTap("MenuClose") && !Finger.TryTap("Decline"))
            {
                if (gui.IsBackQueueEmpty())
                    return;
                InputFeed.Press(Key.Back);
            }
            Headless.Run(0.6);
        }
        Assert.Fail("There is no way back to the road: " + WithinReach);
    }

    /// <summary>Taps, buys the best parts, and after a lost boss fight earns cash and tries again.</summary>
    private void Play(Func<bool> until, double minutes)
    {
        double end = Clock.UnscaledTimeAsDouble + (minutes * 60);
        double cash = 0;
        for (int round = 1; !until() && Clock.UnscaledTimeAsDouble < end; round++)
        {
            Listen();
            if (!GUIController.instance.IsBackQueueEmpty() && !TutorialController.IsRunning)
                GoHome();
            if (round % 3 == 0 && TutorialController.GetUpgradeTutorialFinish())
            {
                shopper.Visit((Wallet.SoftAmount.GetValue() - cash) / 3);
                cash = Wallet.SoftAmount.GetValue();
            }
            if (round % 40 == 0)
                Finger.TryTap("BossBattle");
            for (int tap = 0; tap < 5; tap++)
            {
                Finger.TapRoad();
                // The race is not looked at here, so a few long frames are enough.
                Headless.Frames(2, 0.075);
            }
        }
    }
}
