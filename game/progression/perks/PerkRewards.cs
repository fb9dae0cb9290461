/// <summary>What boosts give at once.</summary>
public static class PerkRewards
{
    /// <summary>What a case of cash holds now: many times what an opponent pays.</summary>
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

    /// <summary>What the opponent on the road is worth, or the last beaten one where that is a boss; 0 before the first.</summary>
    public static BigNumber OpponentReward()
    {
        var onRoad = OpponentsController.Instance.opponents;
        Opponent? opponent = onRoad.Count > 0 ? onRoad[0].opponent : StagesManager.GetLastDefeatedOpponent();
        return opponent == null ? 0 : RewardForOpponent(opponent);
    }

    /// <summary>The cash of an opponent by which prizes and goals are counted: a boss stands for the last one beaten, and a truck for an ordinary car.</summary>
    public static BigNumber RewardForOpponent(Opponent opponent)
    {
        Opponent counted = opponent.IsBoss ? StagesManager.GetLastDefeatedOpponent() ?? opponent : opponent;
        return CashTruck.WithoutLoad(counted, GameManager.RewardForOpponent(counted));
    }
}
