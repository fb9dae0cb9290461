using System;

/// <summary>The chest that five won duels fill. After it was opened it rests before it fills again.</summary>
public sealed class CrownChestController
{
    private const int RestSeconds = 21;

    private readonly Saved<float> progress = new("crownChestProgress", 0f);
    private readonly Saved<DateTime?> restsUntil = new("crownChestOpeningTime", null);

    public float Progress => progress.Value;

    public bool IsReady => Progress >= 0.999f;

    public double SecondsOfRest =>
        restsUntil.Value is { } end ? double.Max(0d, (end - ServerClock.Now).TotalSeconds) : 0d;

    public void AddProgress(float amount)
    {
        if (SecondsOfRest <= 0d)
            progress.Value += amount;
    }

    public void TryOpenChest()
    {
        if (!IsReady)
            return;
        progress.Value = 0f;
        StartCooldown();
    }

    public void StartCooldown() => restsUntil.Value = ServerClock.Now.AddSeconds(RestSeconds);

    /// <summary>Empties the chest without a rest after it. Does nothing while the chest rests.</summary>
    public void StartChestOpening()
    {
        if (SecondsOfRest <= 0d)
            progress.Value = 0f;
    }
}
