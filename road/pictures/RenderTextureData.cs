using Engine;

/// <summary>A picture for menus, drawn by its own camera.</summary>
public sealed class RenderTextureData
{
    public RenderTarget? rt;
    public Camera? camera;
    public RenderPicture[] images = [];
    public bool initialized;
    public int maxSize = 1024;

    /// <summary>Makes the picture. It has half the size if the screen isn't high enough for the full one.</summary>
    public void CreateRenderTexture()
    {
        int size = Screen.Height < maxSize ? maxSize / 2 : maxSize;
        rt = new RenderTarget("preview", size, size);
    }

    public void BindRenderTexture()
    {
        camera?.Target = rt;
        foreach (RenderPicture image in images)
            image.Target = rt;
    }

    public void Initialize()
    {
        CreateRenderTexture();
        BindRenderTexture();
        initialized = true;
    }

    public void ReleaseRT()
    {
        rt?.Dispose();
        rt = null;
    }

    public void Release()
    {
        camera?.Target = null;
        ReleaseRT();
        initialized = false;
    }
}
