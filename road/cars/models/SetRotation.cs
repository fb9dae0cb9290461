using System.Numerics;
using Engine;

/// <summary>Moves reflections over a car's body and glass. It stops for cars so far away that the reflections can't be seen.</summary>
public sealed class SetRotation : Component
{
    private const float DegreesPerSecond = 150f;

    public bool AutoDisableAnimOverDistance = true;
    public float maxAnimDistance = 100f;

    /// <summary>The latest distance to the camera.</summary>
    public float currentDistance;

    /// <summary>Only x is used, as a factor for how far the reflections turn: -1 turns them the other way.</summary>
    public Vector3 direction = Vector3.UnitX;

    /// <summary>How far the reflections have turned, in degrees.</summary>
    public float timer;
    public bool rotateReflections;
    public Car? carScript;
    public MeshRenderer[] bodyLodRenderers = [];
    public MeshRenderer[] glassLodRenderers = [];
    public bool logicEnabled;

    public void StartLogic() => logicEnabled = rotateReflections = true;

    public void StopLogic() => logicEnabled = rotateReflections = false;

    public void SetBodyColor(Color colour)
    {
        foreach (MeshRenderer part in bodyLodRenderers)
            part.Tint = colour;
    }

    protected override void OnStart() => carScript ??= Get<Car>();

    protected override void OnStep()
    {
        if (AutoDisableAnimOverDistance && MainCam.GetCameraTransform() is { } camera)
        {
            currentDistance = Vector3.Distance(camera.Position, Transform.Position);
            rotateReflections = currentDistance < maxAnimDistance;
            carScript?.rotateWeels = rotateReflections;
        }
        if (!logicEnabled || !rotateReflections)
            return;
        timer = (timer + (Time.deltaTime * DegreesPerSecond)) % 360f;
        // All cars on the road share this material, so each visible car also turns the reflections of the others.
        foreach (MeshRenderer part in bodyLodRenderers)
        {
            if (part.IsVisible)
                part.Material.SheenTurn = timer * Angles.ToRadians * direction.X;
        }
    }
}
