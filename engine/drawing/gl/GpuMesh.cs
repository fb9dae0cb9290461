/*
 * Packs a mesh into small vertices and indices and keeps them in two GL buffers. Of is the way in:
 * it returns the copy stored on the mesh, or makes one if there is none or it belongs to another
 * Graphics. Bind then connects the buffers to the vertex array that is bound at that moment.
 * Nobody disposes a copy; its finalizer hands the buffers to the Graphics that made them, which
 * deletes them later.
 */
using System;
using System.Buffers;
using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>A mesh in the memory of the graphics card.</summary>
internal sealed unsafe class GpuMesh
{
    private static readonly ushort[] light = LightTable();
    private static int lastId;

    private readonly Graphics owner;
    private readonly uint vertices;
    private readonly uint indices;

    private GpuMesh(Graphics owner, Mesh mesh)
    {
        this.owner = owner;
        Id = ++lastId;
        GL gl = owner.Gl;
        vertices = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        Upload<MeshVertex, Vertex>(mesh.Vertices, Pack);
        indices = gl.GenBuffer();
        // The indices go up through ArrayBuffer too, because binding ElementArrayBuffer would
        // change whichever vertex array is bound now.
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, indices);
        // With 65535 corners the highest index is 65534, which still fits 16 bits.
        IsShort = mesh.VertexCount <= ushort.MaxValue;
        if (IsShort)
            Upload<uint, ushort>(mesh.Indices, static i => (ushort)i);
        else
            gl.BufferData<uint>(BufferTargetARB.ArrayBuffer, mesh.Indices, BufferUsageARB.StaticDraw);
        IndexCount = (uint)mesh.IndexCount;
    }

    ~GpuMesh() => owner.Discard(vertices, indices);

    public int Id { get; }

    public uint IndexCount { get; }

    public bool IsShort { get; }

    /// <summary>The graphics card's copy of a mesh. It is made on first use, and again if the device was lost.</summary>
    public static GpuMesh Of(Graphics graphics, Mesh mesh)
    {
        if (mesh.Uploaded is GpuMesh known && known.owner == graphics)
            return known;
        var made = new GpuMesh(graphics, mesh);
        mesh.Uploaded = made;
        graphics.Housekeeping.PackLater(mesh);
        return made;
    }

    /// <summary>Connects this mesh to the bound vertex array: its triangles, and its corners as attributes 0 to 3.</summary>
    public void Bind()
    {
        GL gl = owner.Gl;
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        uint stride = (uint)sizeof(Vertex);
        // The offsets 0, 12, 16 and 24 follow the fields of Vertex, so the two must change
        // together. Attribute 3 reads Gloss, Glow and the two unused bytes.
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, stride, (void*)0);
        gl.VertexAttribPointer(1, 4, VertexAttribPointerType.Int2101010Rev, true, stride, (void*)12);
        gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedShort, true, stride, (void*)16);
        gl.VertexAttribPointer(3, 4, VertexAttribPointerType.UnsignedByte, true, stride, (void*)24);
    }

    /// <summary>
    /// Alpha is no light, so it skips the table: times 257 takes 255 to exactly 65535. Gloss has
    /// room for 0 to 2, where 1 becomes 128; Glow has room for 0 to 1.
    /// </summary>
    private static Vertex Pack(MeshVertex v) => new()
    {
        Position = v.Position,
        Normal = PackNormal(v.Normal),
        R = light[v.Color & 255],
        G = light[(v.Color >> 8) & 255],
        B = light[(v.Color >> 16) & 255],
        A = (ushort)((v.Color >> 24) * 257),
        Gloss = (byte)Math.Clamp((v.Gloss * 127.5f) + 0.5f, 0f, 255f),
        Glow = (byte)Math.Clamp((v.Glow * 255f) + 0.5f, 0f, 255f),
    };

    private static uint PackNormal(Vector3 n)
    {
        float length = n.Length();
        // A normal without length would divide by 0, so it becomes straight up.
        n = length > 1e-6f ? n / length : Vector3.UnitY;
        return Ten(n.X) | (Ten(n.Y) << 10) | (Ten(n.Z) << 20);
    }

    /// <summary>
    /// The mask keeps the low ten bits of the two's complement: -1 becomes -511 and is stored as
    /// 513, which GL reads as signed again.
    /// </summary>
    private static uint Ten(float part) => (uint)(int)MathF.Round(part * 511f) & 1023;

    private static ushort[] LightTable()
    {
        var table = new ushort[256];
        // Dark colours need the 16 bits: 10 of 255 becomes 53 of 65535, which would round to 0 in
        // a byte.
        for (int i = 0; i < 256; i++)
            table[i] = (ushort)((MathF.Pow(i / 255f, 2.2f) * 65535f) + 0.5f);
        return table;
    }

    /// <summary>Converts in a pooled array, because new arrays would leave much garbage during the race.</summary>
    private void Upload<TFrom, TTo>(TFrom[] from, Converter<TFrom, TTo> convert)
        where TTo : unmanaged
    {
        TTo[] converted = ArrayPool<TTo>.Shared.Rent(from.Length);
        for (int i = 0; i < from.Length; i++)
            converted[i] = convert(from[i]);
        // The rented array may be longer and hold old data, so only the converted part is sent.
        // BufferData has copied it when it returns, so the array can go back to the pool.
        owner.Gl.BufferData<TTo>(BufferTargetARB.ArrayBuffer, converted.AsSpan(0, from.Length), BufferUsageARB.StaticDraw);
        ArrayPool<TTo>.Shared.Return(converted);
    }

    /// <summary>28 bytes for each corner. Colours are linear light already, so the shader needn't convert them.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Vertex
    {
        public Vector3 Position;
        public uint Normal;
        public ushort R;
        public ushort G;
        public ushort B;
        public ushort A;
        public byte Gloss;
        public byte Glow;
        public ushort Unused;
    }
}
