using System;
using System.Collections.Generic;
using Engine;
using Quorvi.LightmapHelper;

/// <content>Gives copies of a road piece the baked light of their template. The game doesn't use these methods yet.</content>
public sealed partial class ModuleTrackController
{
    /// <summary>Gives each renderer of a copy the baked light of the matching renderer in its template.</summary>
    public static void FindRenderers(SceneObject obj, SceneObject template)
    {
        if (obj.Get<ModuleExplorer>() is not { } copy || template.Get<ModuleExplorer>() is not { } source)
            return;
        int count = Math.Min(copy.renderersWithoutLS.Count, source.renderersWithoutLS.Count);
        for (int i = 0; i < count; i++)
        {
            if (Life.Alive(copy.renderersWithoutLS[i]))
                LightmapInfo.Of(copy.renderersWithoutLS[i]).CopyFrom(LightmapInfo.Of(source.renderersWithoutLS[i]));
        }
    }

    public void ApplyRendererInfo(IReadOnlyList<MeshRenderer> elements, IReadOnlyList<LightmapInfo> infos, int lightmapOffsetIndex)
    {
        for (int i = 0; i < infos.Count; i++)
            LightmapInfo.Of(elements[i]).CopyFrom(infos[i]);
    }
}
