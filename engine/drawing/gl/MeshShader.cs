using Silk.NET.OpenGL;

namespace Engine;

/// <summary>One variant of the mesh shader, with the locations of the uniforms that each material sets.</summary>
internal sealed class MeshShader
{
    public MeshShader(GL gl, string defines)
    {
        Program = new ShaderProgram(gl, "mesh", defines);
        Color = Program.Uniform("uColor");
        Surface = Program.Uniform("uSurface");
        Bends = Program.Uniform("uBends");
        Solid = Program.Uniform("uSolid");
        Sheen = Program.Uniform("uSheen");
        Program.Use();
        gl.Uniform1(Program.Uniform("uShadowTexture"), (int)ShadowPass.TextureSlot);
    }

    public ShaderProgram Program { get; }

    public int Color { get; }

    public int Surface { get; }

    public int Bends { get; }

    public int Solid { get; }

    public int Sheen { get; }
}
