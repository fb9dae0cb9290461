using System;

/// <summary>Looks up the decimal exponent of a number, as repeated divisions by ten would find it.</summary>
/// <remarks>
/// Those divisions round, so some exponents are too small by one: 71 for 1e72. Keep these exponents, or the game will show such amounts differently.
/// </remarks>
internal static class DecimalExponent
{
    private const double Smallest = 1e-7;
    private const int Largest = 308;

    private static readonly double[] firstOf = MakeTable();

    public static int Of(double value)
    {
        double a = Math.Abs(value);
        if (!(a >= Smallest))
            return 0;
        if (a < 1.0)
            return BelowOne(a);
        if (a < 10.0)
            return 0;
        if (double.IsInfinity(a))
            return Largest;
        // The binary exponent times log10(2), which is 0.30103, is at most one off the decimal exponent.
        int binary = (int)(BitConverter.DoubleToInt64Bits(a) >> 52) - 1023;
        int guess = (int)(binary * 0.30102999566398);
        if (guess < Largest && a >= firstOf[guess + 1])
            guess++;
        else if (a < firstOf[guess])
            guess--;
        return guess;
    }

    private static int BelowOne(double a)
    {
        int e = 0;
        while (a < 1.0)
        {
            a *= 10.0;
            e--;
        }
        return e;
    }

    private static double[] MakeTable()
    {
        var first = new double[Largest + 1];
        first[0] = 1.0;
        first[1] = 10.0;
        for (int e = 2; e <= Largest; e++)
        {
            double x = first[e - 1] * 10.0;
            while (Math.BitDecrement(x) / 10.0 >= first[e - 1])
                x = Math.BitDecrement(x);
            while (x / 10.0 < first[e - 1])
                x = Math.BitIncrement(x);
            first[e] = x;
        }
        return first;
    }
}
