using System.Collections.Generic;
using Engine;
using Quorvi.LightmapHelper;

/// <summary>Sorts the renderers of a road piece by how they get their baked light, and names those with a problem.</summary>
public sealed class ModuleExplorer : Component
{
    public List<LightmapSetter> allsetters = [];
    public List<LightmapSetter> ownSetters = [];
    public List<LightmapSetter> otherSetters = [];
    public List<LightmapSetter> lsWithProblem = [];
    public List<MeshRenderer> allRenderers = [];

    /// <summary>A copy of a piece takes their maps from those of its template, one by one.</summary>
    public List<MeshRenderer> renderersWithoutLS = [];

    public void Refresh()
    {
        allsetters = [];
        ownSetters = [];
        otherSetters = [];
        lsWithProblem = [];
        allRenderers = [];
        renderersWithoutLS = [];
        Collect(Transform);
        foreach (LightmapSetter setter in allsetters)
        {
            bool isWhole = Life.Alive(setter.thisRenderer) && Life.Alive(setter.templateRenderer) && Life.Alive(setter.templateSetter);
            bool isOwn = setter.lightmapSource == LightmapSettingsSource.Own;
            (isOwn ? ownSetters : otherSetters).Add(setter);
            if (!isWhole || (isOwn ? setter.materialType == MaterialType.None : setter.usedMatsNo.Count == 0))
                lsWithProblem.Add(setter);
        }
    }

    private void Collect(Transform from)
    {
        LightmapSetter? setter = from.Object.Get<LightmapSetter>();
        if (setter != null)
            allsetters.Add(setter);
        if (from.Object.Get<MeshRenderer>() is { } renderer)
        {
            allRenderers.Add(renderer);
            if (setter == null)
                renderersWithoutLS.Add(renderer);
        }
        for (int i = 0; i < from.ChildCount; i++)
            Collect(from.GetChild(i));
    }
}
