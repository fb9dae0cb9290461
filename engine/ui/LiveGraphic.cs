using System.Threading;

namespace Engine;

/// <summary>
/// A graphic that moves on in front of the <see cref="Curtain"/> while the game is busy. There another thread draws it, over
/// all plain graphics: it may go by the real time and by its own fields, which others change under its <see cref="Gate"/>.
/// </summary>
public abstract class LiveGraphic : Graphic
{
    protected Lock Gate { get; } = new();

    private protected bool IsFreed { get; private set; }

    protected internal sealed override void Draw(UiCanvas canvas)
    {
        if (canvas.Recording is { } recording)
        {
            recording.Add(this, canvas);
            return;
        }
        lock (Gate)
        {
            if (!IsFreed)
                Draw(canvas, Clock.RealtimeSinceStartup);
        }
    }

    protected internal sealed override void OnDestroyed()
    {
        lock (Gate)
        {
            IsFreed = true;
            Free();
        }
    }

    /// <summary>Draws it as it is at a second of real time.</summary>
    protected abstract void Draw(UiCanvas canvas, double now);

    /// <summary>Lets go of what it drew with; no drawing follows.</summary>
    protected virtual void Free()
    {
    }
}
