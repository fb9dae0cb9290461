using System;
using System.Numerics;

namespace Engine;

/// <summary>The part of a window that shows the game: the middle part, if the window is too wide or too high.</summary>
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

    /// <summary>Converts a position in the window, y down, to one in the game, y up. Both are in pixels.</summary>
    public Vector2 FromWindow(Vector2 pixel, int windowHeight) => new(pixel.X - X, windowHeight - pixel.Y - Y);

    /// <summary>Converts a position in the game, y up, to one in the window, y down. Both are in pixels.</summary>
    public Vector2 ToWindow(Vector2 pixel, int windowHeight) => new(pixel.X + X, windowHeight - pixel.Y - Y);
}
