using System;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Fills what nothing covers with the gradient of the sky, its sun and its stars.</summary>
internal sealed class SkyPass(Graphics graphics) : IDisposable
{
    private readonly GL gl = graphics.Gl;
    private readonly ShaderProgram program = new(graphics.Gl, "sky");
    private readonly uint empty = graphics.Gl.GenVertexArray();

    public void Draw()
    {
        program.Use();
        gl.BindVertexArray(empty);
        gl.Disable(EnableCap.CullFace);
        gl.DepthMask(false);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        gl.DepthMask(true);
        gl.Enable(EnableCap.CullFace);
    }

    public void Dispose()
    {
        program.Dispose();
        gl.DeleteVertexArray(empty);
    }
}
