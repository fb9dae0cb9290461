namespace Engine;

/// <summary>What a routine waits for. "null" and default mean the next frame.</summary>
public readonly struct Wait
{
    internal readonly WaitKind Kind;
    internal readonly double Seconds;
    internal readonly Waitable? Thing;

    private Wait(WaitKind kind, double seconds, Waitable? thing)
    {
        Kind = kind;
        Seconds = seconds;
        Thing = thing;
    }

    public static implicit operator Wait(Waitable? thing) => thing == null ? default : new Wait(WaitKind.Thing, 0.0, thing);

    /// <summary>Seconds that also pass while game time stands still.</summary>
    public static Wait Unscaled(double seconds) => new(WaitKind.Unscaled, seconds, null);

    /// <summary>Seconds of game time.</summary>
    public static Wait Scaled(double seconds) => new(WaitKind.Scaled, seconds, null);
}

internal enum WaitKind
{
    Frame,
    Thing,
    Unscaled,
    Scaled,
}

/// <summary>Something that a routine can wait for. The engine checks it once in each frame.</summary>
public abstract class Waitable
{
    public abstract bool IsDone { get; }
}

/// <summary>Waits until a condition holds.</summary>
public sealed class WaitUntil(System.Func<bool> condition) : Waitable
{
    public override bool IsDone => condition();
}

/// <summary>Waits until an asynchronous task has ended, whether it has succeeded or failed.</summary>
public sealed class WaitForTask(System.Threading.Tasks.Task task) : Waitable
{
    public override bool IsDone => task.IsCompleted;
}
