/*
 * Renders passing cars and their horns, all from two methods with different numbers. Whoosh fixes
 * one moment, near, and derives pitch, loudness and stereo place from the distance to it, so they
 * stay in step for any length. It adds the mono mix first and then weights the finished samples
 * for each side. Goals uses Whoosh too.
 */
using System;
using static Sounds.Tone;

namespace Sounds;

/// <summary>The sounds of cars that the player overtakes.</summary>
internal static class Passing
{
    public static Effect[] All =>
    [
        new("whoosh_1", Effect.Often, () => Whoosh(71, 0.75, 1300, 95, 0.8), Stereo: true),
        new("whoosh_2", Effect.Often, () => Whoosh(72, 0.62, 1700, 130, -0.8), Stereo: true),
        new("whoosh_3", Effect.Often, () => Whoosh(73, 0.9, 1000, 78, 0.7), Stereo: true),
        new("whoosh_truck", Effect.Usual, () => Whoosh(74, 1.2, 650, 52, -0.7), Stereo: true),
        new("horn_1", Effect.Often, () => Horn(415, 523, 0.42), Stereo: true),
        new("horn_2", Effect.Often, () => Horn(185, 233, 0.75), Stereo: true),
    ];

    /// <summary>Air and engine of a car that comes close, drops in pitch and is gone to one side.</summary>
    internal static Sound Whoosh(int seed, double seconds, double air, double engine, double side)
    {
        double near = seconds * 0.38;
        // The pitch factor falls from 1.22 through 1.0 at near to 0.78.
        double Bend(double t) => 1.0 - (0.22 * Math.Tanh((t - near) / (seconds * 0.09)));
        double Close(double t)
        {
            // Loudness halves 0.14 of the length before near, but only 0.2 after it, so the car
            // arrives faster than it leaves.
            double distance = (t - near) / (seconds * (t < near ? 0.14 : 0.2));
            return 1.0 / (1.0 + (distance * distance));
        }
        Func<double, double> wind = Wind(seed, t => air * Bend(t) * (0.6 + (0.9 * Close(t))), 0.8);
        Func<double, double> hiss = Wind(seed + 9, t => air * 3.4 * Bend(t), 0.9);
        Func<double, double> motor = Saw(t => engine * Bend(t));
        var filter = new Filter();
        double Ends(double t) => Math.Clamp(Math.Min(t / 0.08, (seconds - t) / (seconds * 0.3)), 0.0, 1.0);
        var sound = new Sound(seconds);
        // The hiss is multiplied by Close twice, so it is heard mainly at the closest point.
        sound.Add(0, seconds, t => ((wind(t) * 0.9) + (hiss(t) * 0.35 * Close(t)) + (filter.Run(motor(t), 500 * Bend(t), 0.8).Low * 0.35)) * Close(t) * Ends(t));
        for (int i = 0; i < sound.Frames; i++)
        {
            // The car starts on the side opposite to side and crosses over at near. With 0.8 the
            // pan ends near 0.64, which makes left about 0.6 and right about 1.28. Beyond 1.25 in
            // either direction the square roots could get a negative number.
            double pan = side * Math.Tanh((((double)i / Sound.Rate) - near) / (seconds * 0.18)) * 0.8;
            sound.Left[i] *= (float)Math.Sqrt(1.0 - pan);
            sound.Right[i] *= (float)Math.Sqrt(1.0 + pan);
        }
        return sound;
    }

    /// <summary>A horn with two tones, a third apart. Its pitch falls while the player leaves the car behind.</summary>
    private static Sound Horn(double low, double high, double seconds)
    {
        // The factor slides from 1.04 to 0.94, so a 415 Hz tone falls from 432 to 390 Hz.
        double Bend(double t) => 1.04 - (0.1 * Math.Min(1.0, t / seconds));
        Func<double, double> one = Saw(t => low * Bend(t));
        Func<double, double> two = Saw(t => high * Bend(t), 0.4);
        // The extra 0.5 s leaves space for the echo, which is added after the filters.
        var sound = new Sound(seconds + 0.5)
            .Add(0, seconds, t => Math.Tanh((one(t) + two(t)) * 1.4) * Math.Clamp(Math.Min(t / 0.015, (seconds - t) / 0.05), 0.0, 1.0), 0.5)
            .Through(Filter.BandPass(low * 2.6, 0.6))
            .Through(Filter.LowPass(3800));
        return Room.Add(sound, 0.3, 0.7, 3000).Ends(fadeOut: 0.1);
    }
}
