using Engine;

/// <summary>Whether the player is busy tapping on the road. A tap is then not meant for something that has only just appeared.</summary>
public static class Tapping
{
    private const double Seconds = 0.5;

    private static double last = double.MinValue;

    public static bool IsBusy => Clock.UnscaledTimeAsDouble - last < Seconds;

    public static void Note() => last = Clock.UnscaledTimeAsDouble;
}
