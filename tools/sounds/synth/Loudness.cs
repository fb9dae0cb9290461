using System;
using System.Collections.Generic;

namespace Sounds;

/// <summary>Measures how loud a sound seems to the ear.</summary>
internal static class Loudness
{
    private const double Window = 0.2;

    /// <summary>The decibels of the loudest fifth of a second.</summary>
    public static double Of(Sound sound)
    {
        double loudest = 0.0;
        foreach (double window in Windows(sound, overlap: 8))
            loudest = Math.Max(loudest, window);
        return Decibels(loudest);
    }

    /// <summary>The loudness of an instrument while it plays; its rests don't count.</summary>
    public static double WhilePlaying(Sound sound)
    {
        List<double> windows = Windows(sound, overlap: 1);
        double loudest = 0.0;
        foreach (double window in windows)
            loudest = Math.Max(loudest, window);
        double sum = 0.0;
        int count = 0;
        foreach (double window in windows)
        {
            if (window < loudest * 0.03)
                continue;
            sum += window;
            count++;
        }
        return Decibels(sum / Math.Max(1, count));
    }

    /// <summary>The loudness of a whole piece in LUFS: both sides together, its pauses left out.</summary>
    public static double OfSong(Sound sound) => WhilePlaying(sound) + 10.0 * Math.Log10(2.0) - 0.7;

    public static double Peak(Sound sound)
    {
        double peak = 0.0;
        for (int i = 0; i < sound.Frames; i++)
            peak = Math.Max(peak, Math.Max(Math.Abs(sound.Left[i]), Math.Abs(sound.Right[i])));
        return 20.0 * Math.Log10(Math.Max(1e-6, peak));
    }

    private static double Decibels(double power) => 10.0 * Math.Log10(Math.Max(1e-12, power));

    /// <summary>
    /// The mean power in windows of a fifth of a second. <paramref name="overlap"/> is the number of windows that begin in that time.
    /// </summary>
    private static List<double> Windows(Sound sound, int overlap)
    {
        int step = (int)(Window * Sound.Rate / overlap);
        var steps = new List<double>();
        Func<double, double> left = Ear(), right = Ear();
        for (int at = 0; at < sound.Frames; at += step)
        {
            double sum = 0.0;
            for (int i = at; i < Math.Min(at + step, sound.Frames); i++)
            {
                double l = left(sound.Left[i]);
                double r = right(sound.Right[i]);
                sum += ((l * l) + (r * r)) / 2.0;
            }
            steps.Add(sum);
        }
        var windows = new List<double>();
        for (int i = 0; i < Math.Max(1, steps.Count - overlap + 1); i++)
        {
            double sum = 0.0;
            for (int k = i; k < Math.Min(i + overlap, steps.Count); k++)
                sum += steps[k];
            windows.Add(sum / (Window * Sound.Rate));
        }
        return windows;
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
