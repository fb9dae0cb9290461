using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>Plays the animation clips of an object. Triggers and flags can start another clip.</summary>
public sealed class Animator : Component
{
    private readonly Dictionary<string, Clip> clips = [];
    private readonly List<(string? From, string Cause, bool? Flag, string To)> ways = [];
    private readonly Dictionary<string, bool> flags = [];
    private Clip? current;
    private double startedAt;
    private float fired;

    /// <summary>The clip that plays, or that has ended and holds its last values.</summary>
    public string State => current?.Name ?? "";

    /// <summary>False once a clip has ended, although it holds its last values.</summary>
    public bool IsPlaying => current != null && (current.Loops || Passed < current.Length);

    /// <summary>Whether the animation also runs while game time stands still.</summary>
    public bool Unscaled { get; set; }

    public float Speed { get; set; } = 1f;

    private double Now => Unscaled ? Clock.UnscaledTimeAsDouble : Clock.TimeAsDouble;

    private float Passed => (float)((Now - startedAt) * Speed);

    public Clip Add(Clip clip) => clips[clip.Name] = clip;

    /// <summary>Changes to a clip when a trigger is set. If <paramref name="from"/> isn't null, <see cref="State"/> must be equal to it.</summary>
    public void OnTrigger(string trigger, string to, string? from = null) => ways.Add((from, trigger, null, to));

    /// <summary>Changes to a clip when a flag gets a value.</summary>
    public void OnFlag(string flag, bool value, string to, string? from = null) => ways.Add((from, flag, value, to));

    public void SetTrigger(string trigger) => Follow(trigger, null);

    public void SetFlag(string flag, bool value)
    {
        if (flags.TryGetValue(flag, out bool old) && old == value)
            return;
        flags[flag] = value;
        Follow(flag, value);
    }

    /// <summary>Starts a clip from its beginning and sets its first values at once.</summary>
    public void Play(string name)
    {
        if (!clips.TryGetValue(name, out Clip? clip))
            throw new ArgumentException($"'{Object.Name}' has no animation '{name}'.");
        Clip? old = current;
        current = clip;
        startedAt = Now;
        fired = -1f;
        old?.Left?.Invoke();
        clip.Entered?.Invoke();
        if (current == clip)
            clip.Sample(0f);
    }

    public void Stop() => current = null;

    /// <summary>Sets all values to those at the end of the clip, and stops.</summary>
    public void Finish()
    {
        current?.Sample(current.Length);
        current = null;
    }

    protected internal override void OnStep()
    {
        if (current is not { } clip)
            return;
        float passed = Passed;
        if (clip.Loops && passed >= clip.Length)
        {
            if (!GoesOnAfterEvents(clip, clip.Length))
                return;
            double rounds = Math.Floor(passed / clip.Length);
            startedAt += rounds * clip.Length / Speed;
            passed -= (float)(rounds * clip.Length);
            fired = -1f;
        }
        if (fired >= clip.Length)
            return;
        float upTo = Math.Min(passed, clip.Length);
        clip.Sample(upTo);
        if (GoesOnAfterEvents(clip, upTo) && upTo >= clip.Length && !clip.Loops && clip.Next != null)
            Play(clip.Next);
    }

    /// <summary>Calls the events that are due. Returns false if an event has stopped, restarted or replaced the clip.</summary>
    private bool GoesOnAfterEvents(Clip clip, float upTo)
    {
        float after = fired;
        double start = startedAt;
        fired = upTo;
        clip.Fire(after, upTo);
        return current == clip && startedAt == start;
    }

    private void Follow(string cause, bool? flag)
    {
        foreach ((string? from, string wanted, bool? value, string to) in ways)
        {
            if (wanted == cause && value == flag && (from == null || from == State))
            {
                Play(to);
                return;
            }
        }
    }
}
