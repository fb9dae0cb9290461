using Engine;

/// <summary>Now and then an opponent is a truck full of money.</summary>
public static class CashTruck
{
    /// <summary>How many times as much as a car it pays.</summary>
    public static float Load => AscendManager.GetAscendBonus(AscendType.SoftForOpponentMultiplier) is not 0f and float crew ? crew : 2f;

    /// <summary>Lets chance decide whether an opponent becomes one; it then pays a multiple.</summary>
    public static void Roll(Opponent opponent)
    {
        if (opponent.IsBoss || !TutorialController.GetCardTutorialFinish())
            return;
        if (!(StartParametersManager.ChanceForGoldForOpponentMultiplier() > Rng.Range(0f, 100f)))
            return;
        opponent.bonusOpponent = true;
        opponent.rewardSoft *= Load;
    }

    /// <summary>What an opponent would pay as an ordinary car: by that other amounts are counted.</summary>
    public static BigNumber WithoutLoad(Opponent opponent, BigNumber reward) => opponent.bonusOpponent ? reward / (double)Load : reward;

    /// <summary>Makes it an ordinary opponent again, for a wave in which it would come seven times.</summary>
    public static void Unload(Opponent opponent)
    {
        opponent.rewardSoft = WithoutLoad(opponent, opponent.rewardSoft);
        opponent.bonusOpponent = false;
    }
}
