using System;

/// <summary>The pictures that hide the race while it starts. They report here, and other code asks here.</summary>
public static class Curtain
{
    private static int pictures;

    /// <summary>True while a picture covers the race or is still fading. Windows and lessons have to wait.</summary>
    public static bool IsThere => pictures > 0;

    /// <summary>True while the loader's picture hides the race completely. Things that the race will need later can be drawn once now.</summary>
    public static bool HidesRace { get; set; }

    /// <summary>Lets the loader's title and bar fade out. The race calls this as soon as it is built.</summary>
    public static Action? Lift { get; set; }

    /// <summary>Called when a picture covers the race. Two can do so at once, if the race is loaded again right after the start.</summary>
    public static void Hang() => pictures++;

    /// <summary>Called when a picture is gone.</summary>
    public static void TakeDown() => pictures--;
}
