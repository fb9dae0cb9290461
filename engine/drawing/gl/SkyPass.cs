using System;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Fills what nothing covers with the gradient of the sky, its sun and its stars.</summary>
internal sealed class SkyPass(Graphics graphics) : IDisposable
{
    private readonly GL gl = graphics.Gl;
    private readonly ShaderProgram plain = new(graphics.Gl, "sky");
    private readonly ShaderProgram sunny = new(graphics.Gl, "sky", "#define SUN");
    private readonly ShaderProgram starry = new(graphics.Gl, "sky", "#define SUN\n#define STARS");
    private readonly uint empty = graphics.Gl.GenVertexArray();

    /// <summary>Most skies have neither stars nor a sun in the picture, and should not pay for them.</summary>
    public void Draw(in Daylight light)
    {
        (light.Stars > 0f ? starry : light.Disc > 0f ? sunny : plain).Use();
        gl.BindVertexArray(empty);
        gl.Disable(EnableCap.CullFace);
        gl.DepthMask(false);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        gl.DepthMask(true);
        gl.Enable(EnableCap.CullFace);
    }

    public void Dispose()
    {
        plain.Dispose();
        sunny.Dispose();
        starry.Dispose();
        gl.DeleteVertexArray(empty);
    }
}
