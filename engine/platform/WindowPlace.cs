using System;

namespace Engine;

/// <summary>A rectangle on the desktop. A window's rectangle doesn't include its frame.</summary>
internal readonly record struct WindowPlace(int X, int Y, int Width, int Height)
{
    /// <summary>The nearest place at which the whole window and its frame are visible. A window that is too big shrinks.</summary>
    public WindowPlace Within(in WindowPlace area, in WindowFrame frame)
    {
        int left = area.X + frame.Left;
        int top = area.Y + frame.Top;
        int roomWidth = Math.Max(area.Width - frame.Left - frame.Right, 1);
        int roomHeight = Math.Max(area.Height - frame.Top - frame.Bottom, 1);
        double scale = Math.Min(1.0, Math.Min((double)roomWidth / Width, (double)roomHeight / Height));
        int width = (int)Math.Round(Width * scale);
        int height = (int)Math.Round(Height * scale);
        int x = X + ((Width - width) / 2);
        int y = Y + ((Height - height) / 2);
        return new WindowPlace(Math.Clamp(x, left, left + roomWidth - width), Math.Clamp(y, top, top + roomHeight - height), width, height);
    }
}

/// <summary>The width of the frame that the system draws around a window, for each side.</summary>
internal readonly record struct WindowFrame(int Top, int Left, int Bottom, int Right);
