using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Place and tint of one copy of a mesh, as the shader reads them.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct MeshInstance
{
    /// <summary>What gives the world's x from a local point; the others alike.</summary>
    public Vector4 X;
    public Vector4 Y;
    public Vector4 Z;

    /// <summary>As light, with opacity.</summary>
    public Vector4 Tint;
}
