using System;
using System.Globalization;
using Engine;

/// <summary>Shows how far the start has come. It never goes back, and does not stand still while something takes long.</summary>
public sealed class LoaderBar : Component
{
    /// <summary>Where on the bar each part of the start ends.</summary>
    public const float Platform = 0.05f;
    public const float Configuration = 0.1f;
    public const float Track = 0.5f;

    /// <summary>Between the track and this the road is laid, which nobody counts.</summary>
    public const float Road = 0.75f;
    public const float Race = 1f;

    private const float CatchUpPerSecond = 7f;
    private const float FinishPerSecond = 20f;
    private const float CreepPerSecond = 0.8f;

    /// <summary>How far it may creep ahead of what was reported.</summary>
    private const float CreepRoom = 0.25f;

    public Bar bar = null!;
    public Label percent = null!;

    private float reached;
    private int shownPercent = -1;
    private double grownAt = Clock.RealtimeSinceStartup;

    /// <summary>What the player sees, 0 to 1.</summary>
    public float Shown { get; private set; }

    /// <summary>A part of the start has come this far, 0 to 1.</summary>
    public void Reach(float from, float to, float progress) =>
        reached = MathF.Max(reached, from + ((to - from) * Math.Clamp(progress, 0f, 1f)));

    public void Reach(float share) => reached = MathF.Max(reached, share);

    protected override void OnCreated() => Curtain.Moved += Grow;

    protected override void OnDestroyed() => Curtain.Moved -= Grow;

    protected override void OnStep() => Grow();

    private void Grow()
    {
        double now = Clock.RealtimeSinceStartup;
        float seconds = (float)(now - grownAt);
        grownAt = now;
        float eased = Shown + ((reached - Shown) * (1f - MathF.Exp(-(reached < 1f ? CatchUpPerSecond : FinishPerSecond) * seconds)));
        float ahead = MathF.Min(reached + CreepRoom, 0.99f);
        float crept = Shown + ((ahead - Shown) * (1f - MathF.Exp(-CreepPerSecond * seconds)));
        Shown = MathF.Max(Shown, MathF.Max(eased, crept));
        bar.Set(Shown);
        int whole = (int)(Shown * 100f);
        if (whole == shownPercent)
            return;
        shownPercent = whole;
        percent.Text = string.Create(CultureInfo.InvariantCulture, $"{whole}%");
    }
}
