/*
 * Refresh rebuilds all the lists from the object's children, inactive ones included, so entries
 * added by hand are lost. Each setter goes into either the own or the other list, and also into
 * the problem list if a check fails.
 */
using System.Collections.Generic;
using Engine;
using Quorvi.LightmapHelper;

/// <summary>Sorts the renderers of a road piece by how they get their baked light, and lists those with a problem.</summary>
public sealed class ModuleExplorer : Component
{
    public List<LightmapSetter> allsetters = [];
    public List<LightmapSetter> ownSetters = [];
    public List<LightmapSetter> otherSetters = [];
    public List<LightmapSetter> lsWithProblem = [];
    public List<MeshRenderer> allRenderers = [];

    /// <summary>The renderers that have no <see cref="LightmapSetter"/>.</summary>
    public List<MeshRenderer> renderersWithoutLS = [];

    public void Refresh()
    {
        allsetters = [];
        ownSetters = [];
        otherSetters = [];
        lsWithProblem = [];
        allRenderers = [];
        Object.CollectInChildren(allsetters, includeInactive: true);
        Object.CollectInChildren(allRenderers, includeInactive: true);
        renderersWithoutLS = allRenderers.FindAll(static renderer => renderer.Get<LightmapSetter>() == null);
        foreach (LightmapSetter setter in allsetters)
        {
            // Reads the field itself, not GetThisRenderer, so a setter that hasn't looked up its
            // renderer yet counts as incomplete.
            bool isWhole = Life.Alive(setter.thisRenderer) && Life.Alive(setter.templateRenderer) && Life.Alive(setter.templateSetter);
            bool isOwn = setter.lightmapSource == LightmapSettingsSource.Own;
            (isOwn ? ownSetters : otherSetters).Add(setter);
            // An own setter needs a material type, another needs at least one material number; a
            // missing reference is a problem for both.
            if (!isWhole || (isOwn ? setter.materialType == MaterialType.None : setter.usedMatsNo.Count == 0))
                lsWithProblem.Add(setter);
        }
    }
}
