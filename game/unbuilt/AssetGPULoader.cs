using Engine;

/// <summary>Draws new objects once out of sight; nothing is drawn yet.</summary>
public static class AssetGPULoader
{
    public static void PreLoadObject(SceneObject loaded)
    {
    }
}
