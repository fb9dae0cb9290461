using System;

/// <summary>What hides the race while it starts: the loader tells, and whoever needs that moment asks here.</summary>
public static class Curtain
{
    /// <summary>It lies before the race or is still fading: no time for windows and lessons.</summary>
    public static bool IsThere { get; set; }

    /// <summary>Nobody sees the race yet: the moment to draw once what it will need later.</summary>
    public static bool HidesRace { get; set; }

    /// <summary>Called by the race when it is there.</summary>
    public static Action? Lift { get; set; }
}
