using Engine;

/// <summary>Makes the boss button amber, and lets it pulse, as soon as the car is strong enough to win.</summary>
public sealed class BossCall : Component
{
    private const int FramesBetweenLooks = 30;

    /// <summary>The factor by which steady tapping raises the car's strength during a fight.</summary>
    private const float Tapping = 1.4f;

    private Pulse pulse = null!;
    private int stage;
    private Opponent boss = null!;

    public bool IsCalling => pulse.Enabled;

    /// <summary>How much strength a boss loses in <see cref="Opponent.timeLimit"/> seconds if the player doesn't tap.</summary>
    /// <remarks>The extra seconds from crew and card sets aren't counted: they are a reserve.</remarks>
    public static BigNumber CalmFight(Opponent boss) =>
        PlayerGearScoreController.GetTotalGearScore() / NitroPanel.instance.GetCachedMult() * boss.timeLimit;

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
        bool calls = CalmFight(boss) * Tapping >= boss.gearScore;
        if (calls == IsCalling)
            return;
        pulse.Enabled = calls;
        Object.Need<ActionButton>().Kind = calls ? ButtonKind.Main : ButtonKind.Neutral;
    }
}
