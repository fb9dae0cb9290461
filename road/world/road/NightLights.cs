/// <summary>How dark the world is. Street lamps, windows and headlights depend on it.</summary>
public static class NightLights
{
    /// <summary>0 in full daylight to 1 at night and in tunnels. Rain by day makes it 0.6.</summary>
    public static float Level { get; set; }
}
