using System;

/// <summary>Shows what the next opponent will pay.</summary>
public sealed partial class GameController
{
    /// <summary>Raised when the doubled cash of a video ends.</summary>
    public Action? BonuCashActiveAction;

    /// <summary>Doubled cash runs; setting it here tells nobody.</summary>
    public bool bonuCashIsActive;

    public bool BonuCashIsActive
    {
        get => bonuCashIsActive;
        set
        {
            if (bonuCashIsActive && !value)
                BonuCashActiveAction?.Invoke();
            bonuCashIsActive = value;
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

    public void ShowCashMultiplier()
    {
        CashMultiplerIcon?.Active = CashMultiplier == 2;
        CashMultiplerIcon2?.Active = CashMultiplier == 4;
    }

    /// <summary>Works out and shows the reward of the car in front.</summary>
    /// <param name="stageNumber">The boss's stage; it does not matter for others.</param>
    public void InitReward(int stageNumber)
    {
        Opponent first = OpponentsController.Instance.opponents[0].opponent;
        int multiplier = CashMultiplier;
        ShowCashMultiplier();
        reward = GameManager.WithCashBonuses(GameManager.RewardForOpponent(first));
        if (first.bonusOpponent)
            reward += reward * CardSetsData.GetSetBonus(SetReward.cashtruck_reward);
        string text = $"<sprite={RewardIcon(first.rewardType)}> {(reward * multiplier).GetAmount()}";
        if (first.IsBoss)
        {
            float collect = GameManager.CollectForBoss(stageNumber, StagesDataController.LoadCurrentStageNumber());
            string prefix = TapRewardController.CollectorBonusActive ? $"<sprite={(int)IconIndex.BonusX2}>" : "";
            text += $" <sprite={(int)IconIndex.Collect}> {prefix}{NumberText.Of(collect)}";
        }
        ProgressBarController.instance.SetReward(text);
    }
}
