using System;
using System.Diagnostics;

namespace Benchmarks;

/// <summary>Measures two ways to do the same thing. They run alternately, so that other work of the computer slows down both.</summary>
internal static class Pair
{
    private const int Rounds = 41;

    /// <summary>Prints the median time of each, and the first median divided by the second.</summary>
    public static void Compare(string what, double limit, string firstName, Action first, string secondName, Action second)
    {
        var a = new double[Rounds];
        var b = new double[Rounds];
        for (int warm = 0; warm < 10; warm++)
        {
            first();
            second();
        }
        for (int i = 0; i < Rounds; i++)
        {
            a[i] = Time(first);
            b[i] = Time(second);
        }
        Array.Sort(a);
        Array.Sort(b);
        double ratio = a[Rounds / 2] / b[Rounds / 2];
        Console.WriteLine(FormattableString.Invariant(
            $"{what}: {ratio:0.00}x (aim: {limit:0.0}x)   {firstName} {a[Rounds / 2]:0.000} ms, {secondName} {b[Rounds / 2]:0.000} ms"));
    }

    private static double Time(Action run)
    {
        long start = Stopwatch.GetTimestamp();
        run();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
