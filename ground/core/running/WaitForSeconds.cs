using Engine;

/// <summary>Lets a routine wait for real seconds, which also pass while game time stands still.</summary>
public readonly struct WaitForSeconds(float seconds)
{
    private readonly float seconds = seconds;

    public static implicit operator Wait(WaitForSeconds wait) => Wait.Unscaled(wait.seconds);
}
