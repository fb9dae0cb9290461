using System;
using System.Collections.Concurrent;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>One GL context with everything made on it. After a lost device there is a new one.</summary>
internal sealed class Graphics : IDisposable
{
    private readonly ConcurrentQueue<(uint Vertices, uint Indices)> discarded = new();
    private readonly Lazy<GRContext> skia;

    public Graphics(GL gl, Func<GRContext> makeSkia)
    {
        Gl = gl;
        skia = new Lazy<GRContext>(makeSkia);
        Samples = new Samples(gl);
        MeshLayout = MeshBatches.MakeLayout(gl);
    }

    public GL Gl { get; }

    /// <summary>Made on first use: a context that draws no UI does without.</summary>
    public GRContext Skia => skia.Value;

    public Samples Samples { get; }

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

    /// <summary>The context is gone, or about to go.</summary>
    public void Abandon()
    {
        if (skia.IsValueCreated)
            Skia.AbandonContext(false);
    }

    public void Dispose()
    {
        FreeDiscarded();
        Gl.DeleteVertexArray(MeshLayout);
        Samples.Dispose();
        if (skia.IsValueCreated)
            Skia.Dispose();
    }
}
