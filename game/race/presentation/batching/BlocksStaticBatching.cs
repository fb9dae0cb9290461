/*
 * On start, walks the object tree under each entry of block, groups the objects that have a mesh
 * by material, and combines groups of two or more under that entry.
 */
using System.Collections.Generic;
using Engine;

/// <summary>Merges what stands in each road block and shares a material.</summary>
public sealed class BlocksStaticBatching : Component
{
    public SceneObject[] block = [];

    protected override void OnStart()
    {
        foreach (SceneObject root in block)
        {
            // New for each root, so objects of different blocks never share a batch, even with the
            // same material.
            var groups = new Dictionary<Material, List<SceneObject>>();
            Collect(root.Transform, groups);
            foreach (List<SceneObject> group in groups.Values)
            {
                // One alone is as cheap as a batch of one.
                if (group.Count > 1)
                    StaticBatching.Combine(group, root);
            }
        }
    }

    private static void Collect(Transform from, Dictionary<Material, List<SceneObject>> groups)
    {
        // An object without a mesh joins no group, but its children are still visited.
        if (from.Object.Get<MeshRenderer>() is { Mesh: not null } renderer)
        {
            if (!groups.TryGetValue(renderer.Material, out List<SceneObject>? group))
                groups[renderer.Material] = group = [];
            group.Add(from.Object);
        }
        for (int i = 0; i < from.ChildCount; i++)
            Collect(from.GetChild(i), groups);
    }
}
