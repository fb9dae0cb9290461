using System;
using static Sounds.Tone;

namespace Sounds;

/// <summary>Rain on road and roof, and thunder behind the hills.</summary>
internal static class Weather
{
    private const double RainSeconds = 9.0;

    public static Effect[] All =>
    [
        new("rain_loop", Effect.Ground, Rain, Stereo: true, Loop: true),
        new("thunder_1", Effect.Feast, () => Thunder(91, 5.0, 0.0, 1.0), Stereo: true),
        new("thunder_2", Effect.Usual, () => Thunder(92, 6.0, 0.5, 0.25), Stereo: true),
    ];

    private static Sound Rain()
    {
        var sound = new Sound(RainSeconds);
        sound.Add(0, RainSeconds, Noise(93), 0.5, -1.0).Add(0, RainSeconds, Noise(94), 0.5, 1.0);
        sound.Around(Filter.HighPass(500, 0.5)).Around(Filter.LowPass(5200, 0.5)).Around(Filter.Bell(1300, 0.8, 0.6));
        // Add single drops that fall close by. A drop at the end of the loop goes on at its start.
        var random = new Random(95);
        for (int i = 0; i < 1500; i++)
        {
            double pitch = 900 * Math.Pow(2.0, random.NextDouble() * 2.4);
            double volume = 0.05 + (0.3 * Math.Pow(random.NextDouble(), 4));
            double pan = (random.NextDouble() * 1.8) - 0.9;
            double at = random.NextDouble() * RainSeconds;
            Func<double, double> drop = t => Math.Sin(t * pitch * (1.0 + (t * 9)) * Math.Tau) * Decay(t, 0.02);
            sound.Add(at, 0.03, drop, volume, pan);
            if (at + 0.03 > RainSeconds)
                sound.Add(0, 0.03 - (RainSeconds - at), t => drop(t + (RainSeconds - at)), volume, pan);
        }
        return sound;
    }

    /// <summary>A crack, which is louder for near lightning, and a rumble that echoes from several hills.</summary>
    private static Sound Thunder(int seed, double seconds, double wait, double close)
    {
        var random = new Random(seed);
        var sound = new Sound(seconds);
        Func<double, double> crack = Wind(seed, t => 300 + (3800 * Math.Exp(-t * 14)), 0.5);
        sound.Add(0.02, 0.7, t => crack(t) * Decay(t, 0.5), close);
        for (int i = 0; i < 14; i++)
        {
            double at = wait + (Math.Pow(random.NextDouble(), 1.4) * seconds * 0.55);
            double length = 0.7 + (random.NextDouble() * 1.3);
            double pitch = 55 + (random.NextDouble() * 130);
            Func<double, double> roll = Wind(seed + i + 1, t => pitch * (1.4 - (0.5 * Math.Min(1.0, t / length))), 0.6);
            sound.Add(at, length * 1.4, t => roll(t) * Decay(t, length * 1.4, 0.06), 1.3 / (1.0 + at), (random.NextDouble() * 1.2) - 0.6);
        }
        return Room.Add(sound.Drive(1.3), 0.35, 3.0, 900).Ends(fadeOut: 1.2);
    }
}
