using System;
using Engine;

namespace Quorvi.AssetBundles;

/// <summary>A renderer, and the name of the engine's material that it gets.</summary>
public readonly record struct MaterialShaderPair(MeshRenderer renderer, string shaderName);

/// <summary>Gives objects from a bundle the engine's own materials. The bundle contains only the names of the materials.</summary>
public sealed class AssetBundleShaderConnector : Component
{
    private static readonly Material[] known = [Material.World, Material.Showcase, Material.Glass, Material.Additive];

    public MaterialShaderPair[] pairs = [];

    protected override void OnStart()
    {
        foreach ((MeshRenderer renderer, string shaderName) in pairs)
        {
            if (Array.Find(known, material => material.Name == shaderName) is { } found)
                renderer.Material = found;
            else
                Log.Warn($"[AssetBundleShaderConnector] There is no surface '{shaderName}' for {renderer.Object.Name}.");
        }
    }
}
