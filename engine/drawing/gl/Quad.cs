using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One sprite or particle, as the shader reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct Quad
{
    public Vector3 Centre;

    /// <summary>From the middle to the right edge.</summary>
    public Vector3 Right;

    /// <summary>From the middle to the upper edge.</summary>
    public Vector3 Up;

    /// <summary>sRGB, packed.</summary>
    public uint Color;

    public byte Shape;
    public byte Bends;
    public byte IsLit;

    /// <summary>Share of the way to the eye by which it comes nearer, in 255ths of a fiftieth.</summary>
    public byte Nearer;
}
