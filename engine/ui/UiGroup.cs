using System;

namespace Engine;

/// <summary>Opacity and input switches of an element and all below it.</summary>
public sealed class UiGroup : Component
{
    /// <summary>An opacity at which a group isn't drawn, but takes taps. A window that fades in begins with this value, not with 0.</summary>
    public const float Unseen = 0.001f;

    private float opacity = 1f;

    /// <summary>0 to 1. At 0 the group is hidden and lets taps through. Groups inside others multiply their opacities.</summary>
    public float Opacity
    {
        get => opacity;
        set => opacity = Math.Clamp(value, 0f, 1f);
    }

    /// <summary>If false, the controls in the group take no taps. That alone doesn't change how they look.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>If false, all taps pass through the group to the elements behind it.</summary>
    public bool BlocksInput { get; set; } = true;

    /// <summary>Whether the controls work even if a group above isn't interactable. Nothing else of that group is ignored.</summary>
    public bool IgnoresParents { get; set; }

    /// <summary>Whether the group fades as one picture. False is faster, but parts that overlap then show through each other.</summary>
    public bool FadesAsOne { get; set; } = true;

    internal override void OnLive(bool live) => Rect.Parts.Group = live ? this : null;
}
