/*
 * Times the same three loops over BigNumber and over double: sums, products and comparisons. Run
 * fills the shared arrays first, then hands each pair of loops to Pair.Compare, and at the end
 * runs the BigNumber loops once more to count the bytes they allocate. Each loop adds its result
 * to a shared field.
 */
using System;

namespace Benchmarks;

/// <summary>Measures how much longer calculations take with amounts (BigNumber) than with plain numbers (double).</summary>
internal static class AmountBenchmark
{
    private const double Aim = 2.0;
    private const int Count = 4096;
    private const int Repeats = 250;

    private static readonly double[] plain = new double[Count];
    private static readonly BigNumber[] amounts = new BigNumber[Count];
    private static readonly float[] factors = new float[Count];

    /// <summary>Never read. Without it the compiler could leave out the work.</summary>
    private static double sink;

    public static void Run()
    {
        // The fixed seed gives the same sequence of inputs on each run, so that results can be
        // compared.
        var random = new Random(1);
        for (int i = 0; i < Count; i++)
        {
            // The exponent is spread evenly from 0 to 40, so small and huge amounts are equally
            // common. A plain random number up to 1e40 would almost always be close to the top.
            plain[i] = Math.Pow(10, random.NextDouble() * 40);
            amounts[i] = plain[i];
            factors[i] = random.NextSingle() * 3;
        }
        Pair.Compare("Sums of amounts", Aim, "BigNumber", SumAmounts, "double", SumPlain);
        Pair.Compare("Products with a float", Aim, "BigNumber", MultiplyAmounts, "double", MultiplyPlain);
        Pair.Compare("Comparisons of amounts", Aim, "BigNumber", CompareAmounts, "double", ComparePlain);
        // This counter covers the current thread only, so allocations on other threads don't
        // distort the result.
        long before = GC.GetAllocatedBytesForCurrentThread();
        SumAmounts();
        MultiplyAmounts();
        CompareAmounts();
        long allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        Console.WriteLine($"Bytes allocated by them: {allocated} (aim: 0)");
    }

    private static void SumAmounts()
    {
        BigNumber sum = 0;
        for (int n = 0; n < Repeats; n++)
        {
            for (int i = 0; i < Count; i++)
                sum += amounts[i];
        }
        // The total is stored once, after the loops, so that the write to the static field adds
        // next to nothing to the measured time.
        sink += sum.GetValue();
    }

    private static void SumPlain()
    {
        double sum = 0;
        for (int n = 0; n < Repeats; n++)
        {
            for (int i = 0; i < Count; i++)
                sum += plain[i];
        }
        sink += sum;
    }

    private static void MultiplyAmounts()
    {
        BigNumber sum = 0;
        for (int n = 0; n < Repeats; n++)
        {
            // The product is added up so that it is used. The measured time therefore includes an
            // addition per product, in the double version too.
            for (int i = 0; i < Count; i++)
                sum += amounts[i] * factors[i];
        }
        sink += sum.GetValue();
    }

    private static void MultiplyPlain()
    {
        double sum = 0;
        for (int n = 0; n < Repeats; n++)
        {
            for (int i = 0; i < Count; i++)
                sum += plain[i] * factors[i];
        }
        sink += sum;
    }

    private static void CompareAmounts()
    {
        int greater = 0;
        for (int n = 0; n < Repeats; n++)
        {
            // Starts at 1 because each element is compared with the one before it: 4095
            // comparisons per pass.
            for (int i = 1; i < Count; i++)
            {
                if (amounts[i] >= amounts[i - 1])
                    greater++;
            }
        }
        sink += greater;
    }

    private static void ComparePlain()
    {
        int greater = 0;
        for (int n = 0; n < Repeats; n++)
        {
            for (int i = 1; i < Count; i++)
            {
                if (plain[i] >= plain[i - 1])
                    greater++;
            }
        }
        sink += greater;
    }
}
