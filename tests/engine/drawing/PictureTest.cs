using System;
using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

/// <summary>The base of tests that really draw pictures. They all share one GL context.</summary>
public abstract class PictureTest : EngineTest, IDisposable
{
    private static Offscreen? shared;

    protected PictureTest()
    {
        // A machine without any GL driver fails here, with the sentence that a player would read.
        shared ??= new Offscreen();
        shared.Attach();
        Screen.Resize(270, 480);
    }

    private protected static Offscreen Offscreen => shared!;

    /// <summary>Releases the context, because it can only belong to one thread, and the next test may run on another one.</summary>
    public void Dispose()
    {
        shared!.Release();
        GC.SuppressFinalize(this);
    }

    protected static SKBitmap Picture(int frames = 1)
    {
        Headless.Frames(frames);
        return shared!.Read();
    }

    /// <summary>The colour at a place counted from the lower left.</summary>
    protected static SKColor At(SKBitmap picture, Vector2 place) =>
        picture.GetPixel((int)place.X, picture.Height - 1 - (int)place.Y);

    protected static Camera MakeCamera(Vector3 position, Vector3 target)
    {
        Camera camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = position;
        camera.Transform.LookAt(target);
        return camera;
    }

    protected static MeshRenderer MakeBox(Vector3 position, Vector3 size, Color color)
    {
        var builder = new MeshBuilder { Paint = color };
        builder.Box(Vector3.Zero, size);
        MeshRenderer box = new SceneObject("Box").Add<MeshRenderer>();
        box.Mesh = builder.Build("box");
        box.Transform.Position = position;
        return box;
    }
}
