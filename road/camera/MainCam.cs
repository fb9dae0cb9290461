using Engine;

/// <summary>Provides the race camera to all other code, and switches it off while a window covers the race.</summary>
public sealed class MainCam : Component
{
    public static Transform? camTr;

    public Camera? cam;

    public static MainCam? instance => World.One<MainCam>();

    public static Camera? GetCamera() => Life.Alive(instance?.cam) ? instance!.cam : Camera.Main;

    public static Transform? GetCameraTransform()
    {
        if (camTr is not { Object.IsDestroyed: false })
            camTr = GetCamera()?.Transform;
        return camTr;
    }

    public static void EnableCamera() => Switch(true);

    public static void DisableCamera() => Switch(false);

    protected override void OnCreated() => cam ??= Get<Camera>();

    private static void Switch(bool on)
    {
        if (instance?.cam is { } own)
            own.Enabled = on;
    }
}
