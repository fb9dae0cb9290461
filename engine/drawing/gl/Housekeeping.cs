using System;
using System.Collections.Generic;
using System.Threading;

namespace Engine;

/// <summary>Keeps memory small in a game that runs all day, with a little work in each frame.</summary>
internal sealed class Housekeeping
{
    private const int FramesBetweenMeshes = 3;
    private const int FramesUntilSettled = 60;

    /// <summary>Three minutes at 60 frames a second. Each collection of garbage delays a frame.</summary>
    private const int FramesBetweenTidying = 10800;

    /// <summary>A mesh with fewer vertices than this isn't worth packing.</summary>
    private const int SmallMesh = 200;

    /// <summary>Bytes by which the heap must have grown since <see cref="Collect"/> last collected garbage.</summary>
    private const long WorthCollecting = 40 << 20;

    private readonly Queue<Mesh> unpacked = [];
    private int frames;
    private int packedAt;
    private int tidiedAt;
    private long heapAfterCollection;

    /// <summary>The first collection comes soon after the first meshes are packed, because the start leaves much garbage.</summary>
    private bool IsTidyingDue => tidiedAt == 0 ? packedAt > 0 : frames - tidiedAt >= FramesBetweenTidying;

    /// <summary>Packs a mesh soon. It is on the graphics card now, so its triangles are rarely read again.</summary>
    public void PackLater(Mesh mesh)
    {
        if (mesh.VertexCount >= SmallMesh && !mesh.IsPacked)
            unpacked.Enqueue(mesh);
    }

    public void Frame()
    {
        if (++frames % FramesBetweenMeshes != 0)
            return;
        if (unpacked.TryDequeue(out Mesh? mesh))
        {
            ThreadPool.UnsafeQueueUserWorkItem(mesh, preferLocal: false);
            packedAt = frames;
        }
        else if (frames - packedAt > FramesUntilSettled && IsTidyingDue)
        {
            tidiedAt = frames;
            Collect();
        }
    }

    /// <summary>A new landscape leaves much garbage, and the collector would not run by itself for minutes.</summary>
    private void Collect()
    {
        if (GC.GetGCMemoryInfo().TotalCommittedBytes < heapAfterCollection + WorthCollecting)
            return;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        heapAfterCollection = GC.GetGCMemoryInfo().TotalCommittedBytes;
    }
}
