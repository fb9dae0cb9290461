using Engine;

/// <summary>Notes each minute that the player is here, so that a killed game is not paid for time it has played.</summary>
public sealed class AwayClock : Component
{
    private const float Seconds = 60f;

    protected override void OnStart() => CallEvery(Seconds, static () => AddSoftFromOff.SaveOpponentInfo());
}
