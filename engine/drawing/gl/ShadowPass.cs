using System;
using System.Collections.Generic;
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Draws what the sun sees around a place into a map of distances, for the shadows of the other passes.</summary>
internal sealed class ShadowPass : IDisposable
{
    public const uint TextureSlot = 1;

    /// <summary>If <see cref="Graphics.SparesShadows"/> is true, the area with shadows has this share of its usual length.</summary>
    private const float SparedReach = 0.7f;

    private readonly int size;
    private readonly float reachShare;

    /// <summary>The width of the map's area, as a share of its length along the road.</summary>
    private const float Across = 0.6f;

    /// <summary>Only things within this many metres of the map's centre, measured along the sunlight, throw shadows.</summary>
    private const float Depth = 120f;

    private readonly GL gl;
    private readonly MeshBatches batches;
    private readonly ShaderProgram program;
    private readonly int light;
    private readonly uint framebuffer;
    private readonly uint texture;
    private Matrix4x4 toMap;

    public unsafe ShadowPass(Graphics graphics)
    {
        gl = graphics.Gl;
        size = graphics.SparesShadows ? 1024 : 2048;
        reachShare = graphics.SparesShadows ? SparedReach : 1f;
        batches = new MeshBatches(graphics);
        program = new ShaderProgram(gl, "shadow");
        light = program.Uniform("uLight");
        texture = gl.GenTexture();
        // With reduced shadows the shader reads one point of the map only, so the texture itself must smooth the edges.
        GLEnum edge = graphics.SparesShadows ? GLEnum.Linear : GLEnum.Nearest;
        gl.ActiveTexture(TextureUnit.Texture0 + (int)TextureSlot);
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.DepthComponent24, (uint)size, (uint)size, 0, PixelFormat.DepthComponent, PixelType.UnsignedInt, null);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)edge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)edge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)GLEnum.CompareRefToTexture);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareFunc, (int)GLEnum.Lequal);
        framebuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, texture, 0);
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
    }

    /// <summary>The size of one point of the map, as a share of the map's width.</summary>
    public float Texel => 1f / size;

    /// <summary>Chooses the part of the world that has shadows, and returns it.</summary>
    public ViewBox Aim(Vector3 toLight, Vector3 centre, float reach)
    {
        // A shorter reach leaves out the far end; the near edge stays where it is.
        centre.Z -= reach * (1f - reachShare);
        toMap = ToMap(Vector3.Normalize(toLight), centre, reach * reachShare);
        return new ViewBox(toMap);
    }

    /// <summary>Draws the map, and returns the matrix that leads from the world into it.</summary>
    public Matrix4x4 Draw(Camera camera)
    {
        batches.Clear();
        var view = new ViewBox(toMap);
        List<MeshRenderer> all = DrawList.Meshes;
        for (int i = 0; i < all.Count; i++)
        {
            MeshRenderer one = all[i];
            if (!one.CastsShadow || one.Mesh is not { IndexCount: > 0 } mesh || one.Material.Blending != Blending.Opaque || (camera.LayerMask & (1 << one.Object.Layer)) == 0)
                continue;
            one.Place(mesh);
            if (view.Holds(one.Min, one.Max))
                batches.Add(one, one.FarMesh ?? mesh, Material.World, MeshPhase.Near, 0f, farFirst: false);
        }
        batches.Finish();

        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.Viewport(0, 0, (uint)size, (uint)size);
        gl.Clear(ClearBufferMask.DepthBufferBit);
        program.Use();
        SetMatrix(light, toMap);
        gl.Disable(EnableCap.CullFace);
        gl.Enable(EnableCap.PolygonOffsetFill);
        gl.PolygonOffset(2.2f, 4f);
        batches.Bind();
        foreach (ref readonly MeshBatch batch in batches.Batches)
            batches.Draw(batch);
        gl.Disable(EnableCap.PolygonOffsetFill);
        gl.Enable(EnableCap.CullFace);
        batches.Forget();

        // Positions on the map run from 0 to 1, not from -1 to 1.
        return toMap * Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f);
    }

    public void BindTexture()
    {
        gl.ActiveTexture(TextureUnit.Texture0 + (int)TextureSlot);
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.BindSampler(TextureSlot, 0);
    }

    public void Dispose()
    {
        program.Dispose();
        gl.DeleteFramebuffer(framebuffer);
        gl.DeleteTexture(texture);
    }

    private Matrix4x4 ToMap(Vector3 toLight, Vector3 centre, float reach)
    {
        Quaternion turn = Angles.Looking(-toLight, Vector3.UnitZ);
        var inverse = Quaternion.Conjugate(turn);
        // Move the map by whole points only, or the edges of shadows would flicker while the car drives.
        Vector3 at = Vector3.Transform(centre, inverse);
        float across = 2f * reach * Across / size;
        float along = 2f * reach / size;
        at = new Vector3(MathF.Floor(at.X / across) * across, MathF.Floor(at.Y / along) * along, at.Z);
        return Matrix4x4.CreateFromQuaternion(inverse) * Matrix4x4.CreateTranslation(-at)
            * Matrix4x4.CreateScale(1f / (reach * Across), 1f / reach, 1f / Depth);
    }

    private unsafe void SetMatrix(int place, Matrix4x4 matrix) => gl.UniformMatrix4(place, 1, false, (float*)&matrix);
}
