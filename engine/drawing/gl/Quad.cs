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

    /// <summary>How much nearer to the camera the quad is drawn: 255 is a fiftieth of the distance.</summary>
    public byte Nearer;
}
