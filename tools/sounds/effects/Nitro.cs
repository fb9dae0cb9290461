/*
 * Renders three effects meant to be played in turn: a start, a loop and an end. Roar makes the
 * loop, and Start mixes a faded-in Roar of its own under the ignition, so both share one timbre.
 * Whatever is changed in Roar therefore changes the start as well. End is built separately from
 * falling noise and a falling tone.
 */
using System;
using static Sounds.Tone;

namespace Sounds;

/// <summary>The sounds of critical nitro: it ignites, burns and goes out.</summary>
internal static class Nitro
{
    private const double LoopSeconds = 3.0;

    public static Effect[] All =>
    [
        new("nitro_start", Effect.Usual, Start, Stereo: true),
        new("nitro_loop", -26.0, Roar, Stereo: true, Loop: true),
        new("nitro_end", Effect.Often, End, Stereo: true),
    ];

    /// <summary>Gas hisses, ignites, and becomes the roar that the loop continues.</summary>
    private static Sound Start()
    {
        Func<double, double> gas = Wind(81, t => 2500 + (9000 * t), 1.2);
        Func<double, double> boom = Sine(t => 45 + (110 * Math.Exp(-t * 16)));
        // Shape changes the sound it is called on. Roar returns a new one each time, so this
        // fade-in doesn't reach the loop.
        Sound roar = Roar().Shape(t => Math.Clamp(t / 0.35, 0.0, 1.0));
        // The gas swells until 0.16 s and the boom enters at 0.14 s, so no gap opens between them.
        // Only the first 1.46 s of the roar fit.
        return new Sound(1.6)
            .Add(0, 0.16, t => gas(t) * Math.Pow(t / 0.16, 2), 0.35)
            .Add(0.14, 0.8, t => boom(t) * Decay(t, 0.7), 0.9)
            .Add(0.14, 0.9, Puff(82, 1100, 0.6, 0.7), 0.8)
            .Add(0.14, roar, 1.0)
            .Drive(1.3)
            .Ends(fadeOut: 0.25);
    }

    /// <summary>Fire in a pipe. All changes repeat a whole number of times, so that the loop's end fits its start.</summary>
    private static Sound Roar()
    {
        var sound = new Sound(LoopSeconds);
        sound.Add(0, LoopSeconds, Noise(83), 1.0, -1.0).Add(0, LoopSeconds, Noise(84), 1.0, 1.0);
        sound.Around(Filter.LowPass(950, 0.8)).Around(Filter.HighPass(70)).Around(Filter.Bell(190, 2.0, 2.8)).Around(Filter.Bell(620, 2.5, 1.9));
        double Beat(double t, int times, double phase) => Math.Sin(((t * times / LoopSeconds) + phase) * Math.Tau);
        // The three beats together move the volume between 0.62 and 1.38 at most, so it never
        // drops to zero.
        sound.Shape(t => 1.0 + (0.16 * Beat(t, 41, 0)) + (0.12 * Beat(t, 67, 0.3)) + (0.1 * Beat(t, 7, 0.7)));
        // 73.4 Hz would make 220.2 waves in 3 s; 220 waves give 73.33 Hz and a smooth seam.
        double hum = Math.Round(73.4 * LoopSeconds) / LoopSeconds;
        sound.Add(0, LoopSeconds, t => Math.Tanh(2.2 * (Math.Sin(t * hum * Math.Tau) + (0.5 * Math.Sin(t * hum * 2 * Math.Tau)))), 0.16);
        return sound;
    }

    private static Sound End()
    {
        // Pitch and volume fall together: from 2600 Hz to about 77 Hz after 1.1 s.
        Func<double, double> air = Wind(85, t => 2600 * Math.Exp(-t * 3.2), 0.9);
        Func<double, double> fall = Sine(t => 150 * Math.Exp(-t * 2.5));
        return new Sound(1.1)
            .Add(0, 1.1, t => air(t) * Decay(t, 1.1, 0.01), 0.9)
            .Add(0, 0.8, t => fall(t) * Decay(t, 0.8, 0.01), 0.3)
            .Add(0.16, 0.06, Puff(86, 1500, 1, 0.04), 0.6)
            .Add(0.27, 0.06, Puff(87, 1200, 1, 0.04), 0.4)
            .Ends(fadeOut: 0.2);
    }
}
