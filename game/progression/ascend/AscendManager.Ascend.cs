using Engine;

/// <content>The ascend: the player gives up the progress of a run, and gets points that pay the crew.</content>
public static partial class AscendManager
{
    /// <summary>Makes the next <see cref="AddSoftFromOff.AddOfflineSoft"/> pay nothing, unless the player has left the game.</summary>
    public static bool ascendFlag;

    /// <summary>The points from an ascend that the player hasn't collected yet; below 0 once they are collected.</summary>
    public static readonly Saved<float> waitingReward = new("Ascend_Reward", 0f);

    /// <summary>The number of stages that were won in the run before the last ascend.</summary>
    public static readonly Saved<int> rewardedStages = new("Stages_to_Ascend", 0);

    /// <summary>The highest stage at which the player ascended.</summary>
    public static readonly Saved<int> bestStage = new("Best_stage", 0);

    /// <summary>The stages won in this run.</summary>
    public static int StagesWon => StagesManager.LoadCurrentStage().stageNumber - 1;

    /// <summary>What an ascend would pay now, as the player sees it.</summary>
    public static BigNumber RewardNow => ShownReward((float)CalculateAscendRewardByStages(StagesWon));

    /// <summary>What the player's best ascend would pay today; 0 before the first.</summary>
    public static BigNumber BestReward => CalculateAscendRewardByStages(System.Math.Max(bestStage.Value - 1, 0));

    /// <summary>The number of leagues that are passed after this many stages.</summary>
    public static int Leagues(int stages) => League.Of(stages + 1).Index;

    /// <summary>The divisions passed in the league that isn't finished yet.</summary>
    public static int Divisions(int stages) => League.Of(stages + 1).Division;

    /// <summary>The points that an ascend pays after this many stages.</summary>
    public static BigNumber CalculateAscendRewardByStages(int stages)
    {
        float leagues = StartParametersManager.GrandPrixAscendMultiplier() * Leagues(stages);
        float divisions = StartParametersManager.TournamentAscendMultiplier() * Divisions(stages);
        BigNumber reward = (GetAscendBonus() + 1f) * ((leagues + divisions) * stages);
        reward += reward * CarManager.Instance.GetBonus(CarBonusType.bonusCredits);
        reward += reward * CardSetsData.GetSetBonus(SetReward.ascend_multiplier);
        return reward + (reward * SubscriptionContainer.GetActiveSubscription().ascendMultiplier);
    }

    /// <summary>Ends the run and begins the next one. The player collects the reward after the race is loaded again.</summary>
    public static void ASCEND_RESET()
    {
        DailyChallengeController.AddProgress(ChallengeType.ascend, 1);
        AscendAnalytics();
        ReloadBlend.LoadRace();
        EndRun();
        PlayerPrefsController.SaveAndSend();
    }

    private static void EndRun()
    {
        AddSoftFromOff.ClearOpponentInfo();
        PerkManager.Instance.Add(PerkType.CarChange, 1);
        GameManager.gameModeEnum = GameModeEnum.Normal;
        // If the game is closed between two races, there are no buttons.
        SkillButtonsController? skills = World.One<GUIController>()?.skillButtons;
        skills?.ResetSkills();
        skills?.AscendReset();
        PlayerDataController.AscendsCount++;
        TaskTutorialController.instance?.SetTaskProgress(TaskProgressType.Ascend);
        AnalyticsCounters.instance.ascendCount = PlayerDataController.AscendsCount;
        AnalyticsCounters.instance.UserProperty();
        StoreReward(StagesWon);
        BasicUpgradeParametersManager.ResetBasicUpgradeParameters();
        SkillsManager.ResetSkills();
        BasicUpgradeSkillsManager.AscendReset();
        // Until the end of this frame, the race could still save progress of the old run.
        World.One<GameController>()?.StopGame();
        StagesManager.Reset();
        AdRewardController.Instance.BackFromPause();
        ascendFlag = true;
        PlayerAmountController.Instance.ResetSoftValue();
    }

    public static void AscendAnalytics()
    {
        AnalyticsCounters counters = AnalyticsCounters.instance;
        Events.Log("ascend_done", LogTo.Both,
        [
            new EventParameter("stages_since_first_start", counters.stagesSinceFirstStart),
            new EventParameter("car_id", counters.car_id),
            new EventParameter("ascend_amount", PlayerAmountController.Instance.AscendAmount.GetValue()),
        ]);
    }

    /// <summary>The reward for sharing an ascend with friends: the cards of an iron box.</summary>
    public static void ShareAscend(int stageNumber) => BoxManager.Instance.AddCardsToAlbums(BoxManager.Instance.RandCardsFromBox(BoxType.Iron));

    /// <summary>Adds this run's reward to earlier ones that the player hasn't collected yet.</summary>
    private static void StoreReward(int stages)
    {
        float before = System.MathF.Max(waitingReward.Value, 0f);
        waitingReward.Value = before + (float)CalculateAscendRewardByStages(stages);
        rewardedStages.Value = stages;
        bestStage.Value = System.Math.Max(bestStage.Value, stages + 1);
    }
}
