using Engine;

/// <summary>The materials that all pieces of the track share. "lmIndex" is the number of a light map.</summary>
public sealed class GlobalMaterials : Component
{
    public Material[] atlasMat = [];
    public Material[] roads = [];
    public Material palmMat = Material.World;
    public Material overpassMat = Material.World;

    public static GlobalMaterials? Instance => World.One<GlobalMaterials>();

    public Material GetAtlasMat(int lmIndex) => atlasMat[lmIndex];

    public Material GetRoadMat(int lmIndex) => roads[lmIndex];

    public Material GetPalmMat(int lmIndex) => palmMat;

    public Material GetOverpassMat(int lmIndex) => overpassMat;
}
