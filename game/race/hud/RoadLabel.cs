using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>Keeps a UI element next to a car, wherever the car is on the screen.</summary>
public sealed class RoadLabel : Component
{
    /// <summary>The label has its full size if it is less than this many metres from the camera.</summary>
    private const float FullSizeUpTo = 26f;
    private const float Smallest = 0.6f;
    private const float YieldSeconds = 0.15f;

    private static readonly Vector2 room = Look.Px(26f, 17f);
    private static readonly List<RoadLabel> all = [];

    public Transform? target;
    public Vector3 offset;
    public UiGroup group = null!;
    public bool shrinks = true;

    /// <summary>Whether the label fades out where it would touch a nearer label.</summary>
    public bool yields;

    /// <summary>The label never goes below this height on the screen.</summary>
    public float lowest;

    /// <summary>The label has faded out at this many metres from the camera.</summary>
    public float farthest = 75f;

    private float distance = float.MaxValue;
    private float shown;

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled()
    {
        all.Remove(this);
        distance = float.MaxValue;
        // When the car is used again, its label must not be seen before it has its new place.
        group.Opacity = 0f;
    }

    protected override void OnAfterStep()
    {
        distance = float.MaxValue;
        if (target is not { Object.ActiveInTree: true } || MainCam.GetCamera() is not { Enabled: true } camera)
        {
            group.Opacity = 0f;
            return;
        }
        Vector3 seen = camera.WorldToScreen(target.Position + offset);
        if (seen.Z < 1f || seen.Z > farthest)
        {
            group.Opacity = 0f;
            return;
        }
        distance = seen.Z;
        Transform.Position = new Vector3(seen.X / Screen.PixelsPerUnit, float.Max(seen.Y / Screen.PixelsPerUnit, lowest), 0f);
        if (shrinks)
            Motion.Scale(this, float.Clamp(FullSizeUpTo / seen.Z, Smallest, 1f));
        shown = float.Clamp(shown + ((yields && IsCovered() ? -1f : 1f) * Clock.DeltaTime / YieldSeconds), 0f, 1f);
        group.Opacity = shown * float.Clamp((farthest - seen.Z) / (farthest * 0.25f), 0f, 1f);
    }

    private bool IsCovered()
    {
        Vector3 place = Transform.Position;
        foreach (RoadLabel other in all)
        {
            Vector3 gap = Vector3.Abs(other.Transform.Position - place);
            if (other.distance < distance && gap.X < room.X && gap.Y < room.Y)
                return true;
        }
        return false;
    }
}
