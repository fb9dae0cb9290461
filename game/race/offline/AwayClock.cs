using Engine;
using Quorvi;
using Quorvi.Sponsors;

/// <summary>Saves a new <see cref="AwayRecord"/> every minute while the player is there, so that played time isn't paid as an absence.</summary>
public sealed class AwayClock : Component
{
    private const float Seconds = 60f;

    /// <summary>If the race stands still and the player does nothing for this many seconds, they count as away.</summary>
    private const double Patience = 30.0;

    /// <summary>When the race last ran or the player last did something.</summary>
    private double lastSign;

    private static bool IsHeld => TimeSmoother.instance.Stop && !SponsorBreak.IsOn;

    protected override void OnStart()
    {
        lastSign = Clock.UnscaledTimeAsDouble;
        CallEvery(Seconds, static () => AddSoftFromOff.SaveOpponentInfo());
    }

    protected override void OnStep()
    {
        double now = Clock.UnscaledTimeAsDouble;
        if (!IsHeld || Input.IsUsed)
            lastSign = now;
        if (now - lastSign < Patience)
            AddSoftFromOff.Return();
        else
            AddSoftFromOff.Leave();
    }
}
