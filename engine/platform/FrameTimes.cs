using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>Records how long frames took and how much memory they allocated.</summary>
internal sealed class FrameTimes
{
    /// <summary>The frames of the first second, in which everything loads. They are reported separately.</summary>
    public const int FirstFrames = 60;

    private readonly List<double> milliseconds = new(4096);
    private readonly List<long> bytes = new(4096);

    public void Add(double frame, long allocated)
    {
        milliseconds.Add(frame);
        bytes.Add(allocated);
    }

    /// <summary>All figures in one line.</summary>
    public string Report()
    {
        int first = Math.Min(FirstFrames, milliseconds.Count / 2);
        double start = 0.0;
        for (int i = 0; i < first; i++)
            start += milliseconds[i];
        List<double> rest = milliseconds.GetRange(first, milliseconds.Count - first);
        List<long> used = bytes.GetRange(first, bytes.Count - first);
        rest.Sort();
        used.Sort();
        return FormattableString.Invariant(
            $"{milliseconds.Count} frames; the first {first} took {start:0} ms together, the others {At(rest, 0.5):0.0} ms each (99 %: {At(rest, 0.99):0.0}, longest {At(rest, 1.0):0.0}) and {At(used, 0.5)} bytes (99 %: {At(used, 0.99)})");
    }

    private static T At<T>(List<T> sorted, double share) => sorted.Count == 0 ? default! : sorted[(int)((sorted.Count - 1) * share)];
}
