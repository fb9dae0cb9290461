using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>One GL context with everything made on it. After a lost device there is a new one.</summary>
internal sealed class Graphics : IDisposable
{
    private const int FramesBetweenPacks = 6;
    private const int WorthPacking = 200;
    private const int FramesUntilSettled = 60;
    private const long WorthCollecting = 64 << 20;

    private readonly ConcurrentQueue<(uint VertexArray, uint Vertices, uint Indices)> discarded = new();
    private readonly Queue<Mesh> unpacked = [];
    private int frames;
    private int packedAt;
    private long heapAfterCollection;

    public Graphics(GL gl, GRContext skia)
    {
        Gl = gl;
        Skia = skia;
        Samples = new Samples(gl);
    }

    public GL Gl { get; }

    public GRContext Skia { get; }

    public Samples Samples { get; }

    /// <summary>Takes what a collected mesh leaves behind; safe from the collector's thread.</summary>
    public void Discard(uint vertexArray, uint vertices, uint indices) => discarded.Enqueue((vertexArray, vertices, indices));

    /// <summary>Notes that a mesh is on the card: its own triangles are only needed again if the driver loses them.</summary>
    public void PackLater(Mesh mesh)
    {
        if (mesh.VertexCount >= WorthPacking && !mesh.IsPacked)
            unpacked.Enqueue(mesh);
    }

    /// <summary>Once a frame: frees what nobody draws any more, and packs now and then a mesh. Nothing of it hurries.</summary>
    public void Tidy()
    {
        FreeDiscarded();
        if (++frames % FramesBetweenPacks != 0)
            return;
        if (unpacked.TryDequeue(out Mesh? mesh))
        {
            ThreadPool.UnsafeQueueUserWorkItem(mesh, preferLocal: false);
            packedAt = frames;
        }
        else if (packedAt > 0 && frames - packedAt > FramesUntilSettled)
        {
            packedAt = 0;
            GiveBackMemory();
        }
    }

    public void Dispose()
    {
        FreeDiscarded();
        Samples.Dispose();
        Skia.Dispose();
    }

    /// <summary>
    /// Building landscapes takes several times the room of the result, and a race allocates so little that the collector
    /// would not come by for minutes to give it back. It takes about as long as a frame, once or twice a game.
    /// </summary>
    private void GiveBackMemory()
    {
        if (GC.GetGCMemoryInfo().TotalCommittedBytes < heapAfterCollection + WorthCollecting)
            return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        heapAfterCollection = GC.GetGCMemoryInfo().TotalCommittedBytes;
        Task.Run(DriverMemory.Trim);
    }

    private void FreeDiscarded()
    {
        while (discarded.TryDequeue(out (uint VertexArray, uint Vertices, uint Indices) old))
        {
            Gl.DeleteVertexArray(old.VertexArray);
            Gl.DeleteBuffer(old.Vertices);
            Gl.DeleteBuffer(old.Indices);
        }
    }
}
