/*
 * Builds a GPU program from GLSL text embedded in the assembly. The constructor compiles both
 * stages, links them and ties the shared uniform block to its binding point; if compiling or
 * linking fails, it throws with the driver's log. Callers then look up uniform locations, and call
 * Use before they set uniforms or draw.
 */
using System;
using System.IO;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>A vertex and a fragment shader, linked; both begin with frame.glsl and light.glsl.</summary>
internal sealed class ShaderProgram : IDisposable
{
    public const uint FrameBinding = 0;

    private readonly GL gl;
    private readonly uint id;

    public ShaderProgram(GL gl, string name, string defines = "")
    {
        this.gl = gl;
        uint vertex = Compile(ShaderType.VertexShader, name + ".vert", defines);
        uint fragment = Compile(ShaderType.FragmentShader, name + ".frag", defines);
        id = gl.CreateProgram();
        gl.AttachShader(id, vertex);
        gl.AttachShader(id, fragment);
        gl.LinkProgram(id);
        if (gl.GetProgram(id, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"The graphics driver does not link the shader '{name}': {gl.GetProgramInfoLog(id)}");
        // A shader that is still attached is only marked here; the driver frees it together with
        // the program.
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);
        // The index is uint.MaxValue if the linked program has no such block.
        uint block = gl.GetUniformBlockIndex(id, "Frame");
        if (block != uint.MaxValue)
            gl.UniformBlockBinding(id, block, FrameBinding);
    }

    public void Use() => gl.UseProgram(id);

    /// <summary>
    /// Gives -1 for a name that the linked program doesn't use; OpenGL ignores values set there.
    /// </summary>
    public int Uniform(string name) => gl.GetUniformLocation(id, name);

    public void Dispose() => gl.DeleteProgram(id);

    private uint Compile(ShaderType type, string file, string defines)
    {
        uint shader = gl.CreateShader(type);
        // The version must come first; the defines follow it, so they also steer the shared files.
        // Restarting the line count makes line numbers in the driver's log fit the file itself.
        gl.ShaderSource(shader, $"#version 330 core\n{defines}\n{Text("frame.glsl")}\n{Text("light.glsl")}\n#line 1\n{Text(file)}");
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException($"The graphics driver does not accept the shader '{file}': {gl.GetShaderInfoLog(shader)}");
        return shader;
    }

    private static string Text(string file)
    {
        using Stream stream = typeof(ShaderProgram).Assembly.GetManifestResourceStream("shaders/" + file)
            ?? throw new FileNotFoundException($"The engine lacks its shader '{file}'.");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }
}
