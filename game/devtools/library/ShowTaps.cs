using System.Numerics;
using Engine;

namespace Quorvi.Utils.DevTools;

/// <summary>Shows a ring where the player taps, for recording videos.</summary>
public sealed class ShowTaps : Component
{
    private const int Markers = 10;
    private const float RayLength = 300f;
    private const float Depth = 10f;

    /// <summary>Where markers wait, far from every camera.</summary>
    public Vector3 tapMarkerDockingArea = new(2000f);
    public Camera? interfaceCamera;

    private ShowTapsTapWorker[] tapMarker = [];
    private bool initiated;
    private bool buttonPressed;

    public static ShowTaps Instance =>
        World.One<ShowTaps>() ?? Creator.CreateInstance<ShowTaps>("", "TestTaps(generated)(singleton)", dontDestroy: false)!;

    /// <summary>Builds the markers.</summary>
    public void Init(Camera interfaceCam)
    {
        interfaceCamera = interfaceCam;
        var markers = new ShowTapsTapWorker[Markers];
        for (int i = 0; i < markers.Length; i++)
        {
            if (Creator.CopyOf("TapMarkerPrefab")?.Get<ShowTapsTapWorker>() is not { } marker)
                return;
            marker.Transform.Position = tapMarkerDockingArea;
            marker.Init(i, this);
            markers[i] = marker;
        }
        tapMarker = markers;
        initiated = true;
    }

    /// <summary>Whether an object of the world is at this point of the screen.</summary>
    public static bool ShootRay(Camera c, Vector2 t, out Ray r, out RayHit h, int l)
    {
        r = c.ScreenRay(t);
        return Boxes.Cast(r.Origin, r.Direction, RayLength, out h, l);
    }

    /// <summary>The point of the world at this place on the screen, ten metres in front of the camera.</summary>
    public static Vector3 ConvertMousePositionToWorldPosition(Vector2 mousePos)
    {
        if (MainCam.GetCamera() is not { } camera)
            return default;
        Ray ray = camera.ScreenRay(mousePos);
        Vector3 ahead = Vector3.Transform(Vector3.UnitZ, camera.Transform.Rotation);
        return ray.Origin + (ray.Direction * (Depth / Vector3.Dot(ray.Direction, ahead)));
    }

    public static void RegisterFreeWroker(int workerIndex)
    {
    }

    protected override void OnStep()
    {
        if (!initiated)
            return;
        if (Input.TouchCount == 0)
            buttonPressed = false;
        if (Input.TouchCount != 1 || buttonPressed)
            return;
        buttonPressed = true;
        tapMarker[0].TurnOn(ConvertMousePositionToWorldPosition(Input.GetTouch(0).Position));
    }
}
