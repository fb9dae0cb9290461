namespace Engine;

/// <summary>Cuts everything below it to its rectangle, for the eye and for taps.</summary>
public sealed class Mask : Component
{
    /// <summary>Corner radius in UI units.</summary>
    public float Corner { get; set; }

    internal override void OnLive(bool live) => Rect.Parts.Mask = live ? this : null;
}
