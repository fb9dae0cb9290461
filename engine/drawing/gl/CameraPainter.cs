using System;
using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Draws what one camera sees: shadows, solid things, the wet road's mirror, sky, then transparent things and lights.</summary>
internal sealed class CameraPainter : IDisposable
{
    private readonly GL gl;
    private readonly MeshPass meshes;
    private readonly ShadowPass shadows;
    private readonly SkyPass sky;
    private readonly SpritePass sprites;
    private readonly uint block;

    private readonly Samples samples;

    /// <summary>Kinds of drawing that the game will need later; see <see cref="Rehearse"/>.</summary>
    private readonly Action[] ways;
    private int rehearsed;
    private bool wereSeveral;
    private FrameBlock frame;

    public CameraPainter(Graphics graphics)
    {
        gl = graphics.Gl;
        meshes = new MeshPass(graphics);
        shadows = new ShadowPass(graphics);
        sky = new SkyPass(graphics);
        sprites = new SpritePass(graphics);
        block = gl.GenBuffer();
        samples = graphics.Samples;
        ways = [.. meshes.Ways(), sky.DrawUnseen, sprites.DrawUnseen];
    }

    /// <summary>Sets the GL state that all passes expect, because drawing the UI has changed it.</summary>
    public void Begin()
    {
        gl.Disable(EnableCap.ScissorTest);
        gl.Disable(EnableCap.StencilTest);
        gl.Disable(EnableCap.Blend);
        gl.Enable(EnableCap.DepthTest);
        gl.Enable(EnableCap.CullFace);
        gl.Enable(EnableCap.Multisample);
        gl.DepthFunc(DepthFunction.Lequal);
        gl.DepthMask(true);
        gl.ColorMask(true, true, true, true);
        gl.FrontFace(FrontFaceDirection.CW);
        gl.CullFace(TriangleFace.Back);
        gl.BindBufferBase(BufferTargetARB.UniformBuffer, ShaderProgram.FrameBinding, block);
    }

    /// <summary>Draws one camera's view, only in <paramref name="rows"/>: the UI covers the other rows. Row 0 is the lowest.</summary>
    public void Draw(Camera camera, PictureBuffer surface, (int From, int To) rows, bool first)
    {
        camera.TellBeforeCull();
        bool own = camera.Light != null;
        Daylight light = camera.Light ?? Lighting.Now;
        float wetness = Lighting.MirrorOn && !own ? Lighting.Wetness : 0f;
        bool shaded = Lighting.ShadowsOn && light.Shadows > 0f && camera.HasShadows;
        ViewBox? shade = shaded ? shadows.Aim(light.ToLight, camera.ShadowCentre ?? new Vector3(0f, 0f, camera.BendNow.Origin + 26f), camera.ShadowReach) : null;
        frame.Look(camera);
        meshes.Cull(camera, frame.ViewProjection, wetness > 0f, shade);
        sprites.Collect(camera);
        camera.TellBeforeDraw();
        // Look again, because a listener of BeforeDraw may have moved the camera.
        frame.Look(camera);
        frame.Shine(light, own ? 0f : Lighting.Flash);
        frame.HighSky.W = wetness;
        if (shaded)
        {
            frame.ShadowMap = shadows.Draw(camera);
            frame.Sun.W = shadows.Texel;
        }
        gl.BindBuffer(BufferTargetARB.UniformBuffer, block);
        gl.BufferData<FrameBlock>(BufferTargetARB.UniformBuffer, new ReadOnlySpan<FrameBlock>(in frame), BufferUsageARB.StreamDraw);

        surface.Begin();
        Clear(camera, surface, rows, first);
        shadows.BindTexture();
        meshes.DrawSolid(shaded);
        if (wetness > 0f)
            meshes.DrawMirror();
        if (camera.Clear == CameraClear.Sky)
            sky.Draw(light, frame);
        if (wetness > 0f)
            meshes.DrawWetRoad(shaded, wetness);
        sprites.DrawShades();
        meshes.DrawThrough();
        sprites.DrawLights();
        Rehearse();
        meshes.Forget();
        gl.Disable(EnableCap.ScissorTest);
        camera.TellAfterDraw();
    }

    public void Dispose()
    {
        meshes.Dispose();
        shadows.Dispose();
        sky.Dispose();
        sprites.Dispose();
        gl.DeleteBuffer(block);
    }

    /// <summary>
    /// Draws something invisible, so that the driver compiles one more shader before the game needs it. When the number of samples changes,
    /// the driver must compile all shaders again.
    /// </summary>
    private void Rehearse()
    {
        if (wereSeveral != samples.AreSeveral)
        {
            wereSeveral = samples.AreSeveral;
            rehearsed = 0;
        }
        if (rehearsed < ways.Length)
            ways[rehearsed++]();
    }

    private void Clear(Camera camera, PictureBuffer surface, (int From, int To) rows, bool first)
    {
        Vector4 part = camera.Viewport;
        int x = (int)MathF.Round(part.X * surface.Width);
        int y = (int)MathF.Round(part.Y * surface.Height);
        uint width = (uint)MathF.Max(MathF.Round(part.Z * surface.Width), 1f);
        uint height = (uint)MathF.Max(MathF.Round(part.W * surface.Height), 1f);
        if (first)
        {
            Color color = camera.Clear == CameraClear.Color ? camera.Background : Color.Clear;
            gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
            gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        }
        gl.Viewport(x, y, width, height);
        int low = Math.Max(y, rows.From);
        gl.Scissor(x, low, width, (uint)Math.Max(Math.Min(y + (int)height, rows.To) - low, 0));
        gl.Enable(EnableCap.ScissorTest);
        if (first)
            return;
        gl.ClearColor(camera.Background.R, camera.Background.G, camera.Background.B, 1f);
        gl.Clear(camera.Clear == CameraClear.Color ? ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit : ClearBufferMask.DepthBufferBit);
    }
}
