using System;

namespace Sounds;

/// <summary>A two-pole filter. Its frequency may change while it runs.</summary>
internal sealed class Filter
{
    private double first;
    private double second;

    public double Low { get; private set; }

    public double Band { get; private set; }

    public double High { get; private set; }

    /// <summary>Passes everything below a frequency.</summary>
    public static Func<Func<double, double>> LowPass(double hertz, double sharp = 0.7) => () =>
    {
        var filter = new Filter();
        return x => filter.Run(x, hertz, sharp).Low;
    };

    public static Func<Func<double, double>> HighPass(double hertz, double sharp = 0.7) => () =>
    {
        var filter = new Filter();
        return x => filter.Run(x, hertz, sharp).High;
    };

    /// <summary>Passes what lies around a frequency. The higher <paramref name="sharp"/> is, the narrower is the range.</summary>
    public static Func<Func<double, double>> BandPass(double hertz, double sharp) => () =>
    {
        var filter = new Filter();
        return x => filter.Run(x, hertz, sharp).Band;
    };

    /// <summary>Makes what lies around a frequency louder, or quieter if the factor is below 1.</summary>
    public static Func<Func<double, double>> Bell(double hertz, double sharp, double factor) => () =>
    {
        var filter = new Filter();
        return x => x + (filter.Run(x, hertz, sharp).Band * (factor - 1.0));
    };

    public Filter Run(double x, double hertz, double sharp)
    {
        double g = Math.Tan(Math.PI * Math.Clamp(hertz, 5.0, Sound.Rate * 0.45) / Sound.Rate);
        double k = 1.0 / sharp;
        double band = (first + (g * (x - second))) / (1.0 + (g * (g + k)));
        double low = second + (g * band);
        first = (2.0 * band) - first;
        second = (2.0 * low) - second;
        Low = low;
        Band = band * k;
        High = x - (k * band) - low;
        return this;
    }
}
