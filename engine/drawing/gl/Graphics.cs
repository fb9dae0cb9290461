using System;
using System.Collections.Concurrent;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>One GL context with everything made on it. After a lost device there is a new one.</summary>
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

    /// <summary>Without a graphics card shadows would take a quarter of each frame: near ones with plain edges will do. Pictures that a script takes show all of them.</summary>
    public bool SparesShadows { get; init; }

    /// <summary>
    /// The one vertex array of all meshes. Drivers arrange one anew when it has changed a few times, and translate the shaders
    /// again for that: with one for each mesh that could happen at any time.
    /// </summary>
    public uint MeshLayout { get; }

    public Housekeeping Housekeeping { get; } = new();

    /// <summary>Calls and triangles of meshes since somebody last set it back.</summary>
    public (int Calls, int Triangles) Cost { get; set; }

    /// <summary>Takes what a collected mesh leaves behind; safe from the collector's thread.</summary>
    public void Discard(uint vertices, uint indices) => discarded.Enqueue((vertices, indices));

    /// <summary>Deletes what nobody can draw any more.</summary>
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
