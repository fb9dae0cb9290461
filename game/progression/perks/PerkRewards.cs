/// <summary>What boosts give at once.</summary>
public static class PerkRewards
{
    private static Opponent InFront => OpponentsController.Instance.opponents[0].opponent;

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

    /// <summary>A case of cash: many times what the opponent in front pays.</summary>
    public static void SoftReward()
    {
        BigNumber cash = RewardForOpponent(InFront) * PerkContainer.Instance.GetAmount(PerkType.Soft);
        PlayerAmountController wallet = PlayerAmountController.Instance;
        wallet.forceUpdate = true;
        wallet.SoftAmount += cash.FloorRoundedValue();
    }

    public static void CriticalNitroReward() => NitroPanel.instance.FillUp();

    /// <summary>The cash of an opponent by which prizes and goals are counted: a boss stands for the last one beaten, and a truck for an ordinary car.</summary>
    public static BigNumber RewardForOpponent(Opponent opponent)
    {
        Opponent counted = opponent.IsBoss ? StagesManager.GetLastDefeatedOpponent() ?? opponent : opponent;
        return CashTruck.WithoutLoad(counted, GameManager.RewardForOpponent(counted));
    }
}
