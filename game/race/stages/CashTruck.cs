using Engine;

/// <summary>Turns some opponents into trucks full of money.</summary>
public static class CashTruck
{
    /// <summary>The factor by which a truck pays more than a car.</summary>
    public static float Load => AscendManager.GetAscendBonus(AscendType.SoftForOpponentMultiplier) is not 0f and float crew ? crew : 2f;

    /// <summary>Turns an opponent into a truck by chance. Its reward is then multiplied by <see cref="Load"/>.</summary>
    public static void Roll(Opponent opponent)
    {
        if (opponent.IsBoss || !TutorialController.GetCardTutorialFinish())
            return;
        if (!(StartParametersManager.ChanceForGoldForOpponentMultiplier() > Rng.Range(0f, 100f)))
            return;
        opponent.bonusOpponent = true;
        opponent.rewardSoft *= Load;
    }

    /// <summary>The reward that the opponent would pay as an ordinary car.</summary>
    public static BigNumber WithoutLoad(Opponent opponent, BigNumber reward) => opponent.bonusOpponent ? reward / (double)Load : reward;

    /// <summary>Makes a truck an ordinary opponent again. A warm-up begins with copies of one opponent, which must not all be trucks.</summary>
    public static void Unload(Opponent opponent)
    {
        opponent.rewardSoft = WithoutLoad(opponent, opponent.rewardSoft);
        opponent.bonusOpponent = false;
    }
}
