using System;
using System.Numerics;

namespace Engine;

/// <summary>The part of a window in which the game is: all of it between 9:21 and 3:4, else the middle. In one that lies on its side it is as on a phone.</summary>
internal readonly record struct GameRectangle(int X, int Y, int Width, int Height)
{
    private const float Narrowest = 9f / 21f;
    private const float Widest = 3f / 4f;
    private const float Phone = 9f / 16f;

    public static GameRectangle Within(int width, int height)
    {
        float aspect = (float)width / Math.Max(height, 1);
        int w = aspect > Widest ? (int)MathF.Round(height * (aspect > 1f ? Phone : Widest)) : width;
        int h = aspect < Narrowest ? (int)MathF.Round(width / Narrowest) : height;
        w = Math.Max(w, 1);
        h = Math.Max(h, 1);
        return new GameRectangle((width - w) / 2, (height - h) / 2, w, h);
    }

    /// <summary>From a pixel of the window, y down, to one of the game, y up.</summary>
    public Vector2 FromWindow(Vector2 pixel, int windowHeight) => new(pixel.X - X, windowHeight - pixel.Y - Y);

    /// <summary>The way back.</summary>
    public Vector2 ToWindow(Vector2 pixel, int windowHeight) => new(pixel.X + X, windowHeight - pixel.Y - Y);
}
