using System;

namespace Sounds;

/// <summary>How loud a sound is to the ear, not to the meter.</summary>
internal static class Loudness
{
    private const double Window = 0.2;

    /// <summary>The loudest fifth of a second in decibels, weighted as ears do: lows count less, presence more.</summary>
    public static double Of(Sound sound)
    {
        double loudest = 0.0;
        int length = (int)(Window * Sound.Rate);
        var energy = new double[sound.Frames + 1];
        double sum = 0.0;
        Func<double, double>[] ears = [Ear(), Ear()];
        for (int i = 0; i < sound.Frames; i++)
        {
            double left = ears[0](sound.Left[i]);
            double right = ears[1](sound.Right[i]);
            sum += (left * left) + (right * right);
            energy[i + 1] = sum;
            loudest = Math.Max(loudest, sum - energy[Math.Max(0, i + 1 - length)]);
        }
        return 10.0 * Math.Log10(Math.Max(1e-12, loudest / length / 2.0));
    }

    public static double Peak(Sound sound)
    {
        double peak = 0.0;
        for (int i = 0; i < sound.Frames; i++)
            peak = Math.Max(peak, Math.Max(Math.Abs(sound.Left[i]), Math.Abs(sound.Right[i])));
        return 20.0 * Math.Log10(Math.Max(1e-6, peak));
    }

    private static Func<double, double> Ear()
    {
        Func<double, double> lows = Filter.HighPass(60.0, 0.6)();
        var highs = new Filter();
        return x =>
        {
            double weighted = lows(x);
            return weighted + (highs.Run(weighted, 1500.0, 0.7).High * 0.58);
        };
    }
}
