using System;
using System.IO;
using System.Text;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Opens the window where the player left it, but always fully visible on a connected screen.</summary>
internal sealed unsafe class WindowMemory(SDL_Window* window, string folder)
{
    private const double SettledSeconds = 0.5;

    private const SDL_WindowFlags Elsewhere =
        SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN;

    private readonly string path = Path.Combine(folder, "window");
    private WindowPlace seen;
    private double seenSince;
    private KeptWindow kept;

    /// <summary>The factor by which the system enlarges everything on a screen with small pixels.</summary>
    private float Scale => MathF.Max(SDL_GetDisplayContentScale(SDL_GetDisplayForWindow(window)), 1f);

    /// <summary>A guess, larger than most frames. The system tells the real frame only once the window is visible.</summary>
    private WindowFrame UsualFrame => new(Top: (int)(40 * Scale), Left: 8, Bottom: 8, Right: 8);

    private bool IsMaximised => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0;

    private WindowPlace Place
    {
        get
        {
            int x;
            int y;
            int width;
            int height;
            SDL_GetWindowPosition(window, &x, &y);
            SDL_GetWindowSize(window, &width, &height);
            return new WindowPlace(x, y, width, height);
        }
    }

    private WindowFrame Frame
    {
        get
        {
            int top;
            int left;
            int bottom;
            int right;
            // If the upper border is 0, the frame isn't known yet, or this desktop adds none.
            return SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right) && top > 0 ? new WindowFrame(top, left, bottom, right) : UsualFrame;
        }
    }

    /// <summary>Gives the window its place before it shows.</summary>
    /// <param name="size">The size from the command line. Null restores the last size.</param>
    public void Restore((int Width, int Height)? size)
    {
        KeptWindow? last = size == null ? Read() : null;
        SDL_DisplayID display = SDL_GetDisplayForWindow(window);
        if (last is { Place: var there })
        {
            var rectangle = new SDL_Rect { x = there.X, y = there.Y, w = there.Width, h = there.Height };
            display = SDL_GetDisplayForRect(&rectangle);
        }
        SDL_Rect free;
        if (!SDL_GetDisplayUsableBounds(display, &free))
            return;
        kept = last ?? new KeptWindow(InMiddle(free, size ?? ((int)(LaunchOptions.UsualWidth * Scale), (int)(LaunchOptions.UsualHeight * Scale))), UsualFrame, IsMaximised: false);
        kept = kept with { Place = kept.Place.Within(new WindowPlace(free.x, free.y, free.w, free.h), kept.Frame) };
        SDL_SetWindowSize(window, kept.Place.Width, kept.Place.Height);
        SDL_SetWindowPosition(window, kept.Place.X, kept.Place.Y);
        if (kept.IsMaximised)
            SDL_MaximizeWindow(window);
    }

    /// <summary>Notes where the player has moved the window. Called in every frame.</summary>
    public void Follow()
    {
        WindowPlace place = Place;
        double now = Clock.RealtimeSinceStartup;
        if (place != seen)
        {
            seen = place;
            seenSince = now;
        }
        else if (now - seenSince > SettledSeconds)
        {
            // A maximised window gets its new size before its flag. Without this wait, Take would keep the maximised size.
            Take();
        }
    }

    /// <summary>Saves the window's place for the next start.</summary>
    public void Keep()
    {
        Take();
        try
        {
            DataFolder.Replace(path, Encoding.UTF8.GetBytes((kept with { IsMaximised = IsMaximised }).Write()));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn("The window's place can't be kept: " + e.Message);
        }
    }

    private static WindowPlace InMiddle(in SDL_Rect free, (int Width, int Height) size) =>
        new(free.x + ((free.w - size.Width) / 2), free.y + ((free.h - size.Height) / 2), size.Width, size.Height);

    private void Take()
    {
        if ((SDL_GetWindowFlags(window) & Elsewhere) == 0)
            kept = new KeptWindow(Place, Frame, IsMaximised: false);
    }

    private KeptWindow? Read()
    {
        try
        {
            return File.Exists(path) ? KeptWindow.Read(File.ReadAllText(path)) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn("The window's last place can't be read: " + e.Message);
            return null;
        }
    }
}
