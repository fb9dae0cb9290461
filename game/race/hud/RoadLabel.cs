using System.Numerics;
using Engine;

/// <summary>Keeps a UI element at a point of the road, where the bent world shows it.</summary>
public sealed class RoadLabel : Component
{
    /// <summary>Distance up to which it has its natural size.</summary>
    private const float FullSizeUpTo = 26f;
    private const float Smallest = 0.6f;

    public Transform? target;
    public Vector3 offset;
    public UiGroup group = null!;
    public bool shrinks = true;

    /// <summary>It never sinks below this height of the screen, where the gauge stands.</summary>
    public float lowest;

    /// <summary>It fades out over the last part of the way.</summary>
    public float farthest = 75f;

    protected override void OnAfterStep()
    {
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
        group.Opacity = float.Clamp((farthest - seen.Z) / (farthest * 0.25f), 0f, 1f);
        Transform.Position = new Vector3(seen.X / Screen.PixelsPerUnit, float.Max(seen.Y / Screen.PixelsPerUnit, lowest), 0f);
        if (shrinks)
            Motion.Scale(this, float.Clamp(FullSizeUpTo / seen.Z, Smallest, 1f));
    }
}
