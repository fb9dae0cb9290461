using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Place and tint of one copy of a mesh, as the shader reads them.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct MeshInstance
{
    /// <summary>The column of the world matrix that gives a point's x in the world; Y and Z are the columns for y and z.</summary>
    public Vector4 X;
    public Vector4 Y;
    public Vector4 Z;

    /// <summary>Linear light, not sRGB; w is the opacity.</summary>
    public Vector4 Tint;
}
