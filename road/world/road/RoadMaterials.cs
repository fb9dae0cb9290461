using Engine;

/// <summary>The materials that all pieces of the road share, so that one setting changes the whole road.</summary>
public static class RoadMaterials
{
    public static readonly Material Asphalt = new("road") { WetCover = 0.72f };

    public static readonly Material Markings = new("road markings") { WetCover = 0.9f };

    /// <summary>Lit windows, signs and neon. They are only drawn at night, in rain and in tunnels.</summary>
    public static readonly Material Lights = new("night lights");

    /// <summary>Halos and pools of light.</summary>
    public static readonly Material Glow = new("night glow") { Blending = Blending.Additive };
}
