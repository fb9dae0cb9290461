using System;
using System.Collections.Concurrent;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>One GL context with everything made on it. After a lost device there is a new one.</summary>
internal sealed class Graphics : IDisposable
{
    private readonly ConcurrentQueue<(uint VertexArray, uint Vertices, uint Indices)> discarded = new();

    public Graphics(GL gl, GRContext skia)
    {
        Gl = gl;
        Skia = skia;
        Samples = new Samples(gl);
    }

    public GL Gl { get; }

    public GRContext Skia { get; }

    public Samples Samples { get; }

    public Housekeeping Housekeeping { get; } = new();

    /// <summary>Calls and triangles of meshes since somebody last set it back.</summary>
    public (int Calls, int Triangles) Cost { get; set; }

    /// <summary>Takes what a collected mesh leaves behind; safe from the collector's thread.</summary>
    public void Discard(uint vertexArray, uint vertices, uint indices) => discarded.Enqueue((vertexArray, vertices, indices));

    /// <summary>Deletes what nobody can draw any more.</summary>
    public void FreeDiscarded()
    {
        while (discarded.TryDequeue(out (uint VertexArray, uint Vertices, uint Indices) old))
        {
            Gl.DeleteVertexArray(old.VertexArray);
            Gl.DeleteBuffer(old.Vertices);
            Gl.DeleteBuffer(old.Indices);
        }
    }

    public void Dispose()
    {
        FreeDiscarded();
        Samples.Dispose();
        Skia.Dispose();
    }
}
