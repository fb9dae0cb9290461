using System;
using static Sounds.Tone;

namespace Sounds;

/// <summary>The sounds of taps and gears. Normal taps must be short, because players tap fast.</summary>
internal static class Taps
{
    public static Effect[] All =>
    [
        new("tap", Effect.Touch, Tap),
        new("tap_critical", Effect.Usual, Critical),
        new("gear_up", Effect.Usual, GearUp),
    ];

    private static Sound Tap() => new Sound(0.12)
        .Add(0, 0.1, Thump(210, 105, 0.07), 0.9)
        .Add(0, 0.05, Struck((740, 1.0, 0.035), (1480, 0.4, 0.02)), 0.35)
        .Add(0, 0.01, Puff(1, 3200, 1.5, 0.008), 0.5)
        .Ends();

    private static Sound Critical()
    {
        Func<double, double> spark = Wind(2, t => 2500 + (9000 * t), 2.5);
        Func<double, double> rise = Sine(t => 587.3 * Math.Pow(2.0, Math.Min(1.0, t / 0.09)));
        var sound = new Sound(0.55);
        sound.Add(0, 0.15, Thump(260, 80, 0.12), 1.0)
            .Add(0, 0.12, t => rise(t) * Decay(t, 0.12), 0.35)
            .Add(0.02, 0.25, t => spark(t) * Decay(t, 0.2), 0.45)
            .Add(0.07, 0.45, Bell(Note("A5"), 0.4), 0.26)
            .Add(0.07, 0.45, Bell(Note("D6"), 0.35), 0.2);
        return Room.Add(sound, 0.18, 0.5).Ends();
    }

    /// <summary>A gear lever that falls into place, and an engine that revs up.</summary>
    private static Sound GearUp()
    {
        Func<double, double> engine = Saw(t => 92 + (70 * Math.Min(1.0, t / 0.16)));
        Func<double, double> octave = Saw(t => 185 + (140 * Math.Min(1.0, t / 0.16)), 0.4);
        var filter = new Filter();
        return new Sound(0.42)
            .Add(0, 0.08, Puff(3, 1800, 3, 0.02), 0.9)
            .Add(0, 0.08, Struck((420, 1, 0.05), (1130, 0.6, 0.03), (2470, 0.4, 0.02)), 0.5)
            .Add(0.045, 0.1, Struck((310, 1, 0.07), (905, 0.7, 0.04), (2110, 0.4, 0.03)), 0.7)
            .Add(0.05, 0.36, t => filter.Run(engine(t) + (0.6 * octave(t)), 350 + (2600 * Decay(t, 0.5, 0.08)), 1.1).Low * Decay(t, 0.55, 0.04), 0.55)
            .Drive(1.5)
            .Ends();
    }

    private static Func<double, double> Thump(double from, double to, double seconds)
    {
        Func<double, double> wave = Sine(t => to + ((from - to) * Math.Exp(-t * 45)));
        return t => wave(t) * Decay(t, seconds);
    }
}
