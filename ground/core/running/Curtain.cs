using System;

/// <summary>The picture that hides the race while it starts. The loader sets these values, and other code reads them here.</summary>
public static class Curtain
{
    /// <summary>True while the picture covers the race or is still fading. Windows and lessons have to wait.</summary>
    public static bool IsThere { get; set; }

    /// <summary>True while the race is completely hidden. Things that it will need later can be drawn once now.</summary>
    public static bool HidesRace { get; set; }

    /// <summary>Lets the loader's title and bar fade out. The race calls this as soon as it is built.</summary>
    public static Action? Lift { get; set; }
}
