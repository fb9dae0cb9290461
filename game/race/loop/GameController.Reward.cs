using System;

/// <summary>Shows what the next opponent will pay.</summary>
public sealed partial class GameController
{
    /// <summary>Raised when the doubled cash of a video ends.</summary>
    public Action? BonuCashActiveAction;

    private int rewardStage;

    /// <summary>The bonuses that the shown reward counts.</summary>
    private (int Cash, bool Collector) shownBonuses;

    /// <summary>Doubled cash runs; setting it here tells nobody.</summary>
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

    /// <summary>How much the running cash bonuses multiply each reward.</summary>
    public int CashMultiplier => (bonuCashIsActive ? 2 : 1) * (TapRewardController.DoubleBonusActive ? 2 : 1);

    /// <summary>The picture of a currency among those of the reward text.</summary>
    public int RewardIcon(UnitType rewardType) => rewardType switch
    {
        UnitType.Ascend => (int)IconIndex.Ascend,
        UnitType.Premium => (int)IconIndex.Premium,
        UnitType.Collect => (int)IconIndex.Collect,
        _ => (int)IconIndex.Cash,
    };

    private (int Cash, bool Collector) RunningBonuses => (CashMultiplier, TapRewardController.CollectorBonusActive);

    /// <summary>Shows the running bonuses. One that has begun or ended meanwhile changes what the car in front pays.</summary>
    public void ShowCashMultiplier()
    {
        CashMultiplerIcon?.Active = CashMultiplier == 2;
        CashMultiplerIcon2?.Active = CashMultiplier == 4;
        if (shownBonuses.Cash > 0 && shownBonuses != RunningBonuses && OpponentsController.Instance.opponents.Count > 0)
            InitReward(rewardStage);
    }

    /// <summary>Works out and shows the reward of the car in front.</summary>
    /// <param name="stageNumber">The boss's stage; it does not matter for others.</param>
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
            text += $" <sprite={(int)IconIndex.Collect}> {prefix}{NumberText.Of(collect)}";
        }
        ProgressBarController.instance.SetReward(text);
    }
}
