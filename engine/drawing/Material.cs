using System.Threading;

namespace Engine;

/// <summary>How a surface covers what lies behind it.</summary>
public enum Blending
{
    Opaque,

    /// <summary>By the opacity of material, tint and corner colour.</summary>
    Transparent,

    /// <summary>Adds its light: flames, halos, beams.</summary>
    Additive,
}

/// <summary>How the surface of a mesh answers the light. Meshes that share a material are drawn together.</summary>
public sealed class Material(string name)
{
    private static int lastId;

    /// <summary>Everything that stands on the bent road.</summary>
    public static readonly Material World = new("world");

    /// <summary>Things shown by themselves, which no road bends: garage, cards, far ridges and clouds.</summary>
    public static readonly Material Showcase = new("showcase") { Bends = false, FineReach = float.PositiveInfinity };

    public static readonly Material Glass = new("glass") { Blending = Blending.Transparent };

    public static readonly Material Additive = new("additive") { Blending = Blending.Additive };

    public string Name { get; } = name;

    /// <summary>Sorts what is drawn; the count starts again after a thousand, which only costs a few switches.</summary>
    internal uint Id { get; } = (uint)Interlocked.Increment(ref lastId) & 1023;

    /// <summary>Follows <see cref="Bend"/>.</summary>
    public bool Bends { get; init; } = true;

    public Blending Blending { get; init; }

    /// <summary>Times the corner colours.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Times the gloss of the corners.</summary>
    public float Gloss { get; set; } = 1f;

    /// <summary>Times the glow of the corners: tail lights that brake, signs that pulse.</summary>
    public float Glow { get; set; } = 1f;

    /// <summary>Up to so many metres its light is worked out for every point, not only for the corners: what gleams needs it.</summary>
    public float FineReach { get; init; }

    /// <summary>How strongly bands of light run over polished parts, as over a car that drives.</summary>
    public float Sheen { get; set; }

    /// <summary>How far they have run, in radians.</summary>
    public float SheenTurn { get; set; }

    /// <summary>Reflects the sky as polished gold does.</summary>
    public bool IsGold { get; init; }

    /// <summary>The share of fog on it whatever its distance, for ridges and clouds; negative: by distance.</summary>
    public float FixedFog { get; set; } = -1f;

    /// <summary>How much it covers the mirrored world while the road is wet; 1 never mirrors.</summary>
    public float WetCover { get; init; } = 1f;

    /// <summary>Draws both sides of each triangle.</summary>
    public bool IsTwoSided { get; init; }
}
