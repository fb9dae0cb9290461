using System;
using System.Numerics;

namespace Engine;

/// <summary>Shows a mesh at the place of its object, and knows whether a camera saw it.</summary>
public sealed class MeshRenderer : Component
{
    private int placedVersion = -1;
    private Mesh? placedMesh;
    private MeshInstance instance = new() { Tint = Vector4.One };

    public Mesh? Mesh { get; set; }

    /// <summary>A simpler mesh, used far away, for the shadow and for the mirror on a wet road.</summary>
    public Mesh? FarMesh { get; set; }

    /// <summary>Metres from the camera at which the simpler mesh takes over.</summary>
    public float FarFrom { get; set; } = 80f;

    public Material Material { get; set; } = Material.World;

    /// <summary>A factor for the corner colours. Its opacity only counts on transparent and additive materials.</summary>
    public Color Tint
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            instance.Tint = new Vector4(value.Linear(), value.A);
        }
    } = Color.White;

    /// <summary>Draws a transparent or additive mesh later, as if it were this many metres nearer.</summary>
    public int DrawOrder { get; set; }

    public bool CastsShadow { get; set; } = true;

    /// <summary>Whether the wet road mirrors it.</summary>
    public bool IsMirrored { get; set; } = true;

    /// <summary>Whether any camera saw it in the latest frame.</summary>
    public bool IsVisible { get; private set; }

    public event Action<MeshRenderer>? BecameVisible;

    /// <summary>Raised when no camera sees the mesh any more, or when it is switched off while a camera sees it.</summary>
    public event Action<MeshRenderer>? BecameInvisible;

    internal bool SeenNow { get; set; }

    /// <summary>The smallest coordinates of the mesh's axis-aligned box in the world, before <see cref="Bend"/> curves the world.</summary>
    internal Vector3 Min { get; private set; }

    internal Vector3 Max { get; private set; }

    /// <summary>Whether a negative scale mirrors the mesh, so that its triangles face the other way.</summary>
    internal bool IsFlipped { get; private set; }

    internal ref readonly MeshInstance Instance => ref instance;

    protected internal override void OnEnabled() => DrawList.Meshes.Add(this);

    protected internal override void OnDisabled()
    {
        DrawList.Meshes.Remove(this);
        SeenNow = false;
        Settle();
    }

    /// <summary>Updates the matrix and the box if the object has moved or its mesh has changed.</summary>
    internal void Place(Mesh mesh)
    {
        if (placedVersion == Transform.Version && placedMesh == mesh)
            return;
        placedVersion = Transform.Version;
        placedMesh = mesh;
        Matrix4x4 m = Transform.WorldMatrix;
        instance.X = new Vector4(m.M11, m.M21, m.M31, m.M41);
        instance.Y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        instance.Z = new Vector4(m.M13, m.M23, m.M33, m.M43);
        (Min, Max) = Box.Around((mesh.Min + mesh.Max) * 0.5f, mesh.Max - mesh.Min, m);
        IsFlipped = m.GetDeterminant() < 0f;
    }

    /// <summary>Sets <see cref="IsVisible"/> and raises its events. Called after all cameras, and when the component is switched off.</summary>
    internal void Settle()
    {
        bool seen = SeenNow;
        SeenNow = false;
        if (seen == IsVisible)
            return;
        IsVisible = seen;
        try
        {
            (seen ? BecameVisible : BecameInvisible)?.Invoke(this);
        }
        catch (Exception e)
        {
            Renderer.Fault($"A listener of '{Object.Name}'", e);
        }
    }
}
