using Engine;

/// <summary>Now and then an opponent is a truck full of money.</summary>
public static class CashTruck
{
    /// <summary>Lets chance decide whether an opponent becomes one; it then pays a multiple.</summary>
    public static void Roll(Opponent opponent)
    {
        if (opponent.IsBoss || !TutorialController.GetCardTutorialFinish())
            return;
        if (!(StartParametersManager.ChanceForGoldForOpponentMultiplier() > Rng.Range(0f, 100f)))
            return;
        float bonus = AscendManager.GetAscendBonus(AscendType.SoftForOpponentMultiplier);
        opponent.bonusOpponent = true;
        opponent.rewardSoft *= bonus != 0f ? bonus : 2f;
    }

    /// <summary>Makes it an ordinary opponent again, for a wave in which it would come seven times.</summary>
    public static void Unload(Opponent opponent)
    {
        if (!opponent.bonusOpponent)
            return;
        opponent.rewardSoft /= 2.0;
        opponent.bonusOpponent = false;
    }
}
