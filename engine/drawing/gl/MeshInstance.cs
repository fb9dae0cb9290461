using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Place and tint of one copy of a mesh, as the shader reads them.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct MeshInstance
{
    /// <summary>X, Y and Z are the first three columns of the world matrix.</summary>
    public Vector4 X;
    public Vector4 Y;
    public Vector4 Z;

    /// <summary>Linear light, not sRGB; w is the opacity.</summary>
    public Vector4 Tint;
}
