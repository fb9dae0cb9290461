using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Makes one mesh of several shapes, also on a background thread. The corners of a face run clockwise, as seen from outside.</summary>
public sealed partial class MeshBuilder
{
    /// <summary>Faces whose directions differ by less than this many degrees look like one round surface.</summary>
    public const float DefaultSmoothing = 34f;

    private const float Grain = 2000f;

    private readonly List<Corner> corners = [];
    private readonly List<float> limits = [];
    private readonly List<MeshVertex> readyVertices = [];
    private readonly List<uint> readyIndices = [];
    private readonly Stack<Matrix4x4> outer = new();
    private Matrix4x4 place = Matrix4x4.Identity;

    /// <summary>The paint of the next shapes.</summary>
    public Paint Paint { get; set; } = Color.White;

    /// <summary>Chooses the paint of each corner by its position, for gradients and grain. It replaces <see cref="Paint"/>.</summary>
    public Func<Vector3, Paint>? PaintAt { get; set; }

    /// <summary>Angle in degrees below which the next faces are smoothed; 0 keeps every facet.</summary>
    public float Smoothing { get; set; } = DefaultSmoothing;

    /// <summary>Adds every next shape a second time, mirrored at x = 0.</summary>
    public bool Mirrored { get; set; }

    /// <summary>Gives the next faces a back side, too.</summary>
    public bool TwoSided { get; set; }

    /// <summary>Places the next shapes by a matrix, until <see cref="Pop"/>. The matrices of earlier calls still apply.</summary>
    public void Push(Matrix4x4 within)
    {
        outer.Push(place);
        place = within * place;
    }

    /// <summary>Places the next shapes at a point, turned by degrees and scaled, until <see cref="Pop"/>.</summary>
    public void Push(Vector3 at, float yaw = 0f, float pitch = 0f, float roll = 0f, float scale = 1f)
    {
        const float Radians = MathF.PI / 180f;
        Push(Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationZ(roll * Radians) * Matrix4x4.CreateRotationX(pitch * Radians)
            * Matrix4x4.CreateRotationY(yaw * Radians) * Matrix4x4.CreateTranslation(at));
    }

    public void Pop() => place = outer.Pop();

    public void Triangle(Vector3 a, Vector3 b, Vector3 c)
    {
        if (PaintAt is { } at)
            Triangle(a, b, c, at(a), at(b), at(c));
        else
            Triangle(a, b, c, Paint, Paint, Paint);
    }

    /// <summary>A triangle whose corners differ in colour.</summary>
    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Paint paintA, Paint paintB, Paint paintC)
    {
        var first = new Corner(Vector3.Transform(a, place), paintA);
        var second = new Corner(Vector3.Transform(b, place), paintB);
        var third = new Corner(Vector3.Transform(c, place), paintC);
        if (place.GetDeterminant() < 0f)
            (second, third) = (third, second);
        Face(first, second, third);
        if (Mirrored)
            Face(first.Mirrored, third.Mirrored, second.Mirrored);
    }

    /// <summary>Four corners, clockwise.</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// <summary>A flat rectangle that faces up.</summary>
    public void Floor(float left, float right, float from, float to, float y) =>
        Quad(new Vector3(left, y, from), new Vector3(left, y, to), new Vector3(right, y, to), new Vector3(right, y, from));

    /// <summary>An upright rectangle that faces back, towards the camera behind the car.</summary>
    public void Front(float left, float right, float low, float high, float z) =>
        Quad(new Vector3(left, low, z), new Vector3(left, high, z), new Vector3(right, high, z), new Vector3(right, low, z));

    /// <summary>Four corners, clockwise, with colours that run into each other.</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Paint paintA, Paint paintB, Paint paintC, Paint paintD)
    {
        Triangle(a, b, c, paintA, paintB, paintC);
        Triangle(a, c, d, paintA, paintC, paintD);
    }

    /// <summary>A flat or nearly flat convex outline, clockwise.</summary>
    public void Polygon(ReadOnlySpan<Vector3> outline)
    {
        for (int i = 2; i < outline.Length; i++)
            Triangle(outline[0], outline[i - 1], outline[i]);
    }

    /// <summary>Copies a finished mesh to the present place; the tint multiplies its colours.</summary>
    public void Append(Mesh mesh, Color? tint = null)
    {
        Color factor = tint ?? Color.White;
        Copy(mesh, place, factor);
        if (Mirrored)
            Copy(mesh, place * Matrix4x4.CreateScale(-1f, 1f, 1f), factor);
    }

    /// <summary>Darkens the lowest parts of all shapes added so far, except copied meshes, as if less light reached the ground.</summary>
    public void DarkenToGround()
    {
        const float Least = 0.72f;
        const float Height = 0.75f;
        foreach (ref Corner corner in CollectionsMarshal.AsSpan(corners))
        {
            float factor = Least + ((1f - Least) * Math.Clamp(corner.Position.Y / Height, 0f, 1f));
            corner.Paint = corner.Paint.Times(factor + ((1f - factor) * corner.Paint.Glow));
        }
    }

    /// <summary>Moves each point of all shapes added so far, except copied meshes.</summary>
    public void Warp(Func<Vector3, Vector3> move)
    {
        foreach (ref Corner corner in CollectionsMarshal.AsSpan(corners))
            corner.Position = move(corner.Position);
    }

    /// <summary>The mesh of everything added; the builder can go on afterwards.</summary>
    public Mesh Build(string name)
    {
        int[] before = Neighbours(out int[] last);
        Vector3[] normals = Normals(before, last);
        var vertices = new MeshVertex[readyVertices.Count + corners.Count];
        var indices = new uint[readyIndices.Count + corners.Count];
        readyVertices.CopyTo(vertices);
        readyIndices.CopyTo(indices);
        Span<uint> own = indices.AsSpan(readyIndices.Count);
        int count = readyVertices.Count;
        ReadOnlySpan<Corner> all = CollectionsMarshal.AsSpan(corners);
        for (int i = 0; i < all.Length; i++)
        {
            var vertex = new MeshVertex
            {
                Position = all[i].Position,
                Normal = normals[i],
                Color = all[i].Paint.Color.Packed(),
                Gloss = all[i].Paint.Gloss,
                Glow = all[i].Paint.Glow,
            };
            // Only a corner at the same point can have made an equal vertex: look for one to share.
            int same = before[i];
            while (same >= 0 && !vertex.Equals(vertices[own[same]]))
                same = before[same];
            if (same < 0)
                vertices[count++] = vertex;
            own[i] = same < 0 ? (uint)(count - 1) : own[same];
        }
        return new Mesh(name, count == vertices.Length ? vertices : vertices[..count], indices);
    }

    private void Face(Corner a, Corner b, Corner c)
    {
        // Triangles at caps and poles can shrink to a line. They have no normal and would only cost time.
        if (Vector3.Cross(b.Position - a.Position, c.Position - a.Position).LengthSquared() < 1e-14f)
            return;
        Add(a, b, c);
        if (TwoSided)
            Add(a, c, b);
    }

    private void Add(Corner a, Corner b, Corner c)
    {
        corners.Add(a);
        corners.Add(b);
        corners.Add(c);
        limits.Add(Smoothing <= 0f ? 2f : MathF.Cos(Smoothing * MathF.PI / 180f));
    }

    private void Copy(Mesh mesh, Matrix4x4 to, Color tint)
    {
        bool mirrored = to.GetDeterminant() < 0f;
        uint first = (uint)readyVertices.Count;
        foreach (MeshVertex source in mesh.Vertices)
        {
            MeshVertex vertex = source;
            vertex.Position = Vector3.Transform(source.Position, to);
            vertex.Normal = Vector3.Normalize(Vector3.TransformNormal(source.Normal, to));
            if (tint != Color.White)
                vertex.Color = Color.Unpack(source.Color).Times(tint).Packed();
            readyVertices.Add(vertex);
        }
        uint[] indices = mesh.Indices;
        for (int i = 0; i < indices.Length; i += 3)
        {
            readyIndices.Add(first + indices[i]);
            readyIndices.Add(first + indices[i + (mirrored ? 2 : 1)]);
            readyIndices.Add(first + indices[i + (mirrored ? 1 : 2)]);
        }
    }

    /// <summary>Returns for each corner the previous corner at the same point, or -1.</summary>
    /// <param name="last">For each corner, the last corner at the same point.</param>
    private int[] Neighbours(out int[] last)
    {
        var before = new int[corners.Count];
        last = new int[corners.Count];
        var ends = new Dictionary<(int, int, int), int>(corners.Count / 2);
        ReadOnlySpan<Corner> all = CollectionsMarshal.AsSpan(corners);
        for (int i = 0; i < all.Length; i++)
        {
            ref int end = ref CollectionsMarshal.GetValueRefOrAddDefault(ends, Cell(all[i].Position), out bool known);
            before[i] = known ? end : -1;
            end = i;
        }
        for (int i = all.Length - 1; i >= 0; i--)
        {
            // No later corner is at this point, so this corner is the last.
            if (last[i] == 0)
                last[i] = i;
            if (before[i] >= 0)
                last[before[i]] = last[i];
        }
        return before;
    }

    /// <summary>For each corner the average of the faces that meet there at a small angle, weighted by their size.</summary>
    private Vector3[] Normals(int[] before, int[] last)
    {
        var faces = new Vector3[limits.Count];
        var units = new Vector3[limits.Count];
        ReadOnlySpan<Corner> all = CollectionsMarshal.AsSpan(corners);
        for (int i = 0; i < faces.Length; i++)
        {
            Vector3 a = all[i * 3].Position;
            faces[i] = Vector3.Cross(all[(i * 3) + 1].Position - a, all[(i * 3) + 2].Position - a);
            units[i] = Vector3.Normalize(faces[i]);
        }
        var normals = new Vector3[all.Length];
        for (int i = 0; i < normals.Length; i++)
        {
            int face = i / 3;
            if (limits[face] > 1f)
            {
                normals[i] = units[face];
                continue;
            }
            // Add the faces in the same order for every corner: otherwise rounding makes equal normals differ.
            Vector3 sum = Vector3.Zero;
            for (int j = last[i]; j >= 0; j = before[j])
            {
                int other = j / 3;
                if (other == face || (limits[other] <= 1f && Vector3.Dot(units[face], units[other]) >= limits[face]))
                    sum += faces[other];
            }
            normals[i] = Vector3.Normalize(sum);
        }
        return normals;
    }

    private static (int, int, int) Cell(Vector3 p) =>
        ((int)MathF.Round(p.X * Grain), (int)MathF.Round(p.Y * Grain), (int)MathF.Round(p.Z * Grain));

    private struct Corner(Vector3 position, Paint paint)
    {
        public Vector3 Position = position;
        public Paint Paint = paint;

        public readonly Corner Mirrored => new(Position with { X = -Position.X }, Paint);
    }
}
