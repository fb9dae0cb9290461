/*
 * Plays the lessons with a Pupil, who taps what the screen offers, and checks what the player has
 * at the end. A test usually writes the save first, through the preferences and managers, and then
 * calls OpenRace, which starts from that state; OpenBefore does both for one lesson. Follow plays
 * until a condition holds or the time runs out, and can crash the game once at each step, to show
 * that a restart neither loses nor doubles a gift. FaceBoss and Lose bring about the fights on
 * which some lessons depend.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Engine.Tests;
using Xunit;

namespace Game.Tests;

/// <summary>The tutorials, played by a new player who knows only what they show.</summary>
public sealed class TutorialTests : RaceTest
{
    /// <summary>What the lessons give: car, keys, blueprints, cards, part, skill.</summary>
    private static (int, int, int, int, int, int) Belongings =>
    (
        CarManager.Instance.GetCurrentCarID(),
        PerkManager.Instance.GetCount(PerkType.CarChange),
        CarManager.Instance.GetBlueprints(1),
        (CardManager.Instance.GetCardsCount(CardType.Rare, 0) * 10) + CardManager.Instance.GetLevel(CardType.Normal, 0),
        BasicUpgradeParametersManager.GetUpgradeLv(BasicUpgradeType.SteeringWheel),
        SkillsManager.GetSkillLv(0));

    /// <summary>
    /// The two flags alone don't tell that the last lesson has left the screen, so none may be
    /// running either.
    /// </summary>
    private static bool KnowsAll => TutorialController.tutorialFinished && TutorialController.GetCardTutorialFinish() && !TutorialController.IsRunning;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ANewPlayerIsLedToTheEndAndAKillAfterAnyStepCostsAndGivesNothing(bool kills)
    {
        OpenRace(isNew: true);
        var seen = new HashSet<TutorialStep>();
        // Passing the set switches the kills on, and null means no kills. The callback runs after
        // each look of the pupil. It waits for the end of the lesson about parts, so the fights
        // before it are played with the strength that the lessons give.
        Follow(() => KnowsAll, 900, kills ? seen : null, () =>
        {
            // The way to the second stage isn't tested here, so make it short.
            if (TutorialController.GetUpgradeTutorialFinish() && !TutorialController.IsRunning)
                SetStrength(200);
        });
        // Both runs must end with the same things. The fourth number packs two: 12 is one rare
        // card times 10, plus level 2 of the normal card.
        Assert.Equal((1, 0, 0, 12, 1, 1), Belongings);
        Assert.NotEqual("", GameController.playerNickname);
        Assert.False(GUIController.instance.menuButtonsGroup.Interactable is false);
    }

    /// <summary>The player gets their first own car only when its row is back. The first box needs no row.</summary>
    [Fact]
    public void MissingRowsInTablesStopNoLesson()
    {
        using var folder = new TempFolder();
        DataFolder.Open(folder.Path);
        // Keeps the first lines of each table and ends it with a row that can't be read, so the
        // later rows are missing as well. This has to happen before OpenRace, where the damage is
        // reported.
        foreach ((string table, int damaged) in new[] { ("car_parameters", 2), ("boxes_parameters", 1) })
            Tables.Download(table, string.Join('\n', ContentManager.LoadLines(table)[..damaged]) + "\n?");
        OpenRace(isNew: true);
        // Takes the expected error out of the log. If it stayed there, the pupil's first Act would
        // fail, because it accepts no logged errors.
        Assert.Contains("the row is left out", Log.TakeError());
        Follow(static () => KnowsAll, 900, null, static () =>
        {
            if (TutorialController.GetUpgradeTutorialFinish() && !TutorialController.IsRunning)
                SetStrength(200);
        });
        // The car is the one difference from the run with whole tables: it is still 0, not 1. The
        // key and the blueprints are used up all the same.
        Assert.Equal((0, 0, 0, 12, 1, 1), Belongings);
        GUIController.instance.CloseAllWindows();
        Headless.Run(1);
        // The garage can't be opened while the car's row is missing, neither by its button nor by
        // a direct call.
        GUIController.instance.ShowGarage();
        Assert.Equal((false, false), (Finger.IsWithinReach("hud_garage"), GUIController.instance.garage.isOpened));
        RestartApp();
        // The car arrives after the restart with nothing else changed, so the save has kept the
        // claim to it.
        Assert.Equal((1, 0, 0, 12, 1, 1), Belongings);
    }

    /// <summary>A lesson that was still waiting when the game was closed comes after the next start, even in a warm-up.</summary>
    [Theory]
    [InlineData(false, 51, 1)]
    [InlineData(true, 51, 1)]
    [InlineData(false, 51, 20)]
    [InlineData(false, 61, 1)]
    public void TheAscendIsLockedUntilItsLessonAfterTheLeague(bool kills, int stage, int opponent)
    {
        // Marks all lessons as known first and then takes one back. The other way round, KnowAll
        // would overwrite the open lesson.
        TutorialController.KnowAll();
        PlayerPrefsController.SetBool("AscendTutorialFinish", false);
        PlayerDataController.maxRace.Value = 50;
        StagesManager.Init();
        StagesManager.Reset(stage, opponent);
        OpenRace(isNew: true);
        Assert.True(MenuPanel.instance.lockerController.GetLockerState(2));
        // An empty set is enough to switch the kills on, because Follow fills it itself. Only null
        // switches them off.
        Follow(static () => TutorialController.AscendTutorialEnd(), 120, kills ? [] : null);
        Assert.False(MenuPanel.instance.lockerController.GetLockerState(2));
        Headless.Run(1);
        // The lesson explains the ascend but doesn't carry it out, so the count stays 0 and the
        // race goes on.
        Assert.Equal((0, false, false), (PlayerDataController.AscendsCount, Race.GameStop, TutorialController.IsRunning));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AfterTheFirstLostBossThePlayerGetsABetterEngineOnceAndFightsAgain(bool kills)
    {
        TutorialController.KnowAll();
        // The lesson after a lost boss depends on the lesson about cards still being open, so that
        // flag is the one to clear.
        PlayerPrefsController.SetBool("CardTutorialFinish", false);
        PlayerAmountController.Instance.SoftAmount = 7;
        StagesManager.Init();
        StagesManager.Reset(1, 20);
        OpenRace(isNew: true);
        Lose();
        Assert.True(TutorialController.IsIn(TutorialType.BossLose));
        if (kills)
        {
            Follow(static () => TutorialController.GetStep() == TutorialStep.BuyEngine, 30);
            // This is all the cash at this step, not just the present. Taking it away after the
            // crash leaves the player unable to pay for the engine, unless the lesson gives the
            // present a second time.
            BigNumber gift = PlayerAmountController.Instance.SoftAmount;
            RestartApp(crash: true);
            PlayerAmountController.Instance.SoftAmount -= gift;
            Lose();
            Follow(static () => TutorialController.GetStep() == TutorialStep.BossFight, 30);
            // The second lesson went on to the fight and the engine is still at level 0, so the
            // present wasn't repeated and the lesson didn't get stuck on a part that the player
            // can't pay for.
            Assert.Equal(0, BasicUpgradeParametersManager.GetUpgradeLv(BasicUpgradeType.Engine));
            return;
        }
        Follow(static () => !TutorialController.IsRunning, 60);
        Assert.Equal((true, 1), (GameController.isBossBattle, BasicUpgradeParametersManager.GetUpgradeLv(BasicUpgradeType.Engine)));
    }

    /// <summary>A text that only announces the next step already points at the place for it.</summary>
    [Theory]
    [InlineData(TutorialType.Basic, TutorialStep.BeatMoreOpponentsPopup, TutorialStep.GetBlueprint)]
    [InlineData(TutorialType.Cards, TutorialStep.CollectInfo, TutorialStep.CardPacks)]
    [InlineData(TutorialType.Cards, TutorialStep.CardPacks, TutorialStep.CardAnimation)]
    [InlineData(TutorialType.BossLose, TutorialStep.BossLoseStart, TutorialStep.BuyEngine)]
    [InlineData(TutorialType.Ascending, TutorialStep.AscendInfo, TutorialStep.AscendAction)]
    public void ATapWhereTheHandAlreadyPointsDoesTheNextStep(TutorialType type, TutorialStep announced, TutorialStep after)
    {
        OpenBefore(type);
        // This lesson starts only after a defeat. The others come by themselves once the race is
        // open.
        if (type == TutorialType.BossLose)
            Lose();
        Follow(() => TutorialController.GetStep() == announced, 60);
        // Gives the hand time to appear and settle, since its tip is read only once, on the next
        // line.
        Headless.Run(4);
        Vector3 tip = World.All<TappingHand>(includeInactive: false).Find(static hand => hand.IsShown)!.Tip;
        // The tip is in world units and the finger taps in pixels. At 100 pixels per unit, for
        // example, a tip at (1.5, 2) is tapped at (150, 200).
        Finger.Tap(new Vector2(tip.X, tip.Y) * Screen.PixelsPerUnit);
        // Only the step with the card animation has a pack on the screen, so the second value also
        // shows that the tap really opened the box.
        Assert.Equal((after, after == TutorialStep.CardAnimation), (TutorialController.GetStep(), CardBoxController.cardPackExist));
    }

    [Fact]
    public void TheFreeBoxShowsItsPriceAgainOnceThePlayerHasIt()
    {
        OpenBefore(TutorialType.Cards);
        Follow(static () => TutorialController.GetStep() == TutorialStep.CardPacks, 60);
        // Read while the lesson offers the box. Once the pack is there, the same button must show
        // another text.
        string free = Price();
        Follow(static () => CardBoxController.cardPackExist, 60);
        Assert.NotEqual(free, Price());

        static string Price() => CardsMenuController.instance!.FirstBox.Object.Get<ActionButton>()!.Text;
    }

    /// <summary>
    /// The player hasn't had the lesson about cards yet. They are away for two nights, in the warm-up before a boss.
    /// </summary>
    [Fact]
    public void TheTimeAwayBeforeTheFirstCardsIsPaidOnceRightAfterThem()
    {
        OpenBefore(TutorialType.Cards);
        StagesManager.Reset(2, 20);
        // The restarts below are crashes, so the new place in the stages is saved by hand
        // beforehand.
        PlayerPrefsController.SaveAll();
        for (int night = 0; night < 2; night++)
        {
            // The clock moves on before the restart, so the game finds ten hours gone at each
            // start. The lesson about cards is still open, so the first night can't be paid and
            // has to be added to the second.
            Clock.SetDate(Clock.UtcNow.AddHours(10));
            RestartApp(crash: true);
        }
        Assert.Equal(GameModeEnum.Farming, GameManager.gameModeEnum);
        RunUntil(static () => TutorialController.IsIn(TutorialType.Cards), 5);
        Follow(TutorialController.GetCardTutorialFinish, 120);
        AdOffPopup welcome = GUIController.instance.adOffPopup!;
        RunUntil(() => welcome.isActive, 5);
        // Two nights of 10 hours make 20 * 3600 = 72,000 seconds, give or take 5. If the second
        // start had replaced the first night, this would be 36,000.
        Assert.Equal(20 * 3600f, AddSoftFromOff.GetTimeSinceExit(), 5f);
        welcome.Collect();
        Headless.Run(5);
        // Counts whole tens of seconds. About 5 seconds have passed since the payment, and 5 / 10
        // rounds down to 0, so the time starts anew and the nights can't be paid twice.
        Assert.Equal((false, 0f), (welcome.isActive, MathF.Floor(AddSoftFromOff.GetTimeSinceExit() / 10f)));
    }

    /// <summary>The golden box comes once, however often the game is killed on the way to the sets.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ThePlayerIsLedToTheFirstSetWithAllItsCards(bool kills)
    {
        PlayerPrefsController.Init();
        PassTutorials();
        PlayerPrefsController.SetString("cardSetTutStep", "news");
        PlayerDataController.maxRace.Value = 55;
        StagesManager.Init();
        StagesManager.Reset(5, 1);
        OpenRace(isNew: true);
        CardSetTutorialController.TriggerTutorial();
        var pupil = new Pupil();
        string killedAt = "";
        // The loop needs both conditions, because the lesson can be completed while its last
        // window is still showing. The time limit is checked at the end of each round.
        for (double end = Clock.TimeAsDouble + 300; !CardSetTutorialController.IsCompleted || CardSetTutorialController.isShowing;)
        {
            pupil.Act();
            string step = PlayerPrefsController.GetString("cardSetTutStep", "");
            // The step comes from the save, and the last one with a kill is remembered, so each
            // new step gets one crash and the player can then get past it.
            if (kills && CardSetTutorialController.isShowing && step != killedAt && !CardSetTutorialController.IsCompleted)
            {
                killedAt = step;
                RestartApp(crash: true);
                // A new pupil is needed because the old one may still hold a waiting time from
                // before the restart. The time limit is set anew from the clock for the same
                // reason.
                pupil = new Pupil();
                end = Clock.TimeAsDouble + 100;
            }
            Assert.True(Clock.TimeAsDouble < end, "Stuck at " + step);
        }
        CardsSet first = CardSetsData.GetSets()[0];
        Assert.True(first.CanAddLevel());
        // Cards already in the set and cards still in the collection are added up, so it doesn't
        // matter how many the player has placed. The equality is exact: a second golden box would
        // make the sum too large.
        Assert.All(first.cardsInSet, static place => Assert.Equal(
            place.GetDuplicatesRequiredPerLevel() + 1, place.cardsCount + CardManager.Instance.GetCardsCount(place.card.cardType, place.card.cardNumber)));
        Assert.False(Race.GameStop);
    }

    /// <summary>If a save is from before there were tutorials, its player gets no lessons about things that they evidently know.</summary>
    [Theory]
    [InlineData(1, 0, 0, "Basic")]
    [InlineData(1, 3, 0, "Skills")]
    [InlineData(2, 9, 0, "Skills Cards")]
    [InlineData(2, 9, 1, "Cards")]
    [InlineData(3, 9, 0, "")]
    [InlineData(52, 9, 1, "")]
    public void OldSavesGetOnlyTheLessonsThatTheyLack(int stage, int wheel, int skill, string missing)
    {
        // Builds the old save through the managers, without any flag for a lesson. The game has to
        // conclude from stage, parts and skill what the player knows.
        StagesManager.Init();
        StagesManager.Reset(stage, 1);
        PlayerDataController.maxRace.Value = stage - 1;
        BasicUpgradeParametersManager.Init();
        BasicUpgradeParametersManager.SetUpgradeLv(BasicUpgradeType.SteeringWheel, wheel);
        if (skill > 0)
            SkillsManager.SetSkillLv(0, skill);
        OpenRace(isNew: true);
        // An entry is true if the lesson is still to come. Stage 2 with wheel 9 and skill 0 gives
        // false, true, true, and so "Skills Cards".
        bool[] learnt = [stage == 1 && wheel == 0, !TutorialController.GetSkillTutorialFinish() && wheel > 0, !TutorialController.GetCardTutorialFinish() && stage > 1];
        string[] names = ["Basic", "Skills", "Cards"];
        Assert.Equal(missing, string.Join(' ', names.Where((_, i) => learnt[i])));
        Assert.Equal(stage > 51, TutorialController.AscendTutorialEnd());
    }

    [Fact]
    public void TheFirstPartShowsItsDifferenceWhileTheLessonAsksForIt()
    {
        OpenRace(isNew: true);
        Follow(static () => TutorialController.GetStep() == TutorialStep.CloseParts, 200);
        Headless.Run(1.5);
        string shown = MenuPanel.instance.menuGearScore.text.Text;
        // The space before the total matters: it shows that something else, the difference, stands
        // in front of it in the same text.
        Assert.EndsWith(" " + PlayerGearScoreController.GetTotalGearScore().GetAmount(), shown, StringComparison.Ordinal);
    }

    [Fact]
    public void ALessonDoesNotCloseAWindowThatHasJustOpenedByItself()
    {
        PlayerPrefsController.Init();
        TutorialController.KnowAll();
        PlayerPrefsController.SetBool("SkillTutorialFinish", false);
        OpenRace(isNew: true);
        GUIController gui = GUIController.instance;
        Doorbell.Ring(Visitor.Calendar, () => gui.ShowInfoPopup("popup_ok"));
        RunUntil(() => !gui.IsBackQueueEmpty(), 10);
        // The cash is now exactly enough for the first skill, which would start the lesson if no
        // window were open.
        PlayerAmountController.Instance.SoftAmount = SkillsManager.GetSkillUpgradeCost(0);
        Headless.Run(2);
        Assert.Equal((false, false), (gui.IsBackQueueEmpty(), TutorialController.IsRunning));
        gui.CloseAllWindows();
        Headless.Run(0.5);
        // One more coin is enough, because each change of the cash makes the game look again
        // whether the lesson is due. No frame runs before the assertion, so the lesson starts
        // within the change itself.
        PlayerAmountController.Instance.SoftAmount += 1;
        Assert.True(TutorialController.IsIn(TutorialType.Skills));
    }

    /// <summary>The player is buying parts when the boss's time runs out, a stage begins, or the first skill can be paid for.</summary>
    [Theory]
    [InlineData(TutorialType.BossLose)]
    [InlineData(TutorialType.Cards)]
    [InlineData(TutorialType.Skills)]
    [InlineData(TutorialType.Ascending)]
    public void ALessonWaitsUntilThePlayerHasClosedTheMenu(TutorialType type)
    {
        // Starts at the boss, so that for cards and ascend the stage with the lesson begins only
        // when the boss is beaten, while the menu is already open.
        OpenBefore(type, isAtBoss: true);
        if (type != TutorialType.Skills)
            FaceBoss();
        MenuPanel.instance.Show(MenuPanelEnum.BasicUpgrades, force: true, cameraChange: false);
        if (type == TutorialType.Skills)
        {
            PlayerAmountController.Instance.SoftAmount = SkillsManager.GetSkillUpgradeCost(0);
        }
        else if (type == TutorialType.BossLose)
        {
            // The player is far too weak after FaceBoss, so the boss's time runs out and the race
            // falls back to the warm-up.
            RunUntil(static () => GameManager.gameModeEnum == GameModeEnum.Farming, 120);
        }
        else
        {
            int stage = StageNumber;
            // Beats the boss at once, whatever its strength. Afterwards the strength drops to 1,
            // so the player doesn't rush through further stages during the wait.
            SetStrength(1e30);
            RunUntil(() => StageNumber > stage, 10);
            SetStrength(1);
        }
        // Ten seconds would be plenty for the lesson to start, so the menu must be what holds it
        // back. When the menu closes, the lesson has to come without a new trigger.
        Headless.Run(10);
        Assert.Equal((true, false), (MenuPanel.instance.isShow, TutorialController.IsRunning));
        TutorialController.CloseUI();
        RunUntil(() => TutorialController.IsIn(type), 20);
    }

    [Fact]
    public void BeatingTheBossWhileTheMenuIsOpenCancelsTheLessonAboutTheLoss()
    {
        OpenBefore(TutorialType.BossLose);
        FaceBoss();
        MenuPanel.instance.Show(MenuPanelEnum.BasicUpgrades, force: true, cameraChange: false);
        RunUntil(static () => GameManager.gameModeEnum == GameModeEnum.Farming, 120);
        SetStrength(1e6);
        // The loss has already happened and its lesson is waiting behind the menu. This time the
        // player wins, so the next lesson to run must be the one of stage 2.
        ProgressBarController.instance.InitBossBattle();
        RunUntil(static () => TutorialController.IsRunning, 30);
        Assert.Equal((2, TutorialType.Cards), (StageNumber, TutorialController.currentTutorial));
    }

    [Fact]
    public void SkippingClosesTheLessonThatIsShown()
    {
        OpenRace(isNew: true);
        TutorialBox lesson = TutorialGUIControllsr.instance.view.infoPopup;
        RunUntil(() => lesson.Object.ActiveInTree, 20);
        TutorialController.Skip();
        Headless.Run(5);
        Assert.Equal((false, false, false), (lesson.Object.ActiveInTree, TutorialGUIControllsr.instance.view.fade.Object.ActiveInTree, Race.GameStop));
        Assert.True(Race.currentOpponent!.progress < 1f, "The race stands still: the opponent has lost no strength.");
    }

    [Fact]
    public void TheScreenStaysDarkBetweenTwoTexts()
    {
        OpenRace(isNew: true);
        TutorialFade fade = TutorialGUIControllsr.instance.view.fade;
        RunUntil(() => fade.Darkness == 1f, 20);
        // Goes through a single change of text in steps of 0.1 seconds and checks the darkness
        // after each tap, so even a short flicker between the two texts is noticed.
        for (TutorialStep first = TutorialController.GetStep(); TutorialController.GetStep() == first;)
        {
            Headless.Run(0.1);
            Finger.TryTap("TutorialPopup");
            Assert.Equal((true, 1f), (fade.Object.ActiveInTree, fade.Darkness));
        }
    }

    [Fact]
    public void AfterATextTheLightComesBackSlowlyButTapsReachTheRoadAtOnce()
    {
        OpenRace(isNew: true);
        TutorialFade fade = TutorialGUIControllsr.instance.view.fade;
        Follow(static () => TutorialController.GetStep() == TutorialStep.PracticeTapping, 60);
        // The fade must be under way here, neither full nor gone. That makes the tap on the next
        // line meaningful: it has to reach the road while the screen is still partly dark.
        Assert.InRange(fade.Darkness, 0.5f, 0.95f);
        Finger.TapRoad();
        Assert.True(NitroPanel.instance.nitroAmount > 0f);
        Headless.Run(0.2);
        Assert.Equal((0f, false), (fade.Darkness, fade.Object.Active));
    }

    /// <summary>The type of the last tutorial stays set. That must not count as a running tutorial.</summary>
    [Fact]
    public void AFinishedTutorialHoldsNothingBack()
    {
        OpenRace(isNew: true);
        Follow(static () => TutorialController.GetUpgradeTutorialFinish() && !TutorialController.IsRunning, 200);
        Assert.Equal(TutorialType.Upgrade, TutorialController.currentTutorial);
        // A window that opens by itself would take the back action in place of the options, so
        // wait until none is due.
        Follow(static () => Doorbell.IsFree, 20);
        GUIController.instance.ShowOptions();
        GUIController.instance.BackAction();
        Assert.False(GUIController.instance.optionsPane.isActive);
    }

    /// <summary>The text must cover neither the menu's title nor the upgraded card in the album.</summary>
    [Fact]
    public void ALessonDoesNotCoverWhatItIsAbout()
    {
        OpenRace();
        TutorialBox text = TutorialGUIControllsr.instance.view.infoPopup;
        MenuPanel.instance.Show(MenuPanelEnum.CardsMenu, force: true, cameraChange: false);
        // No lesson is running, so the text is placed by hand at the height that the content gives
        // for this step. The menu and the album are then compared with the same placement.
        text.PlaceAt(TutorialContent.HeightOf(TutorialStep.UpgradeCard));
        text.Show();
        Headless.Run(1);
        // Min is the lower edge and Max the upper one: the text's bottom must lie above the menu's
        // top. In the album it is the other way round, with the text below the card.
        Assert.True(HeightOf(text.Rect, text.Rect.Min) > HeightOf(MenuPanel.instance.rectTransform, MenuPanel.instance.rectTransform.Max));
        CardAlbumController.instance.Show();
        Headless.Run(1);
        RectTransform card = CardAlbumController.instance.GetNormalCardViewer(0).Rect;
        Assert.True(HeightOf(text.Rect, text.Rect.Max) < HeightOf(card, card.Min));

        // Rectangles with different parents can be compared only in world coordinates.
        static float HeightOf(RectTransform rect, Vector2 place) => rect.ToWorld(new Vector3(place, 0f)).Y;
    }

    [Fact]
    public void ATypedNameReplacesTheSuggestedOne()
    {
        OpenRace();
        TutorialGUIControllsr.instance.ShowNicknamePopup(null);
        Headless.Frames(2);
        InputFeed.Text("Ada");
        Headless.Frames(2);
        Finger.TapOn("Nickname");
        Assert.Equal("Ada", GameController.playerNickname);
        Headless.Run(0.5);
        Assert.True(TutorialGUIControllsr.instance.greeting.isActive);
        // Going back must close only the greeting. It must not also ask whether to leave the game.
        GUIController.instance.BackAction();
        Assert.Equal((false, false), (TutorialGUIControllsr.instance.greeting.isActive, GUIController.instance.exitPopup.isActive));
    }

    /// <summary>A guild's name is checked in the same way.</summary>
    [Theory]
    [InlineData("\u200B\u200B\u200B\u200B", false)]
    [InlineData("\u3164\uFFA0\u2800", false)]
    [InlineData("\uFE0F\u00A0\u034F\u00A0\u0301", false)]
    [InlineData("می\u200Cخواهم", true)]
    [InlineData("Zoë 👩\u200D🚀", true)]
    [InlineData("ส้ม", true)]
    public void ANameOfInvisibleLettersCountsAsNone(string name, bool counts)
    {
        PlayerPrefsController.SetString("PlayerNickname", name);
        OpenRace();
        string before = GameController.playerNickname;
        // A saved name that counts as none is replaced when the race opens, so the name in use
        // differs from the saved one.
        Assert.Equal(counts, before == name);
        GUIController gui = GUIController.instance;
        gui.createGuildPopup.Show();
        gui.createGuildPopup.nameField.Type(name);
        Assert.Equal(counts, gui.createGuildPopup.createButton.Interactable);
        TutorialGUIControllsr.instance.ShowNicknamePopup(null);
        Headless.Frames(2);
        InputFeed.Text(name);
        Headless.Frames(2);
        Finger.TapOn("Nickname");
        // Both cases fit one line: a valid name equals the one before, because it came from the
        // save, and a refused name leaves the old one in place and shows the message.
        Assert.Equal((before, !counts), (GameController.playerNickname, gui.failPopup.isActive));
    }

    /// <summary>For a name that it refuses, the service would say that another player has it.</summary>
    [Theory]
    [InlineData("An\u200Bna", "Anna")]
    [InlineData("นุ้ย", "นุ้ย")]
    [InlineData("राम", "राम")]
    [InlineData("👍👍", "👍👍")]
    [InlineData("🏴\U000E0067\U000E0062\U000E0065\U000E006E\U000E0067\U000E007FHarry", "🏴\U000E0067\U000E0062\U000E0065\U000E006E\U000E0067\U000E007FHarry")]
    [InlineData("👍", null)]
    [InlineData("Al", null)]
    public void ANameThatTheServiceWouldRefuseIsRefusedAtOnce(string typed, string? name)
    {
        OpenRace();
        string before = GameController.playerNickname;
        TutorialGUIControllsr.instance.ShowNicknamePopup(null);
        Headless.Frames(2);
        InputFeed.Text(typed);
        Headless.Frames(2);
        Finger.TapOn("Nickname");
        // A null in the data means refusal: the old name stays and the message appears. An
        // accepted name can still differ from the typed one, as "Anna" shows, where an invisible
        // character is dropped.
        Assert.Equal((name ?? before, name == null), (GameController.playerNickname, GUIController.instance.failPopup.isActive));
    }

    [Fact]
    public void ReturnAsksWhetherTheNameStaysThenTakesItThenLeavesTheGreeting()
    {
        OpenRace();
        TutorialGUIControllsr gui = TutorialGUIControllsr.instance;
        string before = GameController.playerNickname;
        gui.ShowNicknamePopup(null);
        // Enter after new letters doesn't take the name yet; only another Enter with nothing typed
        // in between does. "Ada" replaces the refused "Al", then "m" is added to it and makes
        // "Adam", which needs its own second Enter.
        foreach ((string typed, bool isTaken) in ((string, bool)[])[("Al", false), ("", false), ("Ada", false), ("m", false), ("", true)])
        {
            InputFeed.Text(typed);
            InputFeed.Press(Key.Enter);
            Headless.Frames(3);
            Assert.Equal((isTaken ? "Adam" : before, isTaken), (GameController.playerNickname, gui.greeting.isActive));
            // A name of two letters is refused with a message.
            GUIController.instance.failPopup.Close();
            Headless.Run(0.5);
        }

        // A key that is still held doesn't close the greeting. Nor does Enter while another window is open.
        InputFeed.KeyDown(new KeyPress(Key.Enter, IsRepeat: true));
        Headless.Frames(2);
        GUIController.instance.noInternetPopup.Show();
        InputFeed.Press(Key.Enter);
        Headless.Frames(2);
        Assert.True(gui.greeting.isActive);
        GUIController.instance.noInternetPopup.Close();
        InputFeed.Press(Key.Enter);
        Headless.Frames(2);
        Assert.False(gui.greeting.isActive);
    }

    [Fact]
    public void ATextCanBeClosedWithoutEndingItsStep()
    {
        OpenRace(isNew: true);
        TutorialClass lesson = TutorialGUIControllsr.instance.lessons[TutorialType.Basic];
        SceneObject text = lesson.view.infoPopup.Object;
        RunUntil(() => text.Active, 30);
        TutorialStep step = TutorialController.GetStep();
        lesson.ClosePopupWithoutActions();
        // The step stays the same although its text is gone, and time must run again, or the race
        // would stand still with nothing to tap.
        Assert.Equal((step, false, false), (TutorialController.GetStep(), text.Active, Quorvi.TimeSmoother.instance.Stop));
    }

    [Fact]
    public void TheSwipesLessonBlocksTheMenusUntilThePlayerHasSwiped()
    {
        // The lesson is tested alone, without a race. It acts only when a frame runs, so one frame
        // is needed before each look at the fade.
        AdTutorial lesson = new SceneObject("Lesson").Add<AdTutorial>();
        lesson.menuFade = new SceneObject("Fade");
        Headless.Frames(1);
        Assert.False(lesson.menuFade.Active);
        lesson.blockMenus = true;
        Headless.Frames(1);
        Assert.True(lesson.menuFade.Active);
        TutorialController.FinishAds();
        lesson.blockMenus = false;
        Headless.Frames(1);
        Assert.True(lesson.menuFade.Active);
    }

    /// <summary>Opens the race of a player who is about to get this lesson.</summary>
    private static void OpenBefore(TutorialType type, bool isAtBoss = false)
    {
        if (type != TutorialType.Basic)
        {
            // KnowAll has to come before the flag is cleared. Cards and BossLose share one flag,
            // and the stage and opponent set below decide which of the two comes. Basic needs none
            // of this, as a new player starts with it.
            TutorialController.KnowAll();
            PlayerPrefsController.SetBool(type switch { TutorialType.Skills => "SkillTutorialFinish", TutorialType.Ascending => "AscendTutorialFinish", _ => "CardTutorialFinish" }, false);
            int stage = type switch { TutorialType.Ascending => 51, TutorialType.Cards => 2, _ => 1 };
            PlayerDataController.maxRace.Value = stage - 1;
            StagesManager.Init();
            // Opponent 20 is the boss. At the boss means one stage earlier, so that beating it
            // leads into the stage of the lesson: (1, 20) for cards, (50, 20) for ascend. Stage 1
            // has none before it and stays.
            StagesManager.Reset(isAtBoss && stage > 1 ? stage - 1 : stage, isAtBoss || type == TutorialType.BossLose ? 20 : 1);
        }
        OpenRace(isNew: true);
    }

    private static void FaceBoss()
    {
        // With so little strength the player can't win by accident. Windows that open in the
        // following second are closed before the fight starts, so they don't get in its way.
        SetStrength(1e-3);
        Headless.Run(1);
        GUIController.instance.CloseAllWindows();
        ProgressBarController.instance.InitBossBattle();
    }

    private static void Lose()
    {
        FaceBoss();
        // The defeat is noticed by the lesson that it sets off, so the save must have been
        // prepared for that lesson. Otherwise the wait ends in a failure.
        RunUntil(static () => TutorialController.IsRunning, 90);
    }

    /// <summary>Plays until the condition is true. If <paramref name="killedAt"/> isn't null, the game is killed once at each step.</summary>
    private static void Follow(Func<bool> until, double seconds, HashSet<TutorialStep>? killedAt = null, Action? meanwhile = null)
    {
        // With kills, the pupil taps each text first. A tap where the hand already points can do
        // the next step at once, and the steps in between would get no kill.
        var pupil = new Pupil(readsAll: killedAt != null);
        double end = Clock.TimeAsDouble + seconds;
        while (!until())
        {
            pupil.Act();
            meanwhile?.Invoke();
            // Add returns true only for a step that isn't in the set yet, so each step gets one
            // crash. Without a set the result is null, which doesn't equal true.
            if (TutorialController.IsRunning && killedAt?.Add(TutorialController.GetStep()) == true)
            {
                // Keeps the time that is left and adds a tenth of the limit, even if the clock
                // starts anew. With 900 seconds and a crash at 100, 900 + 90 - 100 leaves 890, and
                // the clock's new value is added after the restart.
                end += seconds / 10 - Clock.TimeAsDouble;
                RestartApp(crash: true);
                end += Clock.TimeAsDouble;
                pupil = new Pupil(readsAll: true);
            }
            Assert.True(Clock.TimeAsDouble < end, $"The condition did not become true; the player is at {TutorialController.GetStep()}.");
        }
    }
}
