using Engine;

/// <content>The ascend: the run's progress for points that pay the crew.</content>
public static partial class AscendManager
{
    /// <summary>
    /// The race scene is built anew for a reason of our own: the next look at the time away is left out once.
    /// </summary>
    public static bool ascendFlag;

    /// <summary>What an ascend has paid and nobody has collected yet; below 0 once it is collected.</summary>
    public static readonly Saved<float> waitingReward = new("Ascend_Reward", 0f);

    /// <summary>For how many stages that was.</summary>
    public static readonly Saved<int> rewardedStages = new("Stages_to_Ascend", 0);

    /// <summary>The highest stage at which the player ascended.</summary>
    public static readonly Saved<int> bestStage = new("Best_stage", 0);

    /// <summary>The stages won in this run.</summary>
    public static int StagesWon => StagesManager.LoadCurrentStage().stageNumber - 1;

    /// <summary>The leagues passed in so many stages.</summary>
    public static int Leagues(int stages) => League.Of(stages + 1).Index;

    /// <summary>The divisions passed in the league that isn't finished yet.</summary>
    public static int Divisions(int stages) => League.Of(stages + 1).Division;

    /// <summary>What an ascend pays after so many stages.</summary>
    public static BigNumber CalculateAscendRewardByStages(int stages)
    {
        float leagues = StartParametersManager.GrandPrixAscendMultiplier() * Leagues(stages);
        float divisions = StartParametersManager.TournamentAscendMultiplier() * Divisions(stages);
        BigNumber reward = (GetAscendBonus() + 1f) * ((leagues + divisions) * stages);
        reward += reward * CarManager.Instance.GetBonus(CarBonusType.bonusCredits);
        reward += reward * CardSetsData.GetSetBonus(SetReward.ascend_multiplier);
        return reward + (reward * SubscriptionContainer.GetActiveSubscription().ascendMultiplier);
    }

    /// <summary>
    /// Gives up the run and begins the next one at stage 1. The race is built anew at the end of this frame, and there the reward waits.
    /// </summary>
    public static void ASCEND_RESET()
    {
        DailyChallengeController.AddProgress(ChallengeType.ascend, 1);
        AscendAnalytics();
        GUIController.instance.loaderBlendTemplate.Create();
        EndRun();
        PlayerPrefsController.SaveAndSend();
        Scenes.Load(SceneNames.Track);
    }

    private static void EndRun()
    {
        AddSoftFromOff.ClearOpponentInfo();
        PerkManager.Instance.Add(PerkType.CarChange, 1);
        GameManager.gameModeEnum = GameModeEnum.Normal;
        GUIController.instance.skillButtons?.ResetSkills();
        GUIController.instance.skillButtons?.AscendReset();
        PlayerDataController.AscendsCount++;
        TaskTutorialController.instance?.SetTaskProgress(TaskProgressType.Ascend);
        AnalyticsCounters.instance.ascendCount = PlayerDataController.AscendsCount;
        AnalyticsCounters.instance.UserProperty();
        StoreReward(StagesWon);
        BasicUpgradeParametersManager.ResetBasicUpgradeParameters();
        SkillsManager.ResetSkills();
        BasicUpgradeSkillsManager.AscendReset();
        // The race goes on until the frame ends: what it would save then belongs to the run that is over.
        GameController.Instance.StopGame();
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

    /// <summary>Thanks for telling friends of an ascend: the cards of an iron box.</summary>
    public static void ShareAscend(int stageNumber) => BoxManager.Instance.AddCardsToAlbums(BoxManager.Instance.RandCardsFromBox(BoxType.Iron));

    /// <summary>A reward that was never collected is not lost: the new one joins it.</summary>
    private static void StoreReward(int stages)
    {
        float before = System.MathF.Max(waitingReward.Value, 0f);
        waitingReward.Value = before + (float)CalculateAscendRewardByStages(stages);
        rewardedStages.Value = stages;
        bestStage.Value = System.Math.Max(bestStage.Value, stages + 1);
    }
}
