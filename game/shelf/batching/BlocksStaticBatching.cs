using System.Collections.Generic;
using System.Linq;
using Engine;

/// <summary>In each block of the road, merges the meshes that share a material.</summary>
public sealed class BlocksStaticBatching : Component
{
    public SceneObject[] block = [];

    protected override void OnStart()
    {
        var parts = new List<MeshRenderer>();
        foreach (SceneObject root in block)
        {
            parts.Clear();
            root.CollectInChildren(parts, includeInactive: true);
            foreach (IGrouping<Material, MeshRenderer> group in parts.Where(static part => part.Mesh != null).GroupBy(static part => part.Material))
            {
                // Merging a single mesh saves nothing.
                if (group.Count() > 1)
                    StaticBatching.Combine(group.Select(static part => part.Object), root);
            }
        }
    }
}
