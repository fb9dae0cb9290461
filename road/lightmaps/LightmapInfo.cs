using System.Numerics;
using Engine;

namespace Quorvi.LightmapHelper;

/// <summary>A renderer's light map (-1 for none), and the part of the map that the renderer uses.</summary>
public sealed class LightmapInfo : Component
{
    public int lightmapIndex = -1;
    public Vector4 lightmapScaleOffset = new(1f, 1f, 0f, 0f);

    public static LightmapInfo Of(MeshRenderer renderer) => renderer.Get<LightmapInfo>() ?? renderer.Object.Add<LightmapInfo>();

    public void CopyFrom(LightmapInfo other)
    {
        lightmapIndex = other.lightmapIndex;
        lightmapScaleOffset = other.lightmapScaleOffset;
    }
}
