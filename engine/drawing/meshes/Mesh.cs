using System;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Threading;

namespace Engine;

/// <summary>One corner of a mesh. Colour, gloss and glow give the world its look; there are no textures.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct MeshVertex : IEquatable<MeshVertex>
{
    public Vector3 Position;
    public Vector3 Normal;

    /// <summary>sRGB, packed by <see cref="Color.Packed"/>. On solid materials, the opacity says how much a tint changes this corner.</summary>
    public uint Color;

    /// <summary>From 0 (dull) to 1 (polished); glass is 2.</summary>
    public float Gloss;

    /// <summary>From 0 (lit by the world) to 1 (shines by itself).</summary>
    public float Glow;

    public readonly bool Equals(MeshVertex other) =>
        Position == other.Position && Normal == other.Normal && Color == other.Color && Gloss == other.Gloss && Glow == other.Glow;

    public override readonly bool Equals(object? other) => other is MeshVertex vertex && Equals(vertex);

    public override readonly int GetHashCode() => HashCode.Combine(Position, Normal, Color, Gloss, Glow);
}

/// <summary>
/// Triangles that never change, made by a <see cref="MeshBuilder"/>. Once they are on the graphics card, reading <see cref="Vertices"/> or
/// <see cref="Indices"/> can take milliseconds.
/// </summary>
public sealed class Mesh : IThreadPoolWorkItem
{
    private volatile MeshVertex[]? vertices;
    private volatile uint[]? indices;
    private volatile PackedNumbers? packedVertices;
    private volatile PackedNumbers? packedIndices;

    public Mesh(string name, MeshVertex[] vertices, uint[] indices)
    {
        Name = name;
        this.vertices = vertices;
        this.indices = indices;
        VertexCount = vertices.Length;
        IndexCount = indices.Length;
        if (vertices.Length == 0)
            return;
        Min = Max = vertices[0].Position;
        foreach (ref readonly MeshVertex v in vertices.AsSpan())
        {
            Min = Vector3.Min(Min, v.Position);
            Max = Vector3.Max(Max, v.Position);
        }
    }

    public string Name { get; }

    public MeshVertex[] Vertices
    {
        get
        {
            if (vertices is { } there)
                return there;
            var unpacked = new MeshVertex[VertexCount];
            packedVertices!.Unpack(MemoryMarshal.Cast<MeshVertex, uint>(unpacked.AsSpan()));
            return unpacked;
        }
    }

    public uint[] Indices
    {
        get
        {
            if (indices is { } there)
                return there;
            var unpacked = new uint[IndexCount];
            packedIndices!.Unpack(unpacked);
            return unpacked;
        }
    }

    public int VertexCount { get; }

    public int IndexCount { get; }

    public Vector3 Min { get; }

    public Vector3 Max { get; }

    public int TriangleCount => IndexCount / 3;

    /// <summary>The renderer's handle to the copy of this mesh on the graphics card.</summary>
    internal object? Uploaded { get; set; }

    internal bool IsPacked => vertices == null;

    void IThreadPoolWorkItem.Execute() => Pack();

    /// <summary>Packs the triangles. It may run on any thread, while other threads read them.</summary>
    internal void Pack()
    {
        if (vertices is not { } corners)
            return;
        packedIndices = new PackedNumbers(indices, columns: 1);
        indices = null;
        ReadOnlySpan<uint> numbers = MemoryMarshal.Cast<MeshVertex, uint>(corners.AsSpan());
        packedVertices = new PackedNumbers(numbers, numbers.Length / corners.Length);
        vertices = null;
    }
}
