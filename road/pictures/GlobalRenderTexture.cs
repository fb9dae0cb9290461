using Engine;

/// <summary>Pictures that several menus share. A picture exists only while a menu shows it.</summary>
public sealed class GlobalRenderTexture : Component
{
    /// <summary>The first picture shows the ascend showcase.</summary>
    public RenderTextureData[] renderTextures = [];

    public static GlobalRenderTexture? instance => World.One<GlobalRenderTexture>();

    public void PrepareRT(int index)
    {
        if (!renderTextures[index].initialized)
            renderTextures[index].Initialize();
    }

    public void ReleaseRT(int index)
    {
        if (renderTextures[index].initialized)
            renderTextures[index].Release();
    }

    protected override void OnDestroyed()
    {
        for (int i = 0; i < renderTextures.Length; i++)
            ReleaseRT(i);
    }
}
