using Engine;

/// <summary>Tells whether the player is tapping on the road. Such taps must not hit a button that has just appeared.</summary>
public static class Tapping
{
    private const double Seconds = 0.5;

    private static double last = double.MinValue;

    public static bool IsBusy => Clock.UnscaledTimeAsDouble - last < Seconds;

    public static void Note() => last = Clock.UnscaledTimeAsDouble;
}
