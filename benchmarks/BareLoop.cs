/*
 * Gives the benchmarks a plain OpenGL pass to compare the engine's drawing with. The constructor
 * makes a GPU mesh and a vertex array for each thing, and Draw then goes through them in order,
 * into a target of its own. Things, meshes and layouts share one index. The GL context must
 * outlive this object, because Dispose deletes GL objects.
 */
using System;
using Engine;
using Silk.NET.OpenGL;

namespace Benchmarks;

/// <summary>A simple drawing loop for comparison: one draw call for each mesh, visible or not.</summary>
internal sealed unsafe class BareLoop : IDisposable
{
    private readonly GL gl;
    private readonly MeshShader shader;
    private readonly PictureBuffer target;
    private readonly MeshRenderer[] things;
    private readonly GpuMesh[] meshes;
    private readonly uint[] layouts;

    /// <param name="graphics">Where to draw.</param>
    /// <param name="things">What to draw, sorted by material.</param>
    /// <param name="shapes">The meshes to draw, if not the things' own.</param>
    public BareLoop(Graphics graphics, MeshRenderer[] things, Mesh[]? shapes = null)
    {
        gl = graphics.Gl;
        this.things = things;
        shader = new MeshShader(gl, "");
        target = new PictureBuffer(graphics, Screen.Width, Screen.Height);
        meshes = new GpuMesh[things.Length];
        layouts = new uint[things.Length];
        for (int i = 0; i < things.Length; i++)
        {
            // A null entry in shapes falls back to the thing's own mesh. If shapes is given, it
            // must be at least as long as things.
            Mesh mesh = shapes?[i] ?? things[i].Mesh!;
            meshes[i] = GpuMesh.Of(graphics, new Mesh(mesh.Name, mesh.Vertices, mesh.Indices));
            layouts[i] = gl.GenVertexArray();
            // Bound before the mesh, because a vertex array records the index buffer and
            // attributes that are set while it is bound.
            gl.BindVertexArray(layouts[i]);
            meshes[i].Bind();
            // Attributes 0 to 3 come from the mesh's buffer. Draw sets the others, which are the mesh's place and tint.
            for (uint column = 0; column < 4; column++)
                gl.EnableVertexAttribArray(column);
        }
    }

    public void Draw()
    {
        gl.Enable(EnableCap.DepthTest);
        gl.Enable(EnableCap.CullFace);
        gl.Disable(EnableCap.Blend);
        gl.FrontFace(FrontFaceDirection.CW);
        // Clear resets the depth only while the depth mask is on.
        gl.DepthMask(true);
        target.Begin();
        gl.ClearColor(0f, 0f, 0f, 0f);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        shader.Program.Use();
        Material? material = null;
        for (int i = 0; i < things.Length; i++)
        {
            // Uniforms keep their values between draws, so a run of things with one material sets
            // them once.
            if (things[i].Material != material)
            {
                material = things[i].Material;
                gl.Uniform4(shader.Color, 1f, 1f, 1f, 1f);
                gl.Uniform4(shader.Surface, 1f, 1f, -1f, 0f);
                gl.Uniform1(shader.Bends, 1f);
                gl.Uniform1(shader.Solid, 1f);
            }
            ref readonly MeshInstance place = ref things[i].Instance;
            gl.BindVertexArray(layouts[i]);
            // No array is enabled for attributes 4 to 7, so all vertices of a draw read these
            // constants. The vertex array doesn't store them, so they are set anew for each thing.
            gl.VertexAttrib4(4, place.X.X, place.X.Y, place.X.Z, place.X.W);
            gl.VertexAttrib4(5, place.Y.X, place.Y.Y, place.Y.Z, place.Y.W);
            gl.VertexAttrib4(6, place.Z.X, place.Z.Y, place.Z.Z, place.Z.W);
            gl.VertexAttrib4(7, place.Tint.X, place.Tint.Y, place.Tint.Z, place.Tint.W);
            // The null is an offset of zero into the index buffer that the vertex array holds.
            gl.DrawElements(PrimitiveType.Triangles, meshes[i].IndexCount, meshes[i].IsShort ? DrawElementsType.UnsignedShort : DrawElementsType.UnsignedInt, null);
        }
        target.Resolve();
    }

    public void Dispose()
    {
        gl.DeleteVertexArrays(layouts);
        target.Dispose();
        shader.Program.Dispose();
    }
}
