namespace Engine;

/// <summary>The light of the world right now. The game sets and blends it; the renderer only reads it.</summary>
public static class Lighting
{
    public static Daylight Now { get; set; } = Daylight.Noon;

    /// <summary>0 dry to 1 wet: how much the road mirrors the world.</summary>
    public static float Wetness { get; set; }

    /// <summary>How strongly lightning lights up the world: 0 to 1.</summary>
    public static float Flash { get; set; }

    /// <summary>Whether the player's quality setting wants a shadow map.</summary>
    public static bool ShadowsOn { get; set; } = true;

    /// <summary>Whether the player's quality setting wants the mirrored world on a wet road.</summary>
    public static bool MirrorOn { get; set; } = true;

    internal static void Reset()
    {
        Now = Daylight.Noon;
        Wetness = Flash = 0f;
        ShadowsOn = MirrorOn = true;
    }
}
