using System;
using System.Numerics;
using Engine;

/// <summary>An image cut to a circle, a ring or a mesh of its own; circle and ring follow the fill amount.</summary>
public sealed class GeometryImage : Image
{
    /// <summary>A smaller fill shows nothing.</summary>
    private const float LeastFill = 0.001f;

    /// <summary>The form in which the picture is drawn.</summary>
    public enum DrawType
    {
        Normal = 0,
        Circle = 1,
        Ring = 2,
        CustomMesh = 3,
    }

    public DrawType drawType { get; set; }

    /// <summary>The inner radius of a ring. Both radii are shares of half the size, and a circle ignores them.</summary>
    public float innerRadius { get; set; }

    public float outerRadius { get; set; } = 1f;

    public Vector2 uvOffset { get; set; }

    /// <summary>Steps round the rim of a whole circle.</summary>
    public int sideVertexCount { get; set; } = 32;

    /// <summary>The mesh for CustomMesh. Its x and z run from 0 at the lower left corner to -1 at the upper right.</summary>
    public Mesh? mesh { get; set; }

    protected override bool BuildMesh(UiMesh target) => Shape(target);

    /// <summary>Fills a mesh with the shape. Returns false for <see cref="DrawType.Normal"/>, which has no shape of its own.</summary>
    internal bool Shape(UiMesh target)
    {
        target.Clear();
        switch (drawType)
        {
            case DrawType.Circle:
                AddCircle(target);
                return true;
            case DrawType.Ring:
                AddRing(target);
                return true;
            case DrawType.CustomMesh:
                AddMesh(target);
                return true;
            default:
                return false;
        }
    }

    private void AddCircle(UiMesh target)
    {
        if (FillAmount < LeastFill)
            return;
        (Vector2 half, int steps, bool whole) = Rim();
        AddPoint(target, half, 0f, 0f);
        int points = whole ? steps : steps + 1;
        for (int i = 0; i < points; i++)
            AddPoint(target, half, Angle(i), 1f);
        for (int i = 1; i <= steps; i++)
        {
            int next = whole && i == steps ? 1 : i + 1;
            if (FillReversed)
                target.AddTriangle(next, i, 0);
            else
                target.AddTriangle(0, i, next);
        }
    }

    private void AddRing(UiMesh target)
    {
        if (FillAmount < LeastFill)
            return;
        (Vector2 half, int steps, bool whole) = Rim();
        int points = whole ? steps : steps + 1;
        for (int i = 0; i < points; i++)
        {
            AddPoint(target, half, Angle(i), outerRadius);
            AddPoint(target, half, Angle(i), innerRadius);
        }
        for (int i = 0; i < steps; i++)
        {
            int a = 2 * i;
            int b = whole && i == steps - 1 ? 0 : a + 2;
            target.AddTriangle(a, a + 1, b);
            target.AddTriangle(b + 1, b, a + 1);
        }
    }

    private void AddMesh(UiMesh target)
    {
        if (mesh == null || mesh.Vertices.Length < 3)
            return;
        (Vector2 min, Vector2 size) = Fitted();
        foreach (MeshVertex v in mesh.Vertices)
            target.AddVertex(min - (size * new Vector2(v.Position.X, v.Position.Z)), Color, new Vector2(v.Position.X, v.Position.Z));
        for (int i = 0; i + 2 < mesh.Indices.Length; i += 3)
            target.AddTriangle((int)mesh.Indices[i], (int)mesh.Indices[i + 1], (int)mesh.Indices[i + 2]);
    }

    private (Vector2 Half, int Steps, bool Whole) Rim()
    {
        bool whole = FillAmount >= 1f;
        return (Fitted().Size * 0.5f, whole ? sideVertexCount : (int)MathF.Ceiling(FillAmount * sideVertexCount), whole);
    }

    /// <summary>The angle of a step on the rim; 0 is straight up. No step lies beyond the filled part.</summary>
    private float Angle(int step)
    {
        float angle = MathF.Min(step * MathF.Tau / sideVertexCount, FillAmount * MathF.Tau);
        return FillReversed ? -angle : angle;
    }

    private void AddPoint(UiMesh target, Vector2 half, float angle, float radius)
    {
        var direction = new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * radius;
        target.AddVertex(half * direction, Color, ((direction + Vector2.One) * 0.5f) + uvOffset);
    }

    /// <summary>The rectangle in which the image is drawn. If it keeps its aspect, the rectangle has the proportions of the picture.</summary>
    private (Vector2 Min, Vector2 Size) Fitted()
    {
        Vector2 min = Rect.Min;
        Vector2 size = Rect.Size;
        Vector2 natural = Picture?.Size ?? default;
        if (!KeepAspect || natural.X <= 0f || natural.Y <= 0f)
            return (min, size);
        float aspect = natural.X / natural.Y;
        var fitted = aspect > size.X / size.Y ? new Vector2(size.X, size.X / aspect) : new Vector2(size.Y * aspect, size.Y);
        return (min + ((size - fitted) * Rect.Pivot), fitted);
    }
}
