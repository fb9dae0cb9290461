using System.Collections.Generic;
using Engine;

/// <summary>Merges listed groups of objects half a second after the scene began. Some groups are only merged at one quality.</summary>
public sealed class MeshCombiner : MultiQuality
{
    private const float Delay = 0.5f;

    public List<CombineData> combinedMesh = [];
    public QualityCombine[] settings = [];

    public void Combine()
    {
        Combine(combinedMesh);
        if (selectedQualityNo >= 0 && selectedQualityNo < settings.Length)
            Combine(settings[selectedQualityNo].combinedMesh);
    }

    protected override void OnStart() => CallLater(Combine, Delay);

    private void Combine(List<CombineData> groups)
    {
        foreach (CombineData group in groups)
        {
            List<SceneObject> present = [.. group.child];
            present.RemoveAll(static o => o is null or { IsDestroyed: true });
            if (present.Count > 0)
                StaticBatching.Combine(present, Object);
        }
    }

    /// <summary>Objects that are merged with each other.</summary>
    public sealed record CombineData(SceneObject[] child);

    /// <summary>Groups that only one quality merges.</summary>
    public sealed record QualityCombine(Quality quality, List<CombineData> combinedMesh);
}
