using Engine;

/// <summary>What a designer chose for the quality of a scene.</summary>
public sealed class SceneBuilder : Component
{
    public SceneObject[] roots = [];
    public GraphicSettings[] settings = [];
    public Quality quality = Quality.High;

    /// <summary>The settings of one quality. Nothing reads them yet.</summary>
    public sealed record GraphicSettings(Quality quality, float distanceForBestLod, SceneObject[] qualityMeshes, MeshRenderer[] excludedRenderers);
}
