using System;
using System.Numerics;

namespace Engine;

/// <summary>A growing list of quads that a pass fills anew for each camera.</summary>
internal sealed class QuadList
{
    private Quad[] quads = new Quad[256];

    public int Count { get; private set; }

    public ReadOnlySpan<Quad> Quads => quads.AsSpan(0, Count);

    public void Clear() => Count = 0;

    public ref Quad Add()
    {
        if (Count == quads.Length)
            Array.Resize(ref quads, Count * 2);
        return ref quads[Count++];
    }
}

/// <summary>The camera's place and axes, for quads that face it.</summary>
internal readonly struct QuadView(Camera camera)
{
    public readonly Vector3 Eye = camera.Transform.Position;
    public readonly Vector3 Right = camera.Transform.Right;
    public readonly Vector3 Up = camera.Transform.Up;

    /// <summary>A unit vector at right angles to the direction and to the line of sight.</summary>
    public Vector3 Across(Vector3 at, Vector3 direction)
    {
        Vector3 across = Vector3.Cross(direction, Eye - at);
        float length = across.Length();
        return length > 1e-6f ? across / length : Right;
    }
}
