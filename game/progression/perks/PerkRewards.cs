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
                for (int i = BlueprintPacksContainer.Instance.GetPack(0).blueprintCount; i > 0; i--)
                    CarBlueprintsController.Instance.RandomBlueprintReward();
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

    /// <summary>The cash of an opponent as offers show it: a boss counts as the last one beaten, and a truck as the car that it might have been.</summary>
    public static BigNumber RewardForOpponent(Opponent opponent)
    {
        Opponent counted = opponent.IsBoss ? StagesManager.GetLastDefeatedOpponent() ?? opponent : opponent;
        BigNumber reward = GameManager.RewardForOpponent(counted);
        return InFront.bonusOpponent ? reward / (double)CashTruck.Load : reward;
    }
}
