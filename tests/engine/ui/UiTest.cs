using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

/// <summary>The base of UI tests. The window is 768 pixels wide, so that a pixel is a UI unit.</summary>
public abstract class UiTest : EngineTest
{
    protected UiTest()
    {
        Screen.Resize(768, 1366);
        Root = SceneObject.Ui("root");
        Root.Rect.Fill();
        Root.Add<UiRoot>();
    }

    protected SceneObject Root { get; }

    /// <summary>Adds an element to a parent. Its lower left corner is at (x, y), counted from the parent's lower left corner.</summary>
    protected static T Box<T>(Transform parent, float x, float y, float width, float height, string name = "box")
        where T : Component, new()
    {
        SceneObject o = SceneObject.Ui(name, parent);
        o.Rect.Place(Vector2.Zero, Vector2.Zero, new Vector2(x, y), new Vector2(width, height));
        return o.Add<T>();
    }

    protected static void Press(float x, float y)
    {
        InputFeed.Touch(0, TouchPhase.Began, new Vector2(x, y));
        Headless.Frames(1);
    }

    protected static void MoveTo(float x, float y)
    {
        InputFeed.Touch(0, TouchPhase.Moved, new Vector2(x, y));
        Headless.Frames(1);
    }

    protected static void Release(float x, float y)
    {
        InputFeed.Touch(0, TouchPhase.Ended, new Vector2(x, y));
        Headless.Frames(1);
    }

    protected static void Tap(float x, float y)
    {
        Press(x, y);
        Release(x, y);
    }

    /// <summary>The UI as it would be drawn now.</summary>
    protected static SKBitmap Draw()
    {
        var bitmap = new SKBitmap(Screen.Width, Screen.Height);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Black);
        canvas.Scale(Screen.PixelsPerUnit);
        UiRoot.DrawAll(canvas);
        return bitmap;
    }

    /// <summary>The colour at a place counted from the lower left.</summary>
    protected static SKColor At(SKBitmap picture, float x, float y) => picture.GetPixel((int)x, picture.Height - 1 - (int)y);
}
