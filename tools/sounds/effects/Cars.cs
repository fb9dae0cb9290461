/*
 * Renders a small table of effects, two of them around a synthetic engine. In both engines a
 * function Turn gives the pitch over time, two saw waves follow it, and a low-pass filter opens as
 * the engine speeds up. Engine adds to a sound that already holds its horns, drum and bells, while
 * Leap builds its own sound from start to end.
 */
using System;
using static Sounds.Tone;

namespace Sounds;

/// <summary>The sounds of the garage and of an ascend.</summary>
internal static class Cars
{
    public static Effect[] All =>
    [
        new("ascend_go", Effect.Coin + 11, Leap, Stereo: true),
        new("blueprint", Effect.Coin + 4, () => new Sound(0.9).Paper(0, 0.4, 0.28).Paper(0.1, 0.3, 0.2).Wood(0.28, 0.08, "A4 E5").InRoom(0.15, 0.6)),
        new("car_unlock", Effect.Coin + 8, () => Engine(new Sound(2.8).Horns(1.15, 0, "D4 F#4 A4 D5", 1.2, 0.2).Drum(1.15).Glass(1.2, 0.08, "D6 A6")).InRoom(0.2, 1.2), Stereo: true),
        new("star", Effect.Coin + 4, () => new Sound(1.0).Plucks(0, 0, "D5").Glass(0, 0, "D5", 0.3).InRoom(0.2, 0.8)),
    ];

    /// <summary>A starter that turns three times, and an engine that starts and revs up twice.</summary>
    private static Sound Engine(Sound sound)
    {
        for (int i = 0; i < 3; i++)
            sound.Add(i * 0.11, 0.1, Puff(220 + i, 480, 1.4, 0.09), 0.8).Knock(i * 0.11, 120, 0.25);
        // Each bell curve is one rev: from 60 Hz the pitch peaks near 150 Hz at 0.16 s and near
        // 190 Hz at 0.46 s, counted from the engine's start.
        double Turn(double t) => 60 + (90 * Math.Exp(-Math.Pow((t - 0.16) / 0.1, 2))) + (130 * Math.Exp(-Math.Pow((t - 0.46) / 0.12, 2)));
        Func<double, double> one = Saw(Turn);
        // The factor 2.01 misses the octave slightly, so the two waves beat against each other.
        Func<double, double> two = Saw(t => Turn(t) * 2.01, 0.4);
        var filter = new Filter();
        return sound.Add(0.34, 1.3, t => filter.Run(one(t) + (0.5 * two(t)), 300 + (7 * Turn(t)), 1.0).Low * Decay(t, 1.6, 0.04), 0.45);
    }

    /// <summary>An ascend: the engine rises two octaves and stops. Then come three chords and a tune that begins like the theme.</summary>
    private static Sound Leap()
    {
        const double Land = 2.1;
        const double Step = 0.56;
        // Four to the power of 1 is two octaves: 70 Hz at the start, 140 Hz at 0.85 s, 280 Hz from
        // 1.7 s on.
        double Turn(double t) => 70 * Math.Pow(4.0, Math.Min(1.0, t / 1.7));
        Func<double, double> one = Saw(Turn);
        Func<double, double> two = Saw(t => Turn(t) * 1.5, 0.3);
        var filter = new Filter();
        Sound sound = new Sound(7.0)
            .Add(0, 1.75, t => filter.Run(one(t) + (0.6 * two(t)), 250 + (2600 * t / 1.7), 1.1).Low * Math.Min(1.0, t / 0.2) * Math.Min(1.0, (1.75 - t) / 0.04), 0.4)
            .Air(0.6, 1.2, 400, 5000, 0.5);
        string[] chords = ["G3 D4 G4 B4", "A3 E4 A4 C#5", "D3 A3 D4 F#4 A4 D5"];
        for (int i = 0; i < chords.Length; i++)
        {
            // The chords fall at 2.1, 2.66 and 3.22 s, after the engine has stopped at 1.75 s.
            double at = Land + (i * Step);
            sound.Horns(at, 0, chords[i], i == 2 ? 2.6 : 0.48, 0.24).Drum(at, 0.8).Cymbal(at, i == 2 ? 0.16 : 0.08, i == 2 ? 2.4 : 0.6);
        }
        // The tune starts 0.1 s after the last chord, at 3.32 s, and its notes are half a Step
        // apart.
        return sound.Glass(Land + (2 * Step) + 0.1, 0.28, "F#5 E5 D5 A5", 0.24, 1.6).InRoom(0.28, 1.9);
    }
}
