using System;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Copies of one mesh with one material, drawn by one call.</summary>
internal struct MeshBatch
{
    public GpuMesh Mesh;
    public Material Material;
    public int First;
    public int Count;
    public bool IsFlipped;

    /// <summary>The mesh to draw in the wet road's mirror, if possible a simpler one; null for none.</summary>
    public GpuMesh? Mirrored;

    /// <summary>The key by which batches are sorted.</summary>
    public ulong Order;

    public readonly MeshPhase Phase => (MeshPhase)(Order >> 61);
}

/// <summary>Collects the meshes that a pass draws, sorts them, and puts them into as few calls as possible.</summary>
internal sealed unsafe class MeshBatches(Graphics graphics)
{
    private readonly GL gl = graphics.Gl;
    private readonly uint buffer = graphics.Gl.GenBuffer();
    private Item[] items = new Item[256];
    private ulong[] keys = new ulong[256];
    private int[] order = new int[256];
    private MeshInstance[] instances = new MeshInstance[256];
    private MeshBatch[] batches = new MeshBatch[64];
    private ulong[] batchKeys = new ulong[64];
    private int count;
    private int batchCount;

    public ReadOnlySpan<MeshBatch> Batches => batches.AsSpan(0, batchCount);

    /// <summary>Makes a vertex array with four attributes for each corner and four for each copy of a mesh.</summary>
    public static uint MakeLayout(GL gl)
    {
        uint layout = gl.GenVertexArray();
        gl.BindVertexArray(layout);
        for (uint i = 0; i < 8; i++)
            gl.EnableVertexAttribArray(i);
        for (uint i = 4; i < 8; i++)
            gl.VertexAttribDivisor(i, 1);
        gl.BindVertexArray(0);
        return layout;
    }

    public void Clear() => count = batchCount = 0;

    /// <summary>Adds a copy of a mesh. With <paramref name="farFirst"/> the phase is drawn strictly from far to near.</summary>
    public void Add(MeshRenderer renderer, Mesh mesh, Material material, MeshPhase phase, float distance, bool farFirst)
    {
        if (count == items.Length)
        {
            Array.Resize(ref items, count * 2);
            Array.Resize(ref keys, count * 2);
            Array.Resize(ref order, count * 2);
            Array.Resize(ref instances, count * 2);
        }
        GpuMesh gpu = GpuMesh.Of(graphics, mesh);
        // The bits of a positive float sort like the number itself.
        ulong near = BitConverter.SingleToUInt32Bits(MathF.Max(distance, 0f)) >> 4;
        ulong top = (ulong)phase << 61;
        ulong look = ((ulong)material.Id << 51) | (((ulong)gpu.Id & 0x3FFFFF) << 29) | (renderer.IsFlipped ? 1ul << 28 : 0ul);
        keys[count] = farFirst ? top | ((~near & 0x7FFFFFF) << 34) | (uint)count : top | look | near;
        order[count] = count;
        items[count++] = new Item { Renderer = renderer, Mesh = gpu, Material = material, Phase = phase, FarFirst = farFirst };
    }

    /// <summary>Sorts the copies, groups them into batches and sends them to the graphics card.</summary>
    public void Finish()
    {
        keys.AsSpan(0, count).Sort(order.AsSpan(0, count));
        for (int i = 0; i < count; i++)
        {
            ref readonly Item item = ref items[order[i]];
            instances[i] = item.Renderer.Instance;
            if (batchCount > 0)
            {
                ref MeshBatch last = ref batches[batchCount - 1];
                if (last.Mesh == item.Mesh && last.Material == item.Material && last.IsFlipped == item.Renderer.IsFlipped && last.Phase == item.Phase)
                {
                    last.Count++;
                    continue;
                }
            }
            Open(item, i);
        }
        batchKeys.AsSpan(0, batchCount).Sort(batches.AsSpan(0, batchCount));
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        gl.BufferData<MeshInstance>(BufferTargetARB.ArrayBuffer, instances.AsSpan(0, count), BufferUsageARB.StreamDraw);
    }

    /// <summary>Drops all references, because the objects may be destroyed before the next frame.</summary>
    public void Forget()
    {
        Array.Clear(items, 0, count);
        Array.Clear(batches, 0, batchCount);
        count = batchCount = 0;
    }

    /// <summary>Call <see cref="Bind"/> first.</summary>
    public void Draw(in MeshBatch batch, bool mirrored = false)
    {
        GpuMesh mesh = mirrored ? batch.Mirrored! : batch.Mesh;
        mesh.Bind();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        uint stride = (uint)sizeof(MeshInstance);
        byte* at = (byte*)((long)batch.First * stride);
        gl.VertexAttribPointer(4, 4, VertexAttribPointerType.Float, false, stride, at);
        gl.VertexAttribPointer(5, 4, VertexAttribPointerType.Float, false, stride, at + 16);
        gl.VertexAttribPointer(6, 4, VertexAttribPointerType.Float, false, stride, at + 32);
        gl.VertexAttribPointer(7, 4, VertexAttribPointerType.Float, false, stride, at + 48);
        (int calls, int triangles) = graphics.Cost;
        graphics.Cost = (calls + 1, triangles + ((int)mesh.IndexCount / 3 * batch.Count));
        gl.DrawElementsInstanced(
            PrimitiveType.Triangles, mesh.IndexCount, mesh.IsShort ? DrawElementsType.UnsignedShort : DrawElementsType.UnsignedInt, null, (uint)batch.Count);
    }

    public void Bind() => gl.BindVertexArray(graphics.MeshLayout);

    private void Open(in Item item, int first)
    {
        if (batchCount == batches.Length)
        {
            Array.Resize(ref batches, batchCount * 2);
            Array.Resize(ref batchKeys, batchCount * 2);
        }
        // Batches of one material stay together. Among them the nearest comes first, so that it hides pixels of those behind it.
        ulong key = item.FarFirst
            ? ((ulong)item.Phase << 61) | (uint)batchCount
            : ((ulong)item.Phase << 61) | ((ulong)item.Material.Id << 51) | (keys[first] & 0xFFFFFFF);
        batchKeys[batchCount] = key;
        batches[batchCount++] = new MeshBatch
        {
            Mesh = item.Mesh,
            Material = item.Material,
            First = first,
            Count = 1,
            IsFlipped = item.Renderer.IsFlipped,
            Mirrored = !item.Renderer.IsMirrored ? null : item.Renderer.FarMesh is { IndexCount: > 0 } simple ? GpuMesh.Of(graphics, simple) : item.Mesh,
            Order = key,
        };
    }

    private struct Item
    {
        public MeshRenderer Renderer;
        public GpuMesh Mesh;
        public Material Material;
        public MeshPhase Phase;
        public bool FarFirst;
    }
}
