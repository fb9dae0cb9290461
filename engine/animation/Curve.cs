using System;

namespace Engine;

/// <summary>A point of a curve with its slopes on both sides.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn, float SlopeOut);

/// <summary>A smooth function through some points, flat before the first and after the last.</summary>
public sealed class Curve
{
    private readonly CurveKey[] keys;

    public Curve(params CurveKey[] keys)
    {
        this.keys = keys;
        Array.Sort(this.keys, static (a, b) => a.Time.CompareTo(b.Time));
    }

    /// <summary>A curve through points given as time, value, time, value ..., without corners or overshoot.</summary>
    public Curve(params float[] timesAndValues)
        : this(Smoothed(timesAndValues))
    {
    }

    /// <summary>A straight line from one value to another.</summary>
    public static Curve Linear(float from, float to, float seconds = 1f) => new(0f, from, seconds, to);

    /// <summary>A curve from one value to another, flat at both ends.</summary>
    public static Curve EaseInOut(float from, float to, float seconds = 1f) =>
        new(new CurveKey(0f, from, 0f, 0f), new CurveKey(seconds, to, 0f, 0f));

    public float Evaluate(float time)
    {
        if (keys.Length == 0)
            return 0f;
        if (!(time > keys[0].Time))
            return keys[0].Value;
        if (time >= keys[^1].Time)
            return keys[^1].Value;
        int i = 1;
        while (keys[i].Time < time)
            i++;
        ref readonly CurveKey a = ref keys[i - 1];
        ref readonly CurveKey b = ref keys[i];
        float length = b.Time - a.Time;
        float t = (time - a.Time) / length;
        float t2 = t * t;
        float t3 = t2 * t;
        return (((2f * t3) - (3f * t2) + 1f) * a.Value) + ((t3 - (2f * t2) + t) * length * a.SlopeOut)
            + (((3f * t2) - (2f * t3)) * b.Value) + ((t3 - t2) * length * b.SlopeIn);
    }

    private static CurveKey[] Smoothed(float[] points)
    {
        int count = points.Length / 2;
        var keys = new CurveKey[count];
        for (int i = 0; i < count; i++)
        {
            float slope = 0f;
            if (i > 0 && i < count - 1)
            {
                float before = (points[(2 * i) + 1] - points[(2 * i) - 1]) / (points[2 * i] - points[(2 * i) - 2]);
                float after = (points[(2 * i) + 3] - points[(2 * i) + 1]) / (points[(2 * i) + 2] - points[2 * i]);
                // The harmonic mean keeps the curve within its points.
                slope = before * after <= 0f ? 0f : 2f * before * after / (before + after);
            }
            else if (count > 1)
            {
                int a = i == 0 ? 0 : i - 1;
                slope = (points[(2 * a) + 3] - points[(2 * a) + 1]) / (points[(2 * a) + 2] - points[2 * a]);
            }
            keys[i] = new CurveKey(points[2 * i], points[(2 * i) + 1], slope, slope);
        }
        return keys;
    }
}
