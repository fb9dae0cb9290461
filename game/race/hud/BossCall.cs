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

    /// <summary>What the car takes off a boss in his time, without a tap. The seconds that crew and cards win are the player's reserve.</summary>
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
