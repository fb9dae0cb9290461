using System.Collections.Generic;
using System.Linq;
using Engine;

/// <summary>Merges what stands in each road block and shares a material.</summary>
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
                // One alone is as cheap as a batch of one.
                if (group.Count() > 1)
                    StaticBatching.Combine(group.Select(static part => part.Object), root);
            }
        }
    }
}
