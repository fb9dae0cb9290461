using System;

/// <summary>The price of a part's levels, discounts included. The price that the game shows is also the one that it charges.</summary>
public static class UpgradePrice
{
    /// <summary>The price of going from one level of a part to another.</summary>
    public static BigNumber Of(BasicUpgradeParameter current, BasicUpgradeParameter toBuy) => Reduced(
        toBuy.totalCost - current.totalCost,
        AscendManager.GetAscendBonus(AscendType.LessUpgradeCost),
        CardManager.Instance.GetBonus(CardType.Rare, (int)toBuy.basicUpgradeType),
        TapRewardController.UpgradeCostDecreaseActive ? TapRewardController.instance?.CostsBonusMultiplier ?? 0f : 0f,
        CardSetsData.GetSetBonus(SetReward.part_upgrade_cost));

    /// <summary>The discounts of crew and card are added up. The other two each reduce what is then left.</summary>
    internal static BigNumber Reduced(BigNumber price, float crew, float card, float collectible, float set)
    {
        price *= Math.Max(0f, 1f - crew - card);
        price -= price * Math.Min(collectible, 1f);
        return price - price * Math.Min(set, 1f);
    }

    /// <summary>Whether an amount covers a price, both cut to two decimals.</summary>
    public static bool Affordable(BigNumber price, BigNumber soft) => soft >= price;

    /// <summary>Takes a price from the player's cash, and counts it for quests and tournaments.</summary>
    public static void Pay(BigNumber price)
    {
        double paid = price.FloorRoundedValue();
        PlayerAmountController wallet = PlayerAmountController.Instance;
        wallet.forceUpdate = true;
        wallet.SoftAmount -= paid;
        DailyChallengeController.AddProgress(ChallengeType.cash_spending, price.GetValue());
        TournamentManager.SubmitTournamentValue(paid, TournamentManager.softKey, TournamentManager.SubmitType.Add);
    }
}
