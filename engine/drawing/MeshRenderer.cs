using System;

namespace Engine;

/// <summary>Shows a mesh at the place of its object, and knows whether a camera saw it.</summary>
public sealed class MeshRenderer : Component
{
    public Mesh? Mesh { get; set; }

    public Material Material { get; set; } = Material.World;

    /// <summary>Times the corner colours; its opacity counts on transparent and additive materials.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Whether it throws a shadow where the light has shadows.</summary>
    public bool CastsShadow { get; set; } = true;

    /// <summary>Whether the wet road mirrors it.</summary>
    public bool IsMirrored { get; set; } = true;

    /// <summary>Whether any camera saw it in the latest frame.</summary>
    public bool IsVisible { get; private set; }

    public event Action<MeshRenderer>? BecameVisible;

    /// <summary>It left the view of the last camera that saw it, or was switched off while seen.</summary>
    public event Action<MeshRenderer>? BecameInvisible;

    internal bool SeenNow { get; set; }

    protected internal override void OnEnabled() => DrawList.Add(this);

    protected internal override void OnDisabled()
    {
        DrawList.Remove(this);
        SeenNow = false;
        Settle();
    }

    /// <summary>After all cameras: turns what they saw into the answer and its events.</summary>
    internal void Settle()
    {
        bool seen = SeenNow;
        SeenNow = false;
        if (seen == IsVisible)
            return;
        IsVisible = seen;
        (seen ? BecameVisible : BecameInvisible)?.Invoke(this);
    }
}
