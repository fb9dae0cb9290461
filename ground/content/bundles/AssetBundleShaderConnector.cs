using System;
using Engine;

namespace Quorvi.AssetBundles;

/// <summary>A part whose surface is one of the engine's own, by name.</summary>
public readonly record struct MaterialShaderPair(MeshRenderer renderer, string shaderName);

/// <summary>Gives things out of a bundle the engine's own surfaces: a bundle can only name them.</summary>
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
