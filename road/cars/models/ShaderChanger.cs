using System.Collections.Generic;
using Engine;

/// <summary>Lets a model ignore the bend of the world, for menus.</summary>
public sealed class ShaderChanger : Component
{
    public MeshRenderer[] renderers = [];

    /// <summary>Finds all renderers of the model, switched off or not.</summary>
    public void FindRenderers()
    {
        var found = new List<MeshRenderer>();
        Object.CollectInChildren(found, includeInactive: true);
        renderers = [.. found];
    }

    public void DeactivateCurved()
    {
        foreach (MeshRenderer part in renderers)
        {
            if (part.Material.Bends)
                part.Material = Material.Showcase;
        }
    }
}
