using System;
using static Sounds.Tone;

namespace Sounds;

/// <summary>The sounds of engines, each at a low and a high speed. The game mixes the two.</summary>
internal static class Engines
{
    /// <summary>Quieter than the music, since engines are heard for hours.</summary>
    private const double Running = -32.0;

    public static Effect[] All =>
    [
        new("engine_small_low", Running, () => Burning(101, 1800, [0, 180, 360, 540], [130, 290, 640], 0.35), Loop: true),
        new("engine_small_high", Running, () => Burning(102, 4500, [0, 180, 360, 540], [210, 520, 1150], 0.22), Loop: true),
        new("engine_big_low", Running, () => Burning(103, 1500, [0, 90, 180, 270, 360, 450, 540, 630], [75, 165, 390], 0.45), Loop: true),
        new("engine_big_high", Running, () => Burning(104, 4000, [0, 90, 180, 270, 360, 450, 540, 630], [120, 330, 800], 0.3), Loop: true),
        new("engine_electric_low", Running, () => Electric(105, 1800), Loop: true),
        new("engine_electric_high", Running, () => Electric(106, 4500), Loop: true),
    ];

    /// <summary>A combustion engine. Each cylinder fires once in two turns.</summary>
    /// <param name="firing">When the cylinders fire, in degrees from 0 to 720.</param>
    /// <param name="pipe">Hertz at which the exhaust rings.</param>
    private static Sound Burning(int seed, double turns, double[] firing, double[] pipe, double rough)
    {
        var random = new Random(seed);
        double cycle = 120.0 / turns;
        int cycles = (int)Math.Round(2.4 / cycle);
        int frames = (int)Math.Round(cycles * cycle * Sound.Rate);
        var sound = new Sound((double)frames / Sound.Rate);
        var strength = new double[firing.Length];
        for (int i = 0; i < strength.Length; i++)
            strength[i] = 1.0 - (random.NextDouble() * rough);
        double pulse = cycle / firing.Length;
        for (int c = 0; c < cycles; c++)
        {
            for (int i = 0; i < firing.Length; i++)
            {
                int at = (int)((c + (firing[i] / 720.0)) / cycles * frames);
                double force = strength[i] * (1.0 - (random.NextDouble() * rough * 0.5));
                var hiss = new Random(random.Next());
                for (int n = 0; n < (int)(pulse * 2.0 * Sound.Rate); n++)
                {
                    double t = (double)n / Sound.Rate / pulse;
                    double push = force * ((Math.Exp(-t * 5) * (1.0 - Math.Exp(-t * 40))) + ((hiss.NextDouble() - 0.5) * 0.35 * Math.Exp(-t * 6)));
                    int place = (at + n) % frames;
                    sound.Left[place] += (float)push;
                    sound.Right[place] += (float)push;
                }
            }
        }
        sound.Around(Filter.HighPass(35));
        foreach (double ring in pipe)
            sound.Around(Filter.Bell(ring, 3.0, 3.2));
        return sound.Around(Filter.LowPass(pipe[^1] * 2.4, 0.6)).Volume(0.6).Drive(1.6).Around(Filter.LowPass(4200, 0.6)).Around(Filter.HighPass(62));
    }

    /// <summary>An electric motor: its coils hum at whole multiples of its speed. The tyres add their noise on asphalt.</summary>
    private static Sound Electric(int seed, double turns)
    {
        double whole = Math.Round(2.4 * turns / 60.0);
        var sound = new Sound(whole * 60.0 / turns);
        double Wave(double t, double multiple, double sway) =>
            Math.Sin(((t / sound.Seconds * whole * multiple) + (sway * Math.Sin(t / sound.Seconds * 3 * Math.Tau))) * Math.Tau);
        sound.Add(0, sound.Seconds, Noise(seed), 0.5);
        sound.Around(Filter.LowPass(420, 0.6)).Around(Filter.HighPass(60));
        return sound.Add(0, sound.Seconds, t =>
            (0.34 * Wave(t, 4, 0.05)) + (0.22 * Wave(t, 8, 0.08)) + (0.1 * Wave(t, 11, 0.1)) + (0.02 * Wave(t, 24, 0.15)), 0.5);
    }
}
