namespace Engine;

/// <summary>Clips all children to its rectangle. Clipped parts get no taps.</summary>
public sealed class Mask : Component
{
    /// <summary>Corner radius in UI units.</summary>
    public float Corner { get; set; }

    internal override void OnLive(bool live) => Rect.Parts.Mask = live ? this : null;
}
