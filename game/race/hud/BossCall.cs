using Engine;

/// <summary>Lets the button to a boss glow amber and pulse as soon as the car can beat him: until then it pays to go on with the warm-up.</summary>
public sealed class BossCall : Component
{
    private const int FramesBetweenLooks = 30;

    /// <summary>What steady taps make of the car's strength during a fight.</summary>
    private const float Tapping = 1.4f;

    private Pulse pulse = null!;
    private int stage;
    private Opponent boss = null!;

    public bool IsCalling => pulse.Enabled;

    /// <summary>For how long a boss of the table can be fought: the crew and a card set win time.</summary>
    public static float SecondsFor(Opponent boss) =>
        (boss.timeLimit + AscendManager.GetAscendBonus(AscendType.BossTime)) * (1f + CardSetsData.GetSetBonus(SetReward.boss_time));

    /// <summary>What the car takes off the opponent in front in each second, without a tap.</summary>
    public static BigNumber CalmStrength() => PlayerGearScoreController.GetTotalGearScore() / NitroPanel.instance.GetCachedMult();

    protected override void OnCreated()
    {
        pulse = Object.Add<Pulse>();
        pulse.Enabled = false;
    }

    protected override void OnStep()
    {
        if (Clock.FrameCount % FramesBetweenLooks != 0)
            return;
        if (stage != StagesDataController.LoadCurrentStageNumber())
        {
            stage = StagesDataController.LoadCurrentStageNumber();
            boss = StagesManager.LoadCurrentStage().opponents[^1];
        }
        bool calls = CalmStrength() * (Tapping * SecondsFor(boss)) >= boss.gearScore;
        if (calls == IsCalling)
            return;
        pulse.Enabled = calls;
        Object.Need<ActionButton>().Kind = calls ? ButtonKind.Main : ButtonKind.Neutral;
    }
}
