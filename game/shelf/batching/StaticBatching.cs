using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>Merges meshes that share a material, so that one call draws all of them. Only for objects that never move.</summary>
public static class StaticBatching
{
    /// <summary>Merges meshes into new objects below the root. The old objects stay, but their own meshes are hidden.</summary>
    public static void Combine(IEnumerable<SceneObject> objects, SceneObject root)
    {
        if (!Matrix4x4.Invert(root.Transform.WorldMatrix, out Matrix4x4 toRoot))
            return;
        var builders = new Dictionary<Material, MeshBuilder>();
        foreach (SceneObject part in objects)
        {
            if (part.Get<MeshRenderer>() is not { Enabled: true, Mesh: { } mesh } renderer)
                continue;
            if (!builders.TryGetValue(renderer.Material, out MeshBuilder? builder))
                builders[renderer.Material] = builder = new MeshBuilder();
            builder.Push(part.Transform.WorldMatrix * toRoot);
            builder.Append(mesh, renderer.Tint);
            builder.Pop();
            renderer.Enabled = false;
        }
        foreach ((Material material, MeshBuilder builder) in builders)
        {
            MeshRenderer batch = new SceneObject($"Batch {material.Name}", root.Transform).Add<MeshRenderer>();
            batch.Material = material;
            batch.Mesh = builder.Build(batch.Object.Name);
        }
    }
}
