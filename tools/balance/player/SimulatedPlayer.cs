namespace Balance;

/// <summary>Plays the real race: taps, buys parts, loses bosses, farms and comes back for them.</summary>
public sealed class SimulatedPlayer(Habits habits)
{
    /// <summary>Farming goes on for at least this long: nobody runs back into a fight that was just lost.</summary>
    private const double BreathAfterLoss = 5;

    private readonly Shopper shopper = new(habits);
    private double time;
    private double nextTap;
    private double nextVisit = 2;
    private double farmingSince;
    private double softAfterVisit;
    private double income;

    private static double Soft => PlayerAmountController.Instance.SoftAmount.GetValue();

    private static bool Farming => GameManager.gameModeEnum == GameModeEnum.Farming;

    private bool Tapping => time % habits.TapRound < habits.TapSeconds || GameController.Instance.currentOpponent?.opponent.IsBoss == true;

    public bool SeesSomethingToBuy() => shopper.SeesSomethingToBuy();

    /// <summary>What the player does in one frame.</summary>
    public void Play(double seconds)
    {
        time += seconds;
        if (habits.TapsPerSecond > 0 && Tapping && time >= nextTap)
        {
            nextTap = time + (1 / habits.TapsPerSecond);
            GUIController.instance.Tap();
        }
        if (!Farming)
            farmingSince = time;
        if (time >= nextVisit)
            LookIn();
    }

    private void LookIn()
    {
        double earned = (Soft - softAfterVisit) / habits.GarageEverySeconds;
        // Cash comes opponent by opponent; the mind keeps a running idea of it.
        double weight = System.Math.Min(1, habits.GarageEverySeconds / 20);
        income += (earned - income) * weight;
        shopper.Visit(income);
        softAfterVisit = Soft;
        nextVisit = time + habits.GarageEverySeconds;
        if (Farming && time - farmingSince >= BreathAfterLoss && BossLooksBeatable())
            ProgressBarController.instance.InitBossBattle();
    }

    private bool BossLooksBeatable()
    {
        var boss = StagesManager.LoadCurrentStage().opponents[^1];
        var strength = PlayerGearScoreController.GearScoreAmount + BasicUpgradeParametersManager.GetTotalGearScoreFromUpgrades();
        return strength.GetValue() * habits.StrengthInFight * boss.timeLimit >= boss.gearScore.GetValue() * 1.02;
    }
}
