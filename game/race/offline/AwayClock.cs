using Engine;
using Quorvi;
using Quorvi.Sponsors;

/// <summary>
/// Notes each minute that the player is here, so that a killed game is not paid for time it has played. Where a lesson or a
/// question holds the race, he is here only as long as he does something.
/// </summary>
public sealed class AwayClock : Component
{
    private const float Seconds = 60f;

    /// <summary>Seconds for which a race may stand and nobody do anything.</summary>
    private const double Patience = 30.0;

    /// <summary>When the race ran last, or the player did anything.</summary>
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
