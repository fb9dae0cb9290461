using System;
using System.Collections.Generic;
using System.Numerics;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>Draws a whole frame: shadows, every camera, then the UI, into one picture that a window or a file can take.</summary>
internal sealed class Painter : IDisposable
{
    private readonly Graphics graphics;
    private readonly GL gl;
    private readonly MeshPass meshes;
    private readonly ShadowPass shadows;
    private readonly SkyPass sky;
    private readonly SpritePass sprites;
    private readonly uint block;
    private readonly Dictionary<RenderTarget, PictureBuffer> targets = [];
    private readonly List<RenderTarget> dropped = [];
    private readonly Queue<Mesh> prepared = [];
    private PictureBuffer screen;
    private SKSurface canvas;
    private FrameBlock frame;
    private bool isDrawing;
    private bool isCurrent;

    public Painter(Graphics graphics)
    {
        this.graphics = graphics;
        gl = graphics.Gl;
        meshes = new MeshPass(graphics);
        shadows = new ShadowPass(graphics);
        sky = new SkyPass(graphics);
        sprites = new SpritePass(graphics);
        block = gl.GenBuffer();
        screen = new PictureBuffer(gl, Screen.Width, Screen.Height);
        canvas = CanvasOver(screen);
    }

    /// <summary>The finished picture.</summary>
    public PictureBuffer Picture => screen;

    /// <summary>
    /// Leaves out what only eyes need: cameras still choose what they see and particles fly, but no picture comes of it.
    /// A scripted run gets to the moment of its next picture much sooner that way.
    /// </summary>
    public bool IsBlind { get; set; }

    /// <summary>Takes a mesh onto the card soon.</summary>
    public void Prepare(Mesh mesh)
    {
        if (mesh.Indices.Length > 0)
            prepared.Enqueue(mesh);
    }

    public void Draw()
    {
        graphics.FreeDiscarded();
        if (prepared.Count > 0)
            UploadSome();
        DropTargets();
        List<Particles> emitters = DrawList.Particles;
        for (int i = 0; i < emitters.Count; i++)
            emitters[i].Advance();
        isCurrent = !IsBlind;
        if (IsBlind)
            OnlyLook();
        else
            Paint();
        List<MeshRenderer> all = DrawList.Meshes;
        for (int i = all.Count - 1; i >= 0; i--)
        {
            if (i < all.Count)
                all[i].Settle();
        }
    }

    /// <summary>A copy of the latest picture.</summary>
    public SKImage Snapshot()
    {
        if (!isCurrent && !isDrawing)
        {
            Paint();
            isCurrent = true;
        }
        // A surface keeps its last copy until the UI draws, and knows nothing of what the cameras drew since.
        using SKSurface fresh = CanvasOver(screen);
        return fresh.Snapshot();
    }

    /// <summary>The picture of the last frame, a quarter as large and blurred: nobody sees that it is small.</summary>
    public SKImage Blurred(float pixels)
    {
        using SKImage sharp = Snapshot();
        var size = new SKImageInfo(Math.Max(1, sharp.Width / 4), Math.Max(1, sharp.Height / 4));
        using SKSurface small = SKSurface.Create(graphics.Skia, budgeted: false, size);
        using var blur = SKImageFilter.CreateBlur(pixels / 4f, pixels / 4f, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { ImageFilter = blur };
        small.Canvas.DrawImage(sharp, new SKRect(0f, 0f, size.Width, size.Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
        small.Flush();
        return small.Snapshot();
    }

    public void Dispose()
    {
        foreach ((RenderTarget target, PictureBuffer surface) in targets)
        {
            target.Forget();
            surface.Dispose();
        }
        targets.Clear();
        canvas.Dispose();
        screen.Dispose();
        meshes.Dispose();
        shadows.Dispose();
        sky.Dispose();
        sprites.Dispose();
        gl.DeleteBuffer(block);
    }

    private void Paint()
    {
        isDrawing = true;
        if (screen.Width != Screen.Width || screen.Height != Screen.Height)
            Resize();
        DrawCameras();
        DrawUi();
        isDrawing = false;
    }

    private void OnlyLook()
    {
        IReadOnlyList<Camera> cameras = Camera.Active;
        for (int i = 0; i < cameras.Count; i++)
        {
            Camera camera = cameras[i];
            camera.TellBeforeCull();
            MeshPass.Look(camera, camera.ViewProjection());
            camera.TellBeforeDraw();
            camera.TellAfterDraw();
        }
    }

    private void DrawCameras()
    {
        // Skia leaves its own state behind.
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

        IReadOnlyList<Camera> cameras = Camera.Active;
        for (int i = 0; i < cameras.Count; i++)
        {
            if (cameras[i].Target is not { IsDisposed: false } target)
                continue;
            PictureBuffer surface = SurfaceOf(target);
            Draw(cameras[i], surface, first: true);
            surface.Resolve();
        }
        bool first = true;
        for (int i = 0; i < cameras.Count; i++)
        {
            if (cameras[i].Target != null)
                continue;
            Draw(cameras[i], screen, first);
            first = false;
        }
        if (!first)
        {
            screen.Resolve();
            return;
        }
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, screen.Framebuffer);
        gl.ClearColor(0f, 0f, 0f, 1f);
        gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    private void Draw(Camera camera, PictureBuffer surface, bool first)
    {
        camera.TellBeforeCull();
        bool own = camera.Light != null;
        Daylight light = camera.Light ?? Lighting.Now;
        float wetness = Lighting.MirrorOn && !own ? Lighting.Wetness : 0f;
        frame.Look(camera);
        meshes.Cull(camera, frame.ViewProjection, wetness > 0f);
        sprites.Collect(camera);
        camera.TellBeforeDraw();
        // Its listeners may have moved the camera back from where it culled.
        frame.Look(camera);
        frame.Shine(light, own ? 0f : Lighting.Flash);
        frame.HighSky.W = wetness;
        bool shaded = Lighting.ShadowsOn && light.Shadows > 0f && camera.HasShadows;
        if (shaded)
        {
            Vector3 centre = camera.ShadowCentre ?? new Vector3(0f, 0f, Bend.Origin + 26f);
            frame.ShadowMap = shadows.Draw(light.ToLight, centre, camera.ShadowReach, camera.LayerMask);
            frame.Sun.W = ShadowPass.Texel;
        }
        gl.BindBuffer(BufferTargetARB.UniformBuffer, block);
        gl.BufferData<FrameBlock>(BufferTargetARB.UniformBuffer, new ReadOnlySpan<FrameBlock>(in frame), BufferUsageARB.StreamDraw);

        surface.Begin();
        Clear(camera, surface, first);
        shadows.BindTexture();
        if (wetness > 0f)
        {
            meshes.DrawMirror();
            if (camera.Clear == CameraClear.Sky)
                sky.Draw(light);
        }
        meshes.DrawSolid(shaded, wetness);
        if (wetness <= 0f && camera.Clear == CameraClear.Sky)
            sky.Draw(light);
        sprites.DrawShades();
        meshes.DrawThrough();
        sprites.DrawLights();
        meshes.Forget();
        gl.Disable(EnableCap.ScissorTest);
        camera.TellAfterDraw();
    }

    private void Clear(Camera camera, PictureBuffer surface, bool first)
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
        gl.Scissor(x, y, width, height);
        gl.Enable(EnableCap.ScissorTest);
        if (first)
            return;
        gl.ClearColor(camera.Background.R, camera.Background.G, camera.Background.B, 1f);
        gl.Clear(camera.Clear == CameraClear.Color ? ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit : ClearBufferMask.DepthBufferBit);
    }

    private void DrawUi()
    {
        graphics.Skia.ResetContext();
        SKCanvas on = canvas.Canvas;
        int count = on.Save();
        on.Scale(Screen.PixelsPerUnit);
        Renderer.RunUi(on);
        on.RestoreToCount(count);
        graphics.Skia.Flush();
    }

    private void Resize()
    {
        canvas.Dispose();
        screen.Dispose();
        screen = new PictureBuffer(gl, Screen.Width, Screen.Height);
        canvas = CanvasOver(screen);
    }

    private SKSurface CanvasOver(PictureBuffer surface)
    {
        graphics.Skia.ResetContext();
        var place = new GRGlFramebufferInfo(surface.Framebuffer, (uint)GLEnum.Rgba8);
        using var target = new GRBackendRenderTarget(surface.Width, surface.Height, 0, 8, place);
        return SKSurface.Create(graphics.Skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException($"The UI can't draw on a picture of {surface.Width} x {surface.Height}.");
    }

    private PictureBuffer SurfaceOf(RenderTarget target)
    {
        if (targets.TryGetValue(target, out PictureBuffer? known))
        {
            if (known.Width == target.Width && known.Height == target.Height)
                return known;
            target.Forget();
            known.Dispose();
        }
        var made = new PictureBuffer(gl, target.Width, target.Height);
        targets[target] = made;
        var texture = new GRGlTextureInfo((uint)GLEnum.Texture2D, made.Texture, (uint)GLEnum.Rgba8);
        using var back = new GRBackendTexture(target.Width, target.Height, false, texture);
        target.Image = SKImage.FromTexture(graphics.Skia, back, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888, SKAlphaType.Premul);
        return made;
    }

    /// <summary>A few a frame: all at once would be the very hitch that preparing avoids.</summary>
    private void UploadSome()
    {
        int budget = 30000;
        while (budget > 0 && prepared.TryDequeue(out Mesh? mesh))
        {
            GpuMesh.Of(graphics, mesh);
            budget -= mesh.Vertices.Length;
        }
        gl.BindVertexArray(0);
    }

    private void DropTargets()
    {
        foreach ((RenderTarget target, PictureBuffer surface) in targets)
        {
            if (!target.IsDisposed)
                continue;
            surface.Dispose();
            dropped.Add(target);
        }
        for (int i = 0; i < dropped.Count; i++)
            targets.Remove(dropped[i]);
        dropped.Clear();
    }
}
