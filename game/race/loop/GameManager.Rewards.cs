/// <summary>The rewards for overtaken opponents.</summary>
public static partial class GameManager
{
    private const string BonusB2Key = "b2";

    /// <summary>The number of coins that fly when a cash truck is overtaken.</summary>
    private const int TruckCoins = 12;

    public static UnitType RewardTypeForOpponent(Opponent opponent) => opponent.rewardType;

    /// <summary>The reward of an opponent, with the bonuses of milestones, crew and guild.</summary>
    public static BigNumber RewardForOpponent(Opponent opponent)
    {
        float gold = BasicUpgradeSkillsManager.GetAllBonus(BasicUpgradeSkillBonusType.GoldDropped);
        float guild = GuildManager.MyGuildData is { IsMember: true } ? GuildManager.GetBonus(BonusB2Key) : 0f;
        float crew = AscendManager.GetAscendBonusByType(opponent.IsBoss ? AscendType.SoftForBoss : AscendType.SoftForOpponent);
        return opponent.rewardSoft * (gold + 1f + AscendManager.GetSoftBonus()) * (guild + crew + 1f);
    }

    /// <summary>By what share a guild's bonus raises the cash for an overtaken car. A better crew makes this share smaller.</summary>
    public static float GuildCashGain(float guild) => guild / (1f + AscendManager.GetAscendBonusByType(AscendType.SoftForOpponent));

    /// <summary>Adds the bonuses of the player's car and of the card sets.</summary>
    public static BigNumber WithCashBonuses(BigNumber reward)
    {
        reward += reward * CarManager.Instance.GetBonus(CarBonusType.bonusCash);
        return reward + (reward * CardSetsData.GetSetBonus(SetReward.cash_reward));
    }

    /// <summary>Pays for an overtaken opponent and saves the progress. After the last opponent of a stage, the next stage begins.</summary>
    public static void OpponentDefeted(Opponent opponent)
    {
        StagesManager.OpponentDefeted(opponent);
        BigNumber reward = WithCashBonuses(RewardForOpponent(opponent) * GameController.Instance.CashMultiplier);
        PlayerAmountController.Instance.forceUpdate = true;
        if (opponent.IsBoss)
            PayBoss(opponent, reward);
        else
            PayOpponent(opponent, reward);
        if (OpponentsController.Instance.opponents.Count > 0)
            return;
        if (gameModeEnum == GameModeEnum.Farming)
            GameController.Instance.InitOpponents(StagesManager.GetLastDefeatedOpponent());
        else
            StageDefeted(currentStage!);
    }

    /// <summary>The tickets that a boss pays.</summary>
    /// <param name="bossStage">The boss's stage: every fifth one pays double.</param>
    /// <param name="currentStage">The player's stage: every 250 stages the pay grows.</param>
    public static float CollectForBoss(int bossStage, int currentStage)
    {
        int times = (bossStage % 5 == 0 ? 2 : 1) * ((currentStage / 250) + 1);
        if (TapRewardController.CollectorBonusActive)
            times *= TapRewardController.instance?.CollectorMultiplier ?? 1;
        return (CarManager.Instance.GetBonus(CarBonusType.BonusCollectCurrency) * times)
            + SubscriptionContainer.GetActiveSubscription().collectorBonus
            + BonusController.Instance.GetCollectBonus();
    }

    /// <summary>How many tickets more the counters will show. Bosses also pay parts of a ticket, which count once they make up a whole one.</summary>
    public static BigNumber ShownCollect(float points)
    {
        BigNumber has = PlayerAmountController.Instance.CollectAmount;
        return (has + points).Whole() - has.Whole();
    }

    private static void PayOpponent(Opponent opponent, BigNumber reward)
    {
        double paid = reward.FloorRoundedValue();
        if (opponent.bonusOpponent)
        {
            PlayerAmountController.Instance.SoftAmount += paid * CardSetsData.GetSetBonus(SetReward.cashtruck_reward);
            DailyChallengeController.AddProgress(ChallengeType.beat_cash, 1);
            ProgressBarController.instance.PlayOvertakeCash(TruckCoins);
        }
        else
        {
            DailyChallengeController.AddProgress(ChallengeType.beat_standards, 1);
        }
        PaySoft(paid, reward);
        PlayerDataController.defeatedOpponents.Value++;
    }

    private static void PayBoss(Opponent opponent, BigNumber reward)
    {
        DailyChallengeController.AddProgress(ChallengeType.beat_boss, 1);
        PaySoft(reward.FloorRoundedValue(), reward);
        int stage = StagesDataController.LoadCurrentStageNumber();
        float points = CollectForBoss(opponent.stageNumber, stage);
        BigNumber tickets = ShownCollect(points);
        PlayerAmountController.Instance.CollectAmount += points;
        bool isFirst = stage > PlayerDataController.maxRace.Value;
        BossResult.instance.ShowWin(GameController.Instance.currentOpponent?.carData.Model?.Shape.Name ?? "", reward, tickets, isFirst);
        PlayerDataController.defeatedBosses.Value++;
        AnalyticsCounters.instance.stagesSinceFirstStart = PlayerDataController.defeatedBosses.Value;
        if (isFirst)
            NewBestStage(stage);
        CardSetTutorialController.TriggerTutorial();
    }

    private static void PaySoft(double paid, BigNumber reward)
    {
        PlayerAmountController.Instance.SoftAmount += paid;
        DailyChallengeController.AddProgress(ChallengeType.money_making, reward.GetValue());
    }

    private static void NewBestStage(int stage)
    {
        PlayerDataController.maxRace.Value = stage;
        DailyChallengeController.SetProgress(ChallengeType.beat_stage, stage);
        if (stage % 5 == 0)
            GameController.Instance.UpdateFirebaseUserData();
    }
}
