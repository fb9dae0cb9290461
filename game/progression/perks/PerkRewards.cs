/// <summary>Pays the rewards of boosts, and computes the cash for an opponent, on which cash prizes depend.</summary>
public static class PerkRewards
{
    /// <summary>The cash in a cash case right now: many times what an opponent pays.</summary>
    public static BigNumber CashCase => OpponentReward() * PerkContainer.Instance.GetAmount(PerkType.Soft);

    public static void Reward(PerkType type)
    {
        switch (type)
        {
            case PerkType.Soft:
                SoftReward();
                break;
            case PerkType.CriticalNitro:
                CriticalNitroReward();
                break;
            case PerkType.RandomBlueprint:
                CarBlueprintsController.Instance.Draw(0, BlueprintPacksContainer.Instance.GetPack(0).blueprintCount);
                break;
        }
    }

    public static void SoftReward()
    {
        PlayerAmountController wallet = PlayerAmountController.Instance;
        wallet.forceUpdate = true;
        wallet.SoftAmount += CashCase.FloorRoundedValue();
    }

    public static void CriticalNitroReward() => NitroPanel.instance.FillUp();

    /// <summary>The cash for the opponent on the road. For a boss or an empty road, the opponent beaten last counts.</summary>
    public static BigNumber OpponentReward()
    {
        var onRoad = OpponentsController.Instance.opponents;
        Opponent? opponent = onRoad.Count > 0 ? onRoad[0].opponent : StagesManager.GetLastDefeatedOpponent();
        return opponent == null ? 0 : RewardForOpponent(opponent);
    }

    /// <summary>The cash on which prizes depend: a boss counts as the opponent beaten last, a cash truck as an ordinary car.</summary>
    public static BigNumber RewardForOpponent(Opponent opponent)
    {
        Opponent counted = opponent.IsBoss ? StagesManager.GetLastDefeatedOpponent() ?? opponent : opponent;
        return CashTruck.WithoutLoad(counted, GameManager.RewardForOpponent(counted));
    }
}
