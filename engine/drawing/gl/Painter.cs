using System;
using System.Collections.Generic;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>Draws a whole frame into one picture, for a window or a file: first what the cameras see, then the UI.</summary>
internal sealed class Painter : IDisposable
{
    private readonly Graphics graphics;
    private readonly GL gl;
    private readonly CameraPainter cameras;
    private readonly TargetPictures targets;
    private readonly Queue<Mesh> prepared = [];
    private PictureBuffer screen;
    private SKSurface canvas;
    private bool isDrawing;

    public Painter(Graphics graphics)
    {
        this.graphics = graphics;
        gl = graphics.Gl;
        cameras = new CameraPainter(graphics);
        targets = new TargetPictures(graphics);
        screen = new PictureBuffer(graphics, Screen.Width, Screen.Height, forUi: true);
        canvas = CanvasOver(screen);
    }

    /// <summary>The finished picture.</summary>
    public PictureBuffer Picture => screen;

    /// <summary>Whether <see cref="Picture"/> shows the latest frame.</summary>
    public bool IsCurrent { get; private set; }

    public (int Calls, int Triangles) Cost => graphics.Cost;

    /// <summary>Draws no picture, to save time while none is needed. Cameras still choose what they see, and particles fly.</summary>
    public bool IsBlind { get; set; }

    /// <summary>Sends a mesh to the graphics card in one of the next frames.</summary>
    public void Prepare(Mesh mesh)
    {
        if (mesh.IndexCount > 0)
            prepared.Enqueue(mesh);
    }

    public void Draw()
    {
        graphics.FreeDiscarded();
        graphics.Housekeeping.Frame();
        graphics.Cost = default;
        if (prepared.Count > 0)
            UploadSome();
        targets.FreeDropped();
        List<Particles> emitters = DrawList.Particles;
        for (int i = 0; i < emitters.Count; i++)
            emitters[i].Advance();
        IsCurrent = !IsBlind;
        if (IsCurrent)
            Paint();
        else
            OnlyLook();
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
        if (!IsCurrent && !isDrawing)
        {
            Paint();
            IsCurrent = true;
        }
        // Use a new surface: the old one may return an old snapshot, because Skia doesn't notice what the cameras draw.
        using SKSurface fresh = CanvasOver(screen);
        return fresh.Snapshot();
    }

    /// <summary>A blurred copy of the latest picture, with a quarter of its width and height.</summary>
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
        targets.Dispose();
        cameras.Dispose();
        canvas.Dispose();
        screen.Dispose();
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
        IReadOnlyList<Camera> all = Camera.Active;
        for (int i = 0; i < all.Count; i++)
            OnlyLook(all[i]);
    }

    private static void OnlyLook(Camera camera)
    {
        camera.TellBeforeCull();
        MeshPass.Look(camera, camera.ViewProjection());
        camera.TellBeforeDraw();
        camera.TellAfterDraw();
    }

    private void DrawCameras()
    {
        cameras.Begin();
        IReadOnlyList<Camera> all = Camera.Active;
        (float from, float to) = Cover.Gap();
        (int From, int To) rows = ((int)(from * Screen.PixelsPerUnit), (int)MathF.Ceiling(to * Screen.PixelsPerUnit));
        bool first = true;
        RenderTarget? last = null;
        for (int pass = 0; pass < 2; pass++)
        {
            // Draw render targets first: all cameras share one sample buffer, and the screen's picture stays in it until the end.
            for (int i = 0; i < all.Count; i++)
            {
                Camera camera = all[i];
                if ((camera.Target != null) != (pass == 0))
                    continue;
                if (camera.Target is { } target)
                {
                    if (target.IsDisposed)
                        continue;
                    DrawInto(target, camera, first: target != last);
                    last = target;
                }
                else if (from >= to)
                {
                    OnlyLook(camera);
                }
                else
                {
                    cameras.Draw(camera, screen, rows, first);
                    first = false;
                }
                // A camera may switch itself off once it has drawn.
                if (i < all.Count && all[i] != camera)
                    i--;
            }
        }
        if (!first)
        {
            screen.Resolve(rows);
            return;
        }
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, screen.Framebuffer);
        gl.ClearColor(0f, 0f, 0f, 1f);
        gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    private void DrawInto(RenderTarget target, Camera camera, bool first)
    {
        PictureBuffer picture = targets.Of(target);
        cameras.Draw(camera, picture, (0, picture.Height), first);
        picture.Resolve();
    }

    private void DrawUi()
    {
        graphics.Skia.ResetContext();
        SKCanvas on = canvas.Canvas;
        int count = on.Save();
        on.Scale(Screen.PixelsPerUnit);
        try
        {
            Renderer.RunUi(on);
        }
        catch (Exception e)
        {
            Renderer.Fault("Drawing the UI", e);
        }
        on.RestoreToCount(count);
        graphics.Skia.Flush();
    }

    private void Resize()
    {
        canvas.Dispose();
        screen.Dispose();
        screen = new PictureBuffer(graphics, Screen.Width, Screen.Height, forUi: true);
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

    /// <summary>Uploads a few of the prepared meshes. All of them in one frame would make it too long.</summary>
    private void UploadSome()
    {
        int budget = 12000;
        while (budget > 0 && prepared.TryDequeue(out Mesh? mesh))
        {
            GpuMesh.Of(graphics, mesh);
            budget -= mesh.VertexCount;
        }
    }
}
