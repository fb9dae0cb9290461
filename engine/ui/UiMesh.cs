using System;
using System.Numerics;

namespace Engine;

/// <summary>Triangles of a UI element in its own space (origin in the pivot, y up), with colours and texture places.</summary>
public sealed class UiMesh
{
    public int VertexCount { get; private set; }

    public int IndexCount { get; private set; }

    internal Vector2[] Positions { get; private set; } = [];

    internal Vector2[] Places { get; private set; } = [];

    internal uint[] Colors { get; private set; } = [];

    internal ushort[] Indices { get; private set; } = [];

    public void Clear() => VertexCount = IndexCount = 0;

    /// <summary>Adds a corner; its place on the picture runs from (0, 0) lower left to (1, 1).</summary>
    public void AddVertex(Vector2 position, Color color, Vector2 place = default)
    {
        if (VertexCount == Positions.Length)
            Grow();
        Positions[VertexCount] = position;
        Places[VertexCount] = place;
        Colors[VertexCount++] = color.Packed();
    }

    public void AddTriangle(int a, int b, int c)
    {
        if (IndexCount + 3 > Indices.Length)
            Indices = Longer(Indices);
        Indices[IndexCount++] = checked((ushort)a);
        Indices[IndexCount++] = checked((ushort)b);
        Indices[IndexCount++] = checked((ushort)c);
    }

    private static T[] Longer<T>(T[] old)
    {
        var longer = new T[Math.Max(48, old.Length * 2)];
        old.CopyTo(longer, 0);
        return longer;
    }

    private void Grow()
    {
        Positions = Longer(Positions);
        Places = Longer(Places);
        Colors = Longer(Colors);
    }
}
