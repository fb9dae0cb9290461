using System;

namespace Sounds;

/// <summary>The basic sounds of the effects and of <see cref="Synth"/>: waves, noise and simple instruments.</summary>
internal static class Tone
{
    private static readonly string[] names = ["C", "C#", "D", "D#", "E", "F", "F#", "G", "G#", "A", "A#", "B"];

    /// <summary>Hertz of a note such as "F#4". The effects only use notes of the music's key, D major.</summary>
    public static double Note(string name) =>
        440.0 * Math.Pow(2.0, (Array.IndexOf(names, name[..^1]) - 9 + (12 * (name[^1] - '4'))) / 12.0);

    /// <summary>A volume that rises quickly, and falls to a thousandth within the given seconds.</summary>
    public static double Decay(double t, double seconds, double attack = 0.001) =>
        Math.Min(1.0, t / attack) * Math.Exp(-6.9 * t / seconds);

    /// <summary>A sine wave whose pitch may move.</summary>
    public static Func<double, double> Sine(Func<double, double> hertz)
    {
        double phase = 0.0;
        return t =>
        {
            double value = Math.Sin(phase * Math.Tau);
            phase += hertz(t) / Sound.Rate;
            return value;
        };
    }

    /// <summary>A saw wave, rounded at its edge so that it does not ring at other pitches.</summary>
    public static Func<double, double> Saw(Func<double, double> hertz, double phase = 0.0) => t =>
    {
        double step = hertz(t) / Sound.Rate;
        double value = (2.0 * phase) - 1.0;
        if (phase < step)
        {
            double x = phase / step;
            value -= x + x - (x * x) - 1.0;
        }
        else if (phase > 1.0 - step)
        {
            double x = (phase - 1.0) / step;
            value -= (x * x) + x + x + 1.0;
        }
        phase += step;
        phase -= Math.Floor(phase);
        return value;
    };

    /// <summary>Noise that is the same in every run of the tool.</summary>
    public static Func<double, double> Noise(int seed)
    {
        var random = new Random(seed);
        return _ => (random.NextDouble() * 2.0) - 1.0;
    }

    /// <summary>Noise around a frequency that moves.</summary>
    public static Func<double, double> Wind(int seed, Func<double, double> hertz, double sharp = 1.5)
    {
        Func<double, double> noise = Noise(seed);
        Filter one = new(), two = new();
        return t =>
        {
            double now = hertz(t);
            return two.Run(one.Run(noise(t), now, sharp).Band, now, sharp).Band * 1.6;
        };
    }

    /// <summary>A short puff of noise around a frequency, such as the click in a knock.</summary>
    public static Func<double, double> Puff(int seed, double hertz, double sharp, double seconds)
    {
        Func<double, double> wind = Wind(seed, _ => hertz, sharp);
        return t => wind(t) * Decay(t, seconds);
    }

    /// <summary>The sound of something that is struck: partials, each with its pitch, volume and the seconds until it is gone.</summary>
    public static Func<double, double> Struck(params (double Hertz, double Volume, double Seconds)[] partials) => t =>
    {
        double sum = 0.0;
        foreach ((double hertz, double volume, double seconds) in partials)
            sum += Math.Sin(t * hertz * Math.Tau) * volume * Math.Exp(-6.9 * t / seconds);
        return sum * Math.Min(1.0, t / 0.0008);
    };

    /// <summary>A wooden bar, as of a marimba.</summary>
    public static Func<double, double> Bar(double hertz, double seconds) =>
        Struck((hertz, 1.0, seconds), (hertz * 3.93, 0.28, seconds * 0.3), (hertz * 9.2, 0.1, seconds * 0.12));

    /// <summary>A small glass bell.</summary>
    public static Func<double, double> Bell(double hertz, double seconds) =>
        Struck((hertz, 1.0, seconds), (hertz * 2.0, 0.35, seconds * 0.7), (hertz * 2.76, 0.3, seconds * 0.4), (hertz * 5.4, 0.16, seconds * 0.22), (hertz * 8.93, 0.06, seconds * 0.1));

    /// <summary>A warm plucked synthesizer: two saw waves that get duller while they fade.</summary>
    public static Func<double, double> Pluck(double hertz, double seconds, double bright = 9.0)
    {
        Func<double, double> one = Saw(_ => hertz * 1.003, 0.1);
        Func<double, double> two = Saw(_ => hertz * 0.997, 0.6);
        var filter = new Filter();
        return t => filter.Run((one(t) + two(t)) * 0.5, hertz * (1.0 + (bright * Decay(t, seconds * 0.6))), 0.9).Low * Decay(t, seconds, 0.003);
    }
}
