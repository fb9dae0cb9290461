using System;
using System.Collections.Generic;
using Engine;

namespace Quorvi;

/// <summary>Shows all groups below an object at the same level of detail.</summary>
public sealed class LODController : Component
{
    public List<LodGroup> lodGroups = [];
    public int maxLODLevel;
    public int forceLevel;

    /// <summary>Finds the groups below this object.</summary>
    public void Reset()
    {
        lodGroups = [];
        Object.CollectInChildren(lodGroups, includeInactive: true);
        maxLODLevel = 0;
        foreach (LodGroup group in lodGroups)
            maxLODLevel = Math.Max(maxLODLevel, group.levels.Length);
    }

    public LodGroup GetLODGroup(int index) => lodGroups[index];

    public int GetLODGroupsCount() => lodGroups.Count;

    public int GetMaxLODLevel() => maxLODLevel;

    /// <summary>Groups without the wanted level take their last one.</summary>
    public void ForceLOD()
    {
        foreach (LodGroup group in lodGroups)
        {
            int count = group.levels.Length;
            group.ForceLevel(forceLevel < count ? forceLevel : Math.Max(count - 1, 0));
        }
    }
}
