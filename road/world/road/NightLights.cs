/// <summary>How much of the night is upon the world: lamps, windows and head lights go by it.</summary>
public static class NightLights
{
    /// <summary>0 in full daylight to 1 at night; rain counts half.</summary>
    public static float Level { get; set; }
}
