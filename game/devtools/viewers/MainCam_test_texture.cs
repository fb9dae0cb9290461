using Engine;

/// <summary>A camera that draws into a texture. A UI element shows the texture on the screen.</summary>
public sealed class MainCam_test_texture : Component
{
    private static Transform? camTr;

    public Camera? cam;

    /// <summary>The latest picture.</summary>
    public RenderTarget rt1 = null!;

    /// <summary>Shows the picture on the screen.</summary>
    public RenderPicture destination = null!;

    public static MainCam_test_texture? instance => World.One<MainCam_test_texture>();

    public static Camera? GetCamera() => Life.Alive(instance?.cam) ? instance!.cam : Camera.Main;

    public static Transform? GetCameraTransform()
    {
        if (!Life.Alive(camTr))
            camTr = GetCamera()?.Transform;
        return camTr;
    }

    public void EnableCamera() => cam?.Enabled = true;

    public void DisableCamera() => cam?.Enabled = false;

    protected override void OnCreated()
    {
        cam ??= Get<Camera>();
        cam?.Target = destination.Target = rt1;
    }

    protected override void OnDestroyed() => rt1.Dispose();
}
