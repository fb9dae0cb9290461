using System.Numerics;
using Engine;

/// <summary>Brings new objects onto the graphics card before they are first seen, so that no frame stalls for them.</summary>
public sealed class AssetGPULoader : Component
{
    private const int PictureSize = 32;

    public Camera activeCamera = null!;

    private RenderTarget picture = null!;

    public static AssetGPULoader Instance => World.One<AssetGPULoader>() ?? Create();

    public static AssetGPULoader Create()
    {
        var loader = SceneObject.Surviving<AssetGPULoader>();
        loader.Init();
        return loader;
    }

    /// <summary>Prepares all meshes of an object, switched off or not.</summary>
    public static void PreLoadObject(SceneObject loaded)
    {
        if (!Renderer.IsDrawing)
            return;
        if (loaded.Get<MeshRenderer>() is { } part)
        {
            if (part.Mesh != null)
                Renderer.Prepare(part.Mesh);
            if (part.FarMesh != null)
                Renderer.Prepare(part.FarMesh);
        }
        for (int i = 0; i < loaded.Transform.ChildCount; i++)
            PreLoadObject(loaded.Transform.GetChild(i).Object);
    }

    /// <summary>Draws the view of a camera at this place once, into a small picture that isn't shown.</summary>
    public void PreLoadScene(Vector3 position, Vector3 rotation)
    {
        Transform.Position = position;
        Transform.EulerAngles = rotation;
        activeCamera.Enabled = true;
    }

    private void Init()
    {
        activeCamera = Object.Add<Camera>();
        activeCamera.Enabled = false;
        activeCamera.FieldOfView = 90f;
        activeCamera.Near = 1f;
        activeCamera.Far = 3000f;
        activeCamera.HasShadows = false;
        picture = new RenderTarget("preloading", PictureSize, PictureSize);
        activeCamera.Target = picture;
        activeCamera.AfterDraw += static camera => camera.Enabled = false;
    }
}
