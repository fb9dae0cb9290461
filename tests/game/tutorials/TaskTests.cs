/*
 * Plays through the list of tasks that a new player works off in place of the lessons, and feeds
 * it unusual configurations. A test that needs its own tasks or a saved task id sets them before
 * OpenRace, and then follows Current, which moves on after a message or a claimed reward. The long
 * run fulfils each task with Do, and compares Belongings and Cash before the claim, after it and
 * after a crash.
 */
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;
using Xunit;

namespace Game.Tests;

/// <summary>The list of tasks, which can replace the step-by-step tutorials.</summary>
public sealed class TaskTests : RaceTest
{
    private static TaskTutorialController Tasks => TaskTutorialController.instance!;

    private static double Cash => PlayerAmountController.Instance.SoftAmount.GetValue();

    private static TutorialTask Current => TaskTutorialController.GetCurrentTask()!;

    /// <summary>
    /// xUnit makes a new instance for each test, so the switch is on before the test's body runs. A
    /// test that needs it off has to reset it before OpenRace.
    /// </summary>
    public TaskTests() => FirebaseRemoteHelper.TaskTutorialActive = true;

    /// <summary>Fulfils each task and claims its reward. Each reward is paid once, even if the game is killed afterwards.</summary>
    [Fact]
    public void TheTasksLeadFromTheFirstTapToTheFirstCrewMember()
    {
        OpenRace(isNew: true);
        var done = new List<TaskProgressType>();
        // The counter is the task id expected next. Messages count too, so the ids must start at 0
        // and have no gaps.
        for (int task = 0; !TaskTutorialController.isCompleted; task++)
        {
            RunUntil(static () => Current.taskShowed, 10);
            Assert.Equal(task, Current.taskId);
            if (Current.Type == TutorialTaskType.Message)
            {
                // A message asks for nothing and goes on by itself, so it's enough to wait for the
                // next id.
                RunUntil(() => Current.taskId > task, 10);
                continue;
            }
            Do(Current);
            Headless.Run(0.7);
            Assert.True(Current.IsDone, $"{Current.taskProgressType} isn't done.");
            done.Add(Current.ProgressType);
            // The race has to stand still from here on, or cash earned in it would pass for a
            // reward in the comparison below.
            Race.StopGame();
            string before = Belongings() + Cash;
            bool pays = Current.RewardType is not (TaskRewardType.None or TaskRewardType.AscendUnlock);
            // The calendar and offers open by themselves, and may cover the button.
            for (int tries = 0; !Finger.TryTap("ClaimTask"); tries++)
            {
                Assert.True(tries < 20, $"The reward for {Current.taskProgressType} is out of reach.");
                GUIController.instance.CloseAllWindows();
                Headless.Run(0.4);
            }
            string after = Belongings();
            double cash = Cash;
            Assert.Equal(pays, before != after + cash);
            // The button has already paid. A second claim, as from a double tap, must add nothing.
            Tasks.ClaimReward();
            Assert.Equal(after + cash, Belongings() + Cash);
            bool last = TaskTutorialController.isCompleted;
            Assert.Equal(!last, Tasks.isActive);
            // The crash follows the claim directly, so the reward and the move to the next task
            // must both have been saved by then. The switch is set again so that the list is on
            // whatever the restart does to it.
            RestartApp(crash: true);
            FirebaseRemoteHelper.TaskTutorialActive = true;
            Headless.Run(0.2);
            Assert.Equal((after, last), (Belongings(), TaskTutorialController.isCompleted));
            // Cash gets a margin, unlike the belongings: with 10,000 before the crash, anything
            // from 9,999 to 10,021 passes. This leaves room for rounding and a little income.
            Assert.InRange(Cash, cash * 0.9999, (cash * 1.0001) + 20);
        }
        // After the last task the list stays closed.
        Headless.Run(3);
        Assert.Equal((false, false), (Tasks.isActive, Current.taskShowed));
        // Messages aren't in this count, because the loop skips them before it adds to the list. A
        // change to the default tasks changes the number.
        Assert.Equal(13, done.Count);
        Assert.Contains(TaskProgressType.GetDoubleSoft, done);
        Assert.True(TaskTutorialController.AscendUnlocked && TaskTutorialController.SetTaskCompleted);
        Assert.Equal("", Log.LastError);
    }

    /// <summary>
    /// The first text is a known translation id. The second isn't, and serves as the pattern
    /// itself. The third can't be formatted, so it appears as written and throws nothing.
    /// </summary>
    [Theory]
    [InlineData("task_wheel", "5", "Steering wheel to level 5")]
    [InlineData("Nobody knows {0}", "this", "Nobody knows this")]
    [InlineData("A broken {place and {1}", "5", "A broken {place and {1}")]
    public void ATextFromOutsideIsShownHoweverItIsWritten(string text, string value, string shown)
    {
        LocalizationManager.SwitchTo("en");
        Assert.Equal(shown, TaskTutorialPopup.Describe(new TutorialTask { messageTranslationId = text, messageParams = [new MessageParam { text = value }] }));
    }

    /// <summary>A text or value that is null in the remote configuration isn't shown. The reward is still paid.</summary>
    [Theory]
    [InlineData("""{"messageTranslationId":null,"messageParams":null}""", "")]
    [InlineData("""{"messageTranslationId":"Tap {0}{1}{2}!","messageParams":[null,{"text":null,"isTranslationId":true},{"text":"it"}]}""", "Tap it!")]
    public void ATaskWithoutTextOrValuesIsShownAndPaid(string text, string shown)
    {
        // The fragment loses its opening brace, so its members continue the task object begun
        // here, and its own closing brace ends that object. The characters added last close the
        // list and the configuration.
        FirebaseRemoteHelper.TaskTutConfig =
            """{"softPrizeMultiplier":1,"tasks":[{"taskType":"Task","taskProgressType":"TapScreen","progressNeeded":1,"taskRewardType":"Soft","taskRewardAmount":500,""" + text[1..] + "]}";
        OpenRace(isNew: true);
        RunUntil(static () => Current.taskShowed, 10);
        Assert.Equal(shown, Tasks.taskPopup.taskDescription.Text);
        Finger.TapRoad();
        Headless.Run(0.7);
        Finger.TapOn("ClaimTask");
        Assert.Equal((true, true), (Cash >= 500, TaskTutorialController.isCompleted));
    }

    /// <summary>
    /// A task that can't be done would keep all later ones, and what they unlock, from the player for good. A reward below 0 would take cash away.
    /// </summary>
    [Theory]
    [InlineData("TapScreen", 0, 1, true)]
    [InlineData("TapScren", 0, 1, false)]
    [InlineData("TapScreen", 0, -1, false)]
    [InlineData("TapScreen", 0, "1e999", false)]
    [InlineData("UpgradeCarPart", 24, 1, true)]
    [InlineData("UpgradeCarPart", 25, 1, false)]
    [InlineData("BuySkill", 5, 1, false)]
    [InlineData("TapScreen", 0, 1, false, "-5")]
    [InlineData("TapScreen", 0, 1, false, "1e999")]
    [InlineData("TapScreen", 0, 1, false, "5", "-1")]
    [InlineData("TapScreen", 0, 1, false, "5", "1e999")]
    public void AListWithATaskThatCannotBeDoneIsRefused(string kind, int about, object needed, bool isUsed, string reward = "5", string factor = "1")
    {
        // The numbers go in without quotes, so 1e999 reaches the parser as a number too large for
        // a double. The progress is passed as an object because it is a number in some cases and
        // such a text in others.
        FirebaseRemoteHelper.TaskTutConfig =
            $$"""
            {"softPrizeMultiplier":{{factor}},"tasks":[{"taskType":"Message"},{"taskType":"Task","taskProgressType":"{{kind}}",
            "taskProgressAdditionalParam":{{about}},"progressNeeded":{{needed}},"taskRewardAmount":{{reward}}}]}
            """;
        // One bad task empties the whole list, including the harmless message before it. A length
        // of 1 would mean that only the bad task was dropped.
        Assert.Equal(isUsed ? 2 : 0, TaskTutorialController.Config.tasks.Length);
    }

    [Fact]
    public void ATaskForCashIsPaidAlthoughTheCashIsSpent()
    {
        FirebaseRemoteHelper.TaskTutConfig =
            """{"softPrizeMultiplier":1,"tasks":[{"taskType":"Task","taskProgressType":"GetSoft","progressNeeded":1000,"taskRewardType":"Ascend","taskRewardAmount":5}]}""";
        OpenRace(isNew: true);
        RunUntil(static () => Current.taskShowed, 10);
        // No frame runs between the two amounts, so the task must notice the 1200 at the moment it
        // is set. Looking at the cash once per frame would only ever find 0.
        PlayerAmountController.Instance.SoftAmount = 1200;
        PlayerAmountController.Instance.SoftAmount = 0;
        Headless.Run(0.7);
        Finger.TapOn("ClaimTask");
        Assert.Equal((5, true), (PlayerAmountController.Instance.AscendAmount.GetValue(), TaskTutorialController.isCompleted));
    }

    /// <summary>A player who has begun with the lessons goes on with them.</summary>
    [Fact]
    public void SwitchingTheTasksOnChangesNothingForAPlayerInTheLessons()
    {
        FirebaseRemoteHelper.TaskTutorialActive = false;
        OpenRace(isNew: true);
        var pupil = new Pupil();
        while (TutorialController.GetStep() < TutorialStep.BeatFirstOpponent)
            pupil.Act();
        FirebaseRemoteHelper.TaskTutorialActive = true;
        Headless.Run(1);
        Assert.Equal((false, false), (TaskTutorialController.newTutorialEnabled, Tasks.isActive));
    }

    /// <summary>The offer is further down in the shop's list than the window shows.</summary>
    [Fact]
    public void TheShopScrollsToTheOfferOfATaskOncePerVisit()
    {
        FirebaseRemoteHelper.doubleCashAdLimit = 5;
        // The saved id makes the list start at this task, so it has to be written before OpenRace.
        // The assertion on ProgressType below fails if the tasks are reordered.
        PlayerPrefsController.SetInt("taskTutCurrentId", 4);
        OpenRace(isNew: true);
        RunUntil(static () => Current.taskShowed, 10);
        Assert.Equal(TaskProgressType.GetDoubleSoft, Current.ProgressType);
        PremiumShopController shop = PremiumShopController.instance!;
        for (int visit = 0; visit < 2; visit++)
        {
            Headless.Run(1);
            shop.Show();
            Headless.Run(1);
            Assert.True(IsInReach());
            // Moves the list away from the offer, as a player might. It must stay there, so the
            // scrolling may happen only at the opening. The second round shows that a new visit
            // scrolls again.
            shop.tabsMenus[0].GetInChildren<ScrollView>()!.VerticalPosition = 1f;
            Headless.Run(1);
            Assert.False(IsInReach());
            shop.Close();
        }

        bool IsInReach() => Pointers.Reaches(shop.cashMultiplier!.button, out _);
    }

    /// <summary>The list of upgrades opens at the newest part, but the task is about the first one.</summary>
    [Fact]
    public void TheUpgradesScrollToThePartOfATask()
    {
        PlayerPrefsController.SetInt("taskTutCurrentId", 3);
        OpenRace(isNew: true);
        for (int part = 0; part < 8; part++)
            BasicUpgradeParametersManager.SetUpgradeLv((BasicUpgradeType)part, 1);
        BasicUpgradeItemsController.instance.RefreshUpgradeButtons(force: true);
        RunUntil(static () => Current.taskShowed, 10);
        Assert.Equal(TaskProgressType.UpgradeCarPart, Current.ProgressType);
        Headless.Run(1);
        Finger.TapOn("TabUpgrades");
        Headless.Run(1);
        Assert.True(Finger.IsWithinReach("Buy_SteeringWheel"));
    }

    /// <summary>
    /// Cash is left out because it needs a margin after a restart. The spaces keep neighbouring
    /// numbers apart: without them, 1 and 12 would look like 11 and 2.
    /// </summary>
    private static string Belongings() => string.Join(
        ' ',
        PlayerAmountController.Instance.AscendAmount.GetValue(), CardManager.Instance.GetUniqueCardsCount(), CardManager.Instance.GetCardsCount(CardType.Normal, 0),
        PerkManager.Instance.GetCount(PerkType.CarChange));

    /// <summary>
    /// Fulfils a task by a short way, often through the managers and not by taps. A kind without a
    /// case does nothing, and the caller's check of IsDone then fails.
    /// </summary>
    private static void Do(TutorialTask task)
    {
        switch (task.ProgressType)
        {
            case TaskProgressType.TapScreen:
                for (int i = 0; i < 20; i++)
                    Finger.TapRoad();
                break;
            case TaskProgressType.BeatEnemyId:
                StagesManager.OpponentDefeted(StagesDataController.LoadOpponent((int)task.progressNeeded));
                break;
            case TaskProgressType.UpgradeCarPart:
                BasicUpgradeParametersManager.SetUpgradeLv(BasicUpgradeType.SteeringWheel, 5);
                break;
            case TaskProgressType.GetDoubleSoft:
                PremiumShopController.instance!.Show();
                PremiumShopController.instance.cashMultiplier!.ShowAd();
                Headless.Run(1);
                Finger.TapOn("NicknameOk");
                Headless.Run(1);
                Finger.TapOn("NicknameEnd");
                break;
            case TaskProgressType.UpgradeBooster:
                CardManager.Instance.UpgradeCard(CardType.Normal, 0);
                break;
            case TaskProgressType.GetFreeBlueprintpack:
                TaskTutorialController.tutorialFreeBpPackReceived = true;
                Tasks.SetTaskProgress(TaskProgressType.GetFreeBlueprintpack);
                break;
            // The cash for the skill is given before the caller takes its snapshot, so it doesn't
            // count as a reward.
            case TaskProgressType.BuySkill:
                PlayerAmountController.Instance.SoftAmount = 1e4;
                SkillsManager.UpgradeSkill(0);
                break;
            case TaskProgressType.ChangeCar:
                // An earlier task has brought the blueprints and the key for it.
                Assert.Equal((true, 1), (CarManager.Instance.CanUnlockCar(1), PerkManager.Instance.GetCount(PerkType.CarChange)));
                CarManager.Instance.UnlockCar(1);
                GUIController.instance.ShowGarage();
                GUIController.instance.garage.SetCurrentCarAction();
                break;
            case TaskProgressType.Ascend:
                PlayerDataController.AscendsCount++;
                Tasks.SetTaskProgress(TaskProgressType.Ascend);
                break;
            case TaskProgressType.HireCrewMember:
                AscendManager.AddAscend(AscendType.LessStages);
                Tasks.SetTaskProgress(TaskProgressType.HireCrewMember);
                break;
        }
    }
}
