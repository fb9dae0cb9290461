using System;

namespace Engine;

/// <summary>Opacity and input switches of an element and all below it.</summary>
public sealed class UiGroup : Component
{
    /// <summary>Too little to be drawn, and enough to take taps: what fades in over a button begins with it, so that a second press doesn't reach the button.</summary>
    public const float Unseen = 0.001f;

    private float opacity = 1f;

    /// <summary>0 hides and lets taps through, 1 shows; multiplied down the tree.</summary>
    public float Opacity
    {
        get => opacity;
        set => opacity = Math.Clamp(value, 0f, 1f);
    }

    /// <summary>False greys out every control below.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>False lets every tap through to what lies below.</summary>
    public bool BlocksInput { get; set; } = true;

    /// <summary>Counts as if no group stood above it.</summary>
    public bool IgnoresParents { get; set; }

    /// <summary>Fades the group as one picture. Off for long lists of dim things, whose parts don't overlap.</summary>
    public bool FadesAsOne { get; set; } = true;

    internal override void OnLive(bool live) => Rect.Parts.Group = live ? this : null;
}
