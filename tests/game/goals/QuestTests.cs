/*
 * Plays the quest board over days and weeks: claiming, swapping, notes about finished quests,
 * yesterday's unclaimed prizes, and what survives a kill of the game. OpenBoard prepares stage and
 * quests before the race starts, and usually leaves only quests that can be done at any moment. Do
 * then completes a quest through the actions in QuestKindTests, NextNoon moves to the next day,
 * and Worth with AssertPays tells whether something was paid. Board, clock and wallet are shared
 * by the whole game, and a restart replaces the quest objects, so tests fetch them again
 * afterwards.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Xunit;

namespace Game.Tests;

public class QuestTests : RaceTest
{
    /// <summary>
    /// The stage from which quests are unlocked. OpenBoard writes it into the game, and a test that
    /// needs it after a restart has to write it again.
    /// </summary>
    private const int Unlocked = 5;

    /// <summary>
    /// Looked up on each use, because a restart creates a new board.
    /// </summary>
    private static DailyChallengeController Board => DailyChallengeController.instance!;

    private static WeeklyChallengeController Week => Board.weeklyController;

    [Fact]
    public void SevenDaysOfQuestsBringTheBigPrizeOnce()
    {
        OpenBoard();
        // Lets blueprints wait in the shop's free pack, where Worth can still count them.
        FirebaseRemoteHelper.shopChangesActive = true;
        int weeks = 0;
        // Days 3 and 9 are idle. So the seventh day with quests is day 7 and the fourteenth is day
        // 15, the last one, which makes two weeks in 16 days.
        for (int day = 0; day < 16; day++)
        {
            Assert.Equal(DailyChallengeController.DailyCount, Board.dailyChallenges.Count);
            Assert.Equal(Board.dailyChallenges.Count, Board.dailyChallenges.Select(quest => quest.challengeCategory).Distinct().Count());
            // On two days the player does nothing, which must not cost any progress.
            if (day is not (3 or 9))
                DoTenQuests();
            Assert.Equal(day is 3 or 9 ? 0 : DailyChallengeController.SpecialDailyCount, Board.specialDailyProgress);
            if (Week.CheckChallengesCompleted())
            {
                AssertPays(Week.ClaimReward);
                // A second claim must change nothing. Otherwise the following week would not come
                // out at exactly seven days.
                Week.ClaimReward();
                weeks++;
            }
            NextNoon();
        }
        // The player has done the quests of fourteen days.
        Assert.Equal(2, weeks);
        Assert.Equal(0, Week.weeklyProgress);
    }

    [Theory]
    [InlineData(7, "Seven days")]
    [InlineData(5, "Days: 5")]
    public void TheWeekIsCalledByItsDays(int days, string title)
    {
        OpenBoard();
        // Must be set before the window is shown, as its title is then made from it. Seven is
        // written as a word, other counts as a number.
        Settings.SetInt("weeklyCount", days);
        ChallengeWindowController.instance!.ShowChallenges();
        Assert.Contains(title, World.All<Label>().Select(static label => label.Text));
    }

    /// <summary>If the rows moved, the player could press the next quest by accident, or its button to swap it.</summary>
    [Fact]
    public void RowsDoNotMoveWhileTheWindowWithAClaimedQuestIsOpen()
    {
        OpenBoard();
        ChallengeWindowController.instance!.ShowChallenges();
        Headless.Run(1);
        DailyChallenge next = Board.dailyChallenges[1];
        // The streak card lies in the same window, so its height shows a shift as well.
        Transform streak = World.All<StreakCard>()[0].Transform;
        (float, float) heights = (next.Transform.Position.Y, streak.Position.Y);
        Do(Board.dailyChallenges[0]);
        Board.dailyChallenges[0].ClaimReward();
        Headless.Run(1);
        // The list moves up at once, so the next quest is now first in it, while on the screen its
        // row stays where it was.
        Assert.Equal((heights, next), ((next.Transform.Position.Y, streak.Position.Y), Board.dailyChallenges[0]));
        // The claimed quest's row must not show the swap button, although a new quest now has the same id.
        Clock.SetDate(Clock.UtcNow.AddMinutes(61));
        Headless.Run(2);
        InFront.rewardSoft += 1;
        Headless.Frames(1);
        // The claimed quest still has the first row, as the window has been open all the time.
        Assert.False(Board.dailyPinParent.GetChild(0).Find("Reroll")!.Object.Active);
        GUIController.instance.CloseAllWindows();
        Headless.Run(1);
        // Once the window is closed the claimed row goes, and rows and quests match again.
        Assert.Equal(Board.dailyChallenges.Count, Board.dailyPinParent.ChildCount);
    }

    [Fact]
    public void AQuestIsPaidOnceAndSurvivesARestart()
    {
        OpenBoard();
        // The goal must be above 1, so that doing it once leaves the quest unfinished.
        int place = Board.dailyChallenges.FindIndex(static quest => quest.progressMax > 1);
        DailyChallenge quest = Board.dailyChallenges[place];
        (ChallengeType type, BigNumber goal) = (quest.challengeType, quest.progressMax);
        DoOnce(quest);
        Headless.Run(1);
        RestartApp(crash: true);
        // The quest from before the restart belongs to the old board. Its place is the same,
        // because the quests are saved by place.
        quest = Board.dailyChallenges[place];
        Assert.Equal((type, goal, 1), (quest.challengeType, quest.progressMax, quest.progress));
        Assert.False(quest.IsCompleted());
        UnlockFirstCar();

        // Claiming too early is refused, and must not mark the quest as claimed.
        quest.ClaimReward();
        Assert.False(quest.IsClaimedReward());
        Do(quest);
        Assert.Equal(1, Board.dailyProgress);
        // DoOnce demands that the quest's own progress still rises beyond its goal, but the day's
        // count must stay at 1.
        DoOnce(quest);
        Assert.Equal(1, Board.dailyProgress);

        AssertPays(quest.ClaimReward);
        // Measured after the first payment. Neither the second claim nor the restart may change
        // it.
        BigNumber paid = Worth();
        quest.ClaimReward();
        RestartApp(crash: true);
        Assert.Equal(paid, Worth());
        Assert.Equal(DailyChallengeController.DailyCount - 1, Board.dailyChallenges.Count);

        // A claimed quest leaves a gap that is filled within an hour, so 61 minutes are enough.
        Clock.SetDate(Clock.UtcNow.AddMinutes(61));
        Headless.Run(2);
        Assert.Equal(DailyChallengeController.DailyCount, Board.dailyChallenges.Count);
    }

    /// <summary>Quests that were done but not claimed before noon are still paid once, even if the game is killed.</summary>
    [Fact]
    public void UnclaimedQuestsOfYesterdayArePaidAfterTheBossFight()
    {
        OpenBoard();
        foreach (DailyChallenge quest in Board.dailyChallenges.ToArray())
            Do(quest);
        // Set before noon, because the prizes of yesterday must not interrupt a boss fight.
        GameController.isBossBattle = true;
        BigNumber before = Worth();
        NextNoon();
        Headless.Run(5);
        // Nothing is paid yet, the new day starts at 0, and no window has opened over the fight.
        Assert.Equal((before, 0, true), (Worth(), Board.dailyProgress, GUIController.instance.IsBackQueueEmpty()));

        // The kill also ends the fight. What is due must have been saved at noon, or it would be
        // lost here.
        RestartApp(crash: true);
        ChallengeWindowController.stageToUnlockChallenge = Unlocked;
        Headless.Run(2);
        // The time away has earned something as well. Close its window, and measure from here.
        GUIController.instance.CloseAllWindows();
        UnlockFirstCar();
        before = Worth();
        // The prizes are still there after another noon.
        NextNoon();
        // Tries until the button can be tapped, since the window takes its time to appear.
        RunUntil(static () => Finger.TryTap("ClaimYesterday"), 10);
        Assert.True(Worth() > before);
        BigNumber paid = Worth();
        RestartApp(crash: true);
        Headless.Run(5);
        // After another kill nothing is due any more and nothing is paid twice.
        Assert.Equal((paid, 0), (Worth(), YesterdaysQuests.Due.Count));
    }

    [Fact]
    public void YesterdaysPrizesAreNotOfferedAgainIfNoonComesWhileTheirWindowIsOpen()
    {
        OpenBoard();
        // Puts a prize straight into the list of what is due, which saves doing a quest.
        YesterdaysQuests.Add([ChallengeReward.Spare]);
        NextNoon();
        RunUntil(static () => World.Need<YesterdaysQuestsPopup>().isActive, 5);
        // The second noon comes while the window waits for its claim. It must not line up the same
        // prizes for another window.
        NextNoon();
        Finger.TapOn("ClaimYesterday");
        Assert.False(Headless.Run(5, static () => World.Need<YesterdaysQuestsPopup>().isActive));
    }

    /// <summary>
    /// Quests make progress from the first minute, but notes about them only appear once the player can open their window.
    /// </summary>
    [Theory]
    [InlineData(Unlocked - 1, false)]
    [InlineData(Unlocked, true)]
    public void NotesAboutQuestsComeOnlyOnceQuestsAreUnlocked(int stage, bool comes)
    {
        OpenBoard(stage);
        Do(Board.dailyChallenges[0]);
        // If the quest asks for blueprints, they are announced first.
        bool isThere = Headless.Run(30, static () => ChallengeCompletedPopup.IsShowing);
        // Progress is 1 in both rows. Only the note depends on the stage.
        Assert.Equal((1, comes), (Board.dailyProgress, isThere));
        NextNoon();
        // The quest was done but not claimed, so its prize is due after noon. The window follows
        // the same rule as the note.
        Assert.Equal(comes, Headless.Run(5, static () => World.Need<YesterdaysQuestsPopup>().isActive));
    }

    /// <summary>Two quests are done while a window covers the road.</summary>
    [Theory]
    [InlineData("close", 2)]
    [InlineData("claim close", 1)]
    [InlineData("next close", 2)]
    [InlineData("crash", 2)]
    [InlineData("ascend", 2)]
    [InlineData("noon close", 0)]
    public void NotesAboutQuestsWaitUntilThePlayerSeesTheRoad(string way, int notes)
    {
        // An ascend pays from this stage on.
        OpenBoard(Unlocked + 1);
        GUIController gui = GUIController.instance;
        gui.ShowGarage();
        Headless.Run(1);
        Do(Board.dailyChallenges[0]);
        Do(Board.dailyChallenges[1]);
        // The garage covers the road, so both notes have to wait.
        Assert.Equal(0, CountNotes(5));
        foreach (string step in way.Split(' '))
        {
            switch (step)
            {
                case "claim":
                    // A claimed quest needs no note any more, which leaves one.
                    Board.dailyChallenges[0].ClaimReward();
                    break;
                case "next":
                    gui.CloseAllWindows();
                    // Three frames of open road are too short for a note. It must not appear over
                    // the shop, nor count as seen.
                    Headless.Frames(3);
                    gui.PremiumShopButton();
                    Assert.Equal(0, CountNotes(5));
                    break;
                case "noon":
                    // The new day replaces both quests, so their notes are dropped.
                    NextNoon();
                    break;
                case "crash":
                    // The notes that wait must be saved, because both still come after the kill.
                    RestartApp(crash: true);
                    break;
                case "ascend":
                    AscendManager.ASCEND_RESET();
                    // An ascend ends with a window for its reward. It covers the road too, so the
                    // notes wait until the reward is taken.
                    RunUntil(static () => World.One<GameController>()?.ascendReward is { isActive: true }, 20);
                    Assert.Equal(0, CountNotes(5));
                    Race.ascendReward!.GetReward();
                    break;
                default:
                    gui.CloseAllWindows();
                    break;
            }
        }
        Assert.Equal(notes, CountNotes(10));
    }

    /// <summary>Blueprints and the title of the next stage come to the same place. Blueprints wait while the menu is open.</summary>
    [Theory]
    [InlineData("blueprints note")]
    [InlineData("menu note blueprints close")]
    [InlineData("stage note")]
    public void NothingIsShownOverANote(string way)
    {
        OpenBoard();
        Transform blueprints = World.Need<BlueprintAnimationContainer>().Transform;
        // Becomes true in any frame where a note shares its place with something else, and stays
        // true.
        bool isHidden = false;
        foreach (string step in way.Split(' '))
        {
            switch (step)
            {
                case "blueprints":
                    BlueprintAnimationContainer.AddBlueprint(1, 3);
                    break;
                case "stage":
                    // Great strength wins a stage, so that its title comes up. The tiny strength
                    // afterwards keeps further titles from following.
                    SetStrength(1e12);
                    RunUntil(static () => PlayerDataController.maxRace.Value > 0, 60);
                    SetStrength(1e-9);
                    break;
                case "menu":
                    MenuPanel.instance.Show(MenuPanelEnum.BasicUpgrades, force: true, cameraChange: true);
                    break;
                case "close":
                    MenuPanel.instance.Close();
                    break;
                default:
                    // So much progress completes a quest of whatever kind, and its note is due.
                    Board.dailyChallenges[0].AddProgress(1e99);
                    break;
            }
            // Short enough that the next step begins while the last one is still on the screen.
            Watch(0.3);
        }
        Watch(10);
        // The second value guards against an easy success: if the note had never come, nothing
        // could have been hidden, but the quest would still be news.
        Assert.Equal((false, false), (isHidden, Board.dailyChallenges[0].IsNews));

        void Watch(double seconds) => Headless.Run(seconds, () =>
        {
            isHidden |= World.Need<ChallengeCompletedPopup>().Object.Need<UiGroup>().Opacity > 0f && (blueprints.ChildCount > 0 || Race.blend!.title.Object.Active);
            // Returning false lets the run go on for its full time.
            return false;
        });
    }

    [Fact]
    public void NoWindowOpensByItselfOverANote()
    {
        OpenBoard();
        GUIController.instance.ShowGarage();
        Headless.Run(1);
        Do(Board.dailyChallenges[0]);
        Do(Board.dailyChallenges[1]);
        bool isOpen = false;
        // The visitor is announced while the garage is open and the notes wait, so both want the
        // road as soon as it is free.
        Doorbell.Ring(Visitor.Offer, () => isOpen = true);
        GUIController.instance.CloseAllWindows();
        // Counting stops when the offer opens. Two notes by then means that both came before it.
        Assert.Equal(2, CountNotes(10, () => isOpen));
        Assert.True(isOpen);
    }

    /// <summary>Two quests bring one box each, and a doubled streak reward brings two. All four are opened.</summary>
    [Fact]
    public void AllBoxesThatWereWonYesterdayAreOpened()
    {
        OpenBoard();
        ChallengeReward box = DailyChallengeData.GetReward(ChallengeType.ad_watch)!;
        // The rest of the test only works with this kind of prize, so a change in the table shows
        // up here.
        Assert.Equal(ChallengeRewardType.cardPack1, box.rewardType);
        // A box is drawn once to learn how many cards it holds. This happens before the cards are
        // counted, so it can't distort the result.
        int inOne = BoxManager.Instance.RandCardsFromBox(BoxType.Iron).Count;
        int before = CardManager.Instance.GetAllCardsCount();
        // The amounts are 1, 1 and 2, which makes four boxes in three prizes.
        YesterdaysQuests.Add([box, box, new ChallengeReward(box.rewardType, box.rewardAmount * 2f)]);
        YesterdaysQuests.Claim();
        Assert.Equal(4 * inOne, CardManager.Instance.GetAllCardsCount() - before);
    }

    /// <param name="isKept">Whether blueprints wait in the shop's free pack. The remote configuration decides that.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EachKindOfPrizeBringsWhatItsWindowNames(bool isKept)
    {
        OpenBoard();
        // With so little strength the race should hardly earn anything while a prize is measured.
        SetStrength(1e-6);
        FirebaseRemoteHelper.shopChangesActive = isKept;
        foreach (ChallengeRewardType kind in Enum.GetValues<ChallengeRewardType>())
        {
            var prize = new ChallengeReward(kind, 3f);
            // The prize must be due before the window is shown, because the window names what is
            // in the list.
            YesterdaysQuests.Add([prize]);
            World.Need<YesterdaysQuestsPopup>().Show();
            PrizeTable.Take(kind, prize.ToPrize().Amount, static () => Button.Find("ClaimYesterday")!.Click());
        }
    }

    [Fact]
    public void NewQuestsStillComeAfterTheClockRanAhead()
    {
        OpenBoard();
        Clock.SetDate(Clock.UtcNow.AddYears(1));
        // Gives the game time to draw quests and save times that lie a year ahead.
        Headless.Run(3);
        Clock.SetDate(Clock.UtcNow.AddYears(-1));
        Headless.Run(3);
        // Taken literally, the saved times would mean a wait of a year. The waits must be back
        // within a day for the new set and within an hour for a single quest.
        Assert.InRange(TimeSpan.FromTicks(DailyChallengeController.TimeToNextDaily()).TotalHours, 0.0, 24.0);
        Assert.InRange(TimeSpan.FromTicks(DailyChallengeController.TimeToNextOneDaily()).TotalHours, 0.0, 1.0);
    }

    [Fact]
    public void ARerollCostsDiamondsAndBringsAnotherCategory()
    {
        OpenBoard();
        DailyChallenge quest = Board.dailyChallenges[2];
        // Five diamonds more than the price, so the rest shows that exactly the price was taken.
        PlayerAmountController.Instance.PremiumAmount = quest.challenge!.rerollCost + 5;
        ChallengeCategory before = quest.challengeCategory;
        quest.RerollChallenge();
        GUIController.instance.rerollPopup.YesButtonAction();
        Assert.NotEqual(before, quest.challengeCategory);
        Assert.Equal(5, PlayerAmountController.Instance.PremiumAmount);

        // From here on nothing may be charged: the balance has to be 15 after both of the
        // following answers.
        PlayerAmountController.Instance.PremiumAmount = 15;
        quest.RerollChallenge();
        // The quest is completed while the question is open, so it isn't swapped.
        Do(quest);
        GUIController.instance.rerollPopup.YesButtonAction();
        Assert.Equal(15, PlayerAmountController.Instance.PremiumAmount);
        // At noon the quest is replaced while the question is open.
        Board.dailyChallenges[1].RerollChallenge();
        // The question still refers to a quest that is no longer on the board when it is answered.
        NextNoon();
        GUIController.instance.rerollPopup.YesButtonAction();
        Assert.Equal(15, PlayerAmountController.Instance.PremiumAmount);
    }

    /// <summary>The skill costs more than new players earn. Those who have such a quest from an earlier version keep it.</summary>
    [Fact]
    public void QuestsForSponsorCashComeAfterTheFirstAscend()
    {
        OpenBoard(withAll: true);
        // In the order of the enum, as Drawn sorts its result that way.
        ChallengeType[] forNewPlayers = [ChallengeType.skill_usage_extreme_nitro, ChallengeType.skill_upgrade_hazardous_nitro, ChallengeType.skill_upgrade_extreme_nitro];
        Assert.Equal(forNewPlayers, Drawn());
        Settings.SetString("challengeType0", nameof(ChallengeType.skill_usage_sponsors_cash));
        RestartApp();
        // The quest was saved before, so it is loaded although it can't be drawn yet.
        Assert.Equal(ChallengeType.skill_usage_sponsors_cash, Board.dailyChallenges[0].challengeType);
        PlayerDataController.AscendsCount = 1;
        Assert.Equal([ChallengeType.skill_upgrade_sponsors_cash, ChallengeType.skill_usage_sponsors_cash], Drawn().Except(forNewPlayers).OrderDescending());

        // Draws often enough to see each possible kind. If five kinds were equally likely, one of
        // them would be missing with a chance of 0.8 to the power of 200, which is practically
        // zero.
        static IEnumerable<ChallengeType> Drawn() =>
            Enumerable.Range(0, 200).Select(static _ => DailyChallengeData.RandomChallengeFromCategory(ChallengeCategory.skill_challenge_b)!.Value).Distinct().Order();
    }

    /// <summary>If the player has once reached a power of 1000, a quest for 2000 starts half done, even after an ascend.</summary>
    [Fact]
    public void AQuestForABestValueStartsFromTheRecord()
    {
        OpenBoard();
        PlayerGearScoreController.GearScoreAmountMax = 1000;
        Settings.SetString("challengeType0", nameof(ChallengeType.beat_performance));
        Settings.SetString("DailyChallengeProgressMax0", "2000");
        // The quest is read at the start, and that is when it takes over the record.
        RestartApp();
        Assert.Equal(1000, Board.dailyChallenges[0].progress.GetValue());
        // A new best replaces the old one and isn't added to it: 1500, not 2500.
        SetStrength(1500);
        Headless.Frames(2);
        Assert.Equal(1500, Board.dailyChallenges[0].progress.GetValue(), 3);
    }

    /// <summary>The purchase completes a quest after the price is paid, but before the part is added. The game must not save in between.</summary>
    [Fact]
    public void AKillDuringAPurchaseThatCompletesAQuestSavesPriceAndPartTogether()
    {
        var disk = new Disk();
        // Must be in place before the game starts, so that each save goes through it.
        Settings.Store = disk;
        OpenBoard();
        Settings.SetString("challengeType0", nameof(ChallengeType.cash_spending));
        // With a goal of 1 the first purchase completes the quest, and that is the moment when a
        // save could come too early.
        Settings.SetString("DailyChallengeProgressMax0", "1");
        RestartApp(crash: true);
        PlayerAmountController.Instance.SoftAmount = 1000;
        Finger.TapOn("TabUpgrades");
        Headless.Run(1);
        // Drops the earlier saves, so that only those of the purchase are examined.
        disk.Written.Clear();
        Finger.TapOn("Buy_SteeringWheel");
        Assert.True(Board.dailyChallenges[0].IsCompleted());
        // Without a single save the loop below would check nothing and still succeed.
        Assert.NotEmpty(disk.Written);
        foreach (SettingsStore written in disk.Written)
        {
            // Starts afresh for each saved state and loads it, as after a kill at that moment.
            // Then the part must be there exactly if less than the 1000 in cash is left.
            Headless.Start(typeof(GameController).Assembly);
            Settings.Store = written;
            BasicUpgradeParametersManager.Init();
            Assert.Equal(BasicUpgradeParametersManager.GetUpgradeLv(BasicUpgradeType.SteeringWheel) > 0, PlayerAmountController.Instance.SoftAmount < 1000);
        }
    }

    /// <summary>
    /// 93,909 seconds are 26 hours, 5 minutes and 9 seconds. The hours run on beyond 24, and may
    /// have three digits.
    /// </summary>
    [Theory]
    [InlineData(0, "00:00:00")]
    [InlineData(93_909, "26:05:09")]
    [InlineData(360_000, "100:00:00")]
    public void TimesOfMoreThanADayAreShownInHours(long seconds, string text) =>
        Assert.Equal(text, DailyChallengeController.TimeToString(seconds * TimeSpan.TicksPerSecond));

    /// <summary>
    /// Stage and table must be ready before OpenRace, because the first quests are drawn at the
    /// start. With withAll the table keeps its full set of quests, which suits only tests that
    /// don't have to do them.
    /// </summary>
    private static void OpenBoard(int stage = Unlocked, bool withAll = false)
    {
        StagesDataController.SaveCurrentStageNumber(stage);
        if (!withAll)
            KeepQuickQuests();
        OpenRace();
        ChallengeWindowController.stageToUnlockChallenge = Unlocked;
        Headless.Run(1);
    }

    /// <summary>Leaves only quests on which the player can work at any time, and again and again.</summary>
    private static void KeepQuickQuests()
    {
        // The four skills get a level, so that quests for using them can be drawn and done from
        // the start.
        for (int skill = 0; skill < 4; skill++)
            SkillsManager.SetSkillLv(skill, 1);
        List<Challenge> all = DailyChallengeData.Instance.challengeList;
        // The two bounds form one range, since "and" binds before "or". It relies on the order of
        // the enum, in which the skills for usage follow each other.
        all.RemoveAll(static quest => quest.type is not (ChallengeType.blueprint_collect or ChallengeType.cash_case or ChallengeType.ad_watch
            or >= ChallengeType.skill_usage_super_fuel and <= ChallengeType.skill_usage_extreme_nitro));
        // The chances are made to match: each category that still has a quest gets the same one,
        // and no other is listed.
        FirebaseRemoteHelper.challengeChances = new DailyChallengeChances
        {
            DailyCategories = [.. all.Select(static quest => quest.category).Distinct().Select(static category => new DailyCategoryChance { categoryName = $"{category}", chance = 1f })],
        };
    }

    /// <summary>Otherwise the next start would unlock it, and use the blueprints that a quest may have paid.</summary>
    private static void UnlockFirstCar() => CarManager.Instance.UnlockCar(1);

    /// <summary>Does what the quest asks for, as often as it asks.</summary>
    private static void Do(DailyChallenge quest)
    {
        // Ends because DoOnce fails the test if a step brings no progress.
        while (!quest.IsCompleted())
            DoOnce(quest);
    }

    private static void DoOnce(DailyChallenge quest)
    {
        // A skill can't run again while it is active or cooling down, so both are cleared before
        // each step. The single frame lets the game take notice.
        foreach (SkillBase skill in Race.skills)
        {
            skill.ResetDuration();
            skill.ResetCooldown();
        }
        Headless.Frames(1);
        double before = quest.progress.GetValue();
        QuestKindTests.Do(quest.challengeType);
        // Checked at once, without the half second that QuestKindTests allows. That is why
        // KeepQuickQuests leaves only kinds that count immediately.
        Assert.True(quest.progress > before, $"{quest.challengeType} doesn't count.");
    }

    /// <summary>
    /// A claimed quest leaves the list, so the next one is always at place 0. The 61 minutes after
    /// each bring a replacement. For ten quests that is a little over ten hours, which still fits
    /// between two noons. Both prizes for the day are claimed last, when the count is full.
    /// </summary>
    private static void DoTenQuests()
    {
        for (int done = 0; done < DailyChallengeController.SpecialDailyCount; done++)
        {
            DailyChallenge quest = Board.dailyChallenges[0];
            Do(quest);
            quest.ClaimReward();
            Headless.Run(1.5);
            Clock.SetDate(Clock.UtcNow.AddMinutes(61));
            Headless.Run(1.5);
        }
        AssertPays(Board.ClaimAllDailyReward);
        AssertPays(Board.ClaimSpecialDailyReward);
    }

    /// <summary>How many notes about quests appear within some seconds, or until the condition is met.</summary>
    private static int CountNotes(double seconds, Func<bool>? until = null)
    {
        int notes = 0;
        bool isThere = false;
        Headless.Run(seconds, () =>
        {
            bool wasThere = isThere;
            // Without a popup, as during a restart, the comparison with null is false and counts
            // as no note.
            isThere = World.One<ChallengeCompletedPopup>()?.Object.Need<UiGroup>().Opacity > 0f;
            // Counts only the moment when a note appears, however long it stays.
            notes += isThere && !wasThere ? 1 : 0;
            return until?.Invoke() == true;
        });
        return notes;
    }

    /// <summary>
    /// Only asks for more than before, since the size depends on the kind of prize.
    /// </summary>
    private static void AssertPays(Action claim)
    {
        BigNumber before = Worth();
        claim();
        Assert.True(Worth() > before);
    }

    private static void NextNoon()
    {
        // Moves by exactly the time that is left, so it reaches noon from any hour. The two
        // seconds let the game notice the new day.
        Clock.SetDate(Clock.UtcNow.AddTicks(DailyChallengeController.TimeToNextDaily()));
        Headless.Run(2);
    }

    /// <summary>A number that grows when a quest pays, whatever its prize is.</summary>
    private static BigNumber Worth()
    {
        PlayerAmountController wallet = PlayerAmountController.Instance;
        // The weights only keep the kinds apart, so that the sum grows with each of them. They are
        // no prices, and the sum is only good for comparing before and after.
        return wallet.PremiumAmount + (wallet.CollectAmount * 1e3) + (wallet.SoftAmount * 1e6) + (CardManager.Instance.GetAllCardsCount() * 7.0)
            + (PerkManager.Instance.GetCount(PerkType.Soft) * 11.0) + (PerkManager.Instance.GetCount(PerkType.CriticalNitro) * 13.0)
            + (PrizeTable.Count(ChallengeRewardType.randomBlueprint) * 17.0);
    }

    /// <summary>Keeps a copy of every state that is saved, because the game could be killed after any of them.</summary>
    private sealed class Disk : SettingsStore
    {
        public List<SettingsStore> Written { get; } = [];

        public override void Flush()
        {
            // The values are copied into a store of their own, because the game goes on writing
            // into this one.
            var state = new SettingsStore();
            foreach ((string key, object value) in Values)
                state.Set(key, value);
            Written.Add(state);
        }
    }
}
