using System.Threading;

namespace Engine;

/// <summary>How a surface covers what lies behind it.</summary>
public enum Blending
{
    Opaque,

    /// <summary>Mixes with what is behind it, by the opacity of material, tint and corner colour.</summary>
    Transparent,

    /// <summary>Adds its light: flames, halos, beams.</summary>
    Additive,
}

/// <summary>How the surface of a mesh reflects light. Meshes that share a material are drawn together.</summary>
public sealed class Material(string name)
{
    private static int lastId;

    /// <summary>For everything that stands on the bent road.</summary>
    public static readonly Material World = new("world");

    /// <summary>For things that don't follow the bend of the road, such as the garage and the cars in menus.</summary>
    public static readonly Material Showcase = new("showcase") { Bends = false, FineReach = float.PositiveInfinity };

    public static readonly Material Glass = new("glass") { Blending = Blending.Transparent };

    public static readonly Material Additive = new("additive") { Blending = Blending.Additive };

    public string Name { get; } = name;

    /// <summary>Ten bits, only for sorting meshes: two materials may have the same id.</summary>
    internal uint Id { get; } = (uint)Interlocked.Increment(ref lastId) & 1023;

    /// <summary>Follows <see cref="Bend"/>.</summary>
    public bool Bends { get; init; } = true;

    public Blending Blending { get; init; }

    /// <summary>A factor for the corner colours.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>A factor for the gloss of the corners.</summary>
    public float Gloss { get; set; } = 1f;

    /// <summary>A factor for the glow of the corners.</summary>
    public float Glow { get; set; } = 1f;

    /// <summary>Nearer than this many metres, light is computed for every pixel and not only for the corners. Glossy surfaces need it.</summary>
    public float FineReach { get; init; }

    /// <summary>Strength of the bands of light that run over polished parts while a car drives.</summary>
    public float Sheen { get; set; }

    /// <summary>How far the bands of <see cref="Sheen"/> have run, in radians.</summary>
    public float SheenTurn { get; set; }

    /// <summary>Reflects the sky as polished gold does.</summary>
    public bool IsGold { get; init; }

    /// <summary>A share of fog that doesn't depend on the distance, for ridges and clouds. Negative: fog grows with the distance.</summary>
    public float FixedFog { get; set; } = -1f;

    /// <summary>How little the wet surface reflects the world: at 1 it reflects nothing, at 0 it is a mirror.</summary>
    public float WetCover { get; init; } = 1f;

    /// <summary>Draws both sides of each triangle.</summary>
    public bool IsTwoSided { get; init; }
}
