using System;

namespace Sounds;

/// <summary>Adds the reverb of a room to a recording: eight echoes that feed each other.</summary>
internal static class Room
{
    private static readonly int[] paths = [1423, 1637, 1861, 2053, 2279, 2473, 2767, 3001];

    /// <summary>Adds the reverb. It fades away within the given seconds, and tones above <paramref name="dampAbove"/> hertz fade sooner.</summary>
    public static Sound Add(Sound dry, double amount, double seconds, double dampAbove = 6000.0) =>
        dry.Add(0.0, Of(dry, seconds, dampAbove), amount);

    /// <summary>The reverb alone, without the recording.</summary>
    public static Sound Of(Sound dry, double seconds, double dampAbove)
    {
        var wet = new Sound(dry.Seconds);
        var lines = new double[paths.Length][];
        var damped = new double[paths.Length];
        var keep = new double[paths.Length];
        var at = new int[paths.Length];
        for (int i = 0; i < paths.Length; i++)
        {
            lines[i] = new double[paths[i]];
            keep[i] = Math.Pow(0.001, paths[i] / (seconds * Sound.Rate));
        }
        double damp = Math.Exp(-Math.Tau * dampAbove / Sound.Rate);
        var heard = new double[paths.Length];
        for (int n = 0; n < dry.Frames; n++)
        {
            double sum = 0.0;
            for (int i = 0; i < paths.Length; i++)
            {
                damped[i] += (lines[i][at[i]] - damped[i]) * (1.0 - damp);
                heard[i] = damped[i] * keep[i];
                sum += heard[i];
            }
            double share = sum * 2.0 / paths.Length;
            for (int i = 0; i < paths.Length; i++)
            {
                double input = i % 2 == 0 ? dry.Left[n] : dry.Right[n];
                lines[i][at[i]] = input + heard[i] - share;
                at[i] = (at[i] + 1) % paths[i];
            }
            wet.Left[n] = (float)((heard[0] + heard[2] - heard[4] + heard[6]) * 0.35);
            wet.Right[n] = (float)((heard[1] - heard[3] + heard[5] + heard[7]) * 0.35);
        }
        return wet;
    }
}
