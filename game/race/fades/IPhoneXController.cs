using Engine;

/// <summary>Keeps the top and the bottom of very tall screens free, where the screen may have a notch.</summary>
public sealed class IPhoneXController : Component
{
    private const float Narrowest = 0.44f;
    private const float Widest = 0.48f;
    private const float Band = 0.04f;

    public static bool isiPhoneX;

    /// <summary>The cameras whose picture is made smaller. The game sets none, because a window on a desktop has no notch.</summary>
    public Camera[] cameras = [];
    public SceneObject[] ObjectsToEnableOnX = [];

    public void GetAllCameras() => cameras = [.. World.All<Camera>()];

    protected override void OnCreated()
    {
        if (Screen.Aspect is <= Narrowest or >= Widest)
            return;
        isiPhoneX = true;
        foreach (SceneObject one in ObjectsToEnableOnX)
            one.Active = true;
        foreach (Camera camera in cameras)
            camera.Viewport = camera.Viewport with { Y = Band, W = 1f - (2f * Band) };
    }
}
