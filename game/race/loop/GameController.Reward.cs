using System;

/// <summary>Shows the reward of the current opponent.</summary>
public sealed partial class GameController
{
    /// <summary>Raised when the doubled cash from the shop ends.</summary>
    public Action? BonuCashActiveAction;

    private int rewardStage;

    /// <summary>The bonuses that are included in the shown reward.</summary>
    private (int Cash, bool Collector) shownBonuses;

    /// <summary>Whether the doubled cash from the shop is running. Setting this field directly raises no event and updates no display.</summary>
    public bool bonuCashIsActive;

    public bool BonuCashIsActive
    {
        get => bonuCashIsActive;
        set
        {
            if (bonuCashIsActive == value)
                return;
            if (!value)
                BonuCashActiveAction?.Invoke();
            bonuCashIsActive = value;
            ShowCashMultiplier();
        }
    }

    /// <summary>The factor of all running cash bonuses.</summary>
    public int CashMultiplier => (bonuCashIsActive ? 2 : 1) * (TapRewardController.DoubleBonusActive ? 2 : 1);

    /// <summary>The number of a currency's icon in texts.</summary>
    public int RewardIcon(UnitType rewardType) => rewardType switch
    {
        UnitType.Ascend => (int)IconIndex.Ascend,
        UnitType.Premium => (int)IconIndex.Premium,
        UnitType.Collect => (int)IconIndex.Collect,
        _ => (int)IconIndex.Cash,
    };

    private (int Cash, bool Collector) RunningBonuses => (CashMultiplier, TapRewardController.CollectorBonusActive);

    /// <summary>Shows the running bonuses. If one has begun or ended, the shown reward of the car in front is updated, too.</summary>
    public void ShowCashMultiplier()
    {
        CashMultiplerIcon?.Active = CashMultiplier == 2;
        CashMultiplerIcon2?.Active = CashMultiplier == 4;
        if (shownBonuses.Cash > 0 && shownBonuses != RunningBonuses && OpponentsController.Instance.opponents.Count > 0)
            InitReward(rewardStage);
    }

    /// <summary>Computes and shows the reward of the car in front.</summary>
    /// <param name="stageNumber">The stage of the boss. Other opponents don't need it.</param>
    public void InitReward(int stageNumber)
    {
        Opponent first = OpponentsController.Instance.opponents[0].opponent;
        rewardStage = stageNumber;
        shownBonuses = RunningBonuses;
        ShowCashMultiplier();
        reward = GameManager.WithCashBonuses(GameManager.RewardForOpponent(first));
        if (first.bonusOpponent)
            reward += reward * CardSetsData.GetSetBonus(SetReward.cashtruck_reward);
        string text = $"<sprite={RewardIcon(first.rewardType)}> {(reward * shownBonuses.Cash).GetAmount()}";
        if (first.IsBoss)
        {
            float collect = GameManager.CollectForBoss(stageNumber, StagesDataController.LoadCurrentStageNumber());
            string prefix = shownBonuses.Collector ? $"<sprite={(int)IconIndex.BonusX2}>" : "";
            text += $" <sprite={(int)IconIndex.Collect}> {prefix}{GameManager.ShownCollect(collect).GetAmount()}";
        }
        ProgressBarController.instance.SetReward(text);
    }
}
