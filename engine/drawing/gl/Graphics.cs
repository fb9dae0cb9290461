using System;
using System.Collections.Concurrent;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>One GL context with everything made on it. If the device is lost, a new object takes its place.</summary>
internal sealed class Graphics : IDisposable
{
    private readonly ConcurrentQueue<(uint Vertices, uint Indices)> discarded = new();

    public Graphics(GL gl, GRContext skia)
    {
        Gl = gl;
        Skia = skia;
        Samples = new Samples(gl);
        MeshLayout = MeshBatches.MakeLayout(gl);
    }

    public GL Gl { get; }

    public GRContext Skia { get; }

    public Samples Samples { get; }

    /// <summary>Draws only near shadows, with plain edges, to save time on computers without a graphics card.</summary>
    public bool SparesShadows { get; init; }

    /// <summary>The vertex array of all meshes. Separate arrays could make drivers compile the shaders again during the race.</summary>
    public uint MeshLayout { get; }

    public Housekeeping Housekeeping { get; } = new();

    /// <summary>Draw calls and triangles of meshes since the painter last set this to 0, which it does for each frame.</summary>
    public (int Calls, int Triangles) Cost { get; set; }

    /// <summary>Notes the buffers of a mesh that was garbage-collected. It is called on the finalizer thread, which can't use GL.</summary>
    public void Discard(uint vertices, uint indices) => discarded.Enqueue((vertices, indices));

    /// <summary>Deletes the buffers that <see cref="Discard"/> has noted.</summary>
    public void FreeDiscarded()
    {
        while (discarded.TryDequeue(out (uint Vertices, uint Indices) old))
        {
            Gl.DeleteBuffer(old.Vertices);
            Gl.DeleteBuffer(old.Indices);
        }
    }

    public void Dispose()
    {
        FreeDiscarded();
        Gl.DeleteVertexArray(MeshLayout);
        Samples.Dispose();
        Skia.Dispose();
    }
}
