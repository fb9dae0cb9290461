using System;
using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>The game can't draw on this computer; the message tells the player why.</summary>
public sealed class NoGraphicsException(string reason) : Exception(
    $"The game can't draw on this computer: it needs a display and a graphics driver with OpenGL 3.3 ({reason}).");

/// <summary>The game's window and the GL context that draws into it. Offscreen the window is never shown.</summary>
internal sealed unsafe class Display : IDisposable
{
    private const int FramesBetweenChecks = 30;

    private readonly SDL_Window* window;
    private readonly WaylandWatch? watch;
    private SDL_GLContextState* context;
    private GL gl = null!;
    private delegate* unmanaged<uint> resetStatus;
    private Surround? surround;
    private int shown;
    private int interval;

    private readonly bool isPlayed;

    private Display(SDL_Window* window, WaylandWatch? watch, bool isPlayed)
    {
        this.window = window;
        this.watch = watch;
        this.isPlayed = isPlayed;
    }

    public SDL_Window* Window => window;

    public Graphics Graphics { get; private set; } = null!;

    /// <summary>The size of the window without its frame, in pixels.</summary>
    public (int Width, int Height) PixelSize
    {
        get
        {
            int width;
            int height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return (width, height);
        }
    }

    /// <summary>Pictures a second that the screen shows; 60 if the system doesn't know.</summary>
    public double RefreshRate
    {
        get
        {
            SDL_DisplayMode* mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
            return mode != null && mode->refresh_rate > 0f ? mode->refresh_rate : 60.0;
        }
    }

    /// <summary>Whether the driver was reset, so that everything on the graphics card is lost.</summary>
    public bool IsLost { get; private set; }

    /// <summary>Whether the processor draws, because there is no usable graphics card.</summary>
    public bool IsSoftware { get; private set; }

    public static Display Open(string title, int width, int height, bool offscreen)
    {
        // On Linux, SDL can draw without a display; on other systems the window stays hidden.
        if (offscreen && OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        // A pen already counts as a mouse. It must not count as a finger, too.
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
        // A click that brings the window to the front also counts in the game.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        // Otherwise SDL would keep the screen on from the start, also behind other windows.
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new NoGraphicsException(SDL_GetError() ?? "no display");
        WaylandWatch? watch = WaylandWatch.Begin();
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        // The window stays hidden until its first picture is ready, so that the player never sees an empty one.
        SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        if (!offscreen)
            flags |= SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        SDL_Window* window = SDL_CreateWindow(title, width, height, flags);
        if (window == null)
            throw new NoGraphicsException(SDL_GetError() ?? "no window");
        var display = new Display(window, watch, isPlayed: !offscreen);
        if (offscreen)
            display.Begin();
        return display;
    }

    /// <summary>Makes the GL context. Set the window's size first: some drivers notice a later change too late.</summary>
    public void Begin()
    {
        try
        {
            MakeContext();
        }
        catch
        {
            watch?.Dispose();
            SDL_DestroyWindow(window);
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
            throw;
        }
    }

    /// <summary>Lets the calling thread draw. Only one thread can draw at a time.</summary>
    public void Claim() => SDL_GL_MakeCurrent(window, context);

    /// <summary>Lets another thread draw.</summary>
    public void Release() => SDL_GL_MakeCurrent(window, null);

    /// <summary>Has the driver show each picture for this many refreshes of the screen. Returns false if the driver has just refused.</summary>
    public bool SetInterval(int refreshes)
    {
        if (refreshes == interval)
            return true;
        interval = refreshes;
        // Under Wayland, SDL takes any number, but leaves it at 1.
        int taken;
        return SDL_GL_SetSwapInterval(refreshes) && SDL_GL_GetSwapInterval(&taken) && taken == refreshes;
    }

    /// <summary>Shows a picture in the middle of the window. The first picture also makes the window visible.</summary>
    public void Show(PictureBuffer picture)
    {
        Copy(picture);
        if (shown == 0)
        {
            (int, int) planned = PixelSize;
            SDL_ShowWindow(window);
            SDL_SyncWindow(window);
            if (PixelSize != planned)
            {
                // The desktop has resized the window. Copy the picture to the new middle now, because the next frame takes long.
                SDL_GL_SwapWindow(window);
                Copy(picture);
            }
        }
        if (!SDL_GL_SwapWindow(window) || (++shown % FramesBetweenChecks == 0 && WasReset()))
            IsLost = true;
    }

    /// <summary>Makes a new GL context after the driver was reset.</summary>
    public void Renew()
    {
        Graphics.Skia.AbandonContext(false);
        SDL_GL_DestroyContext(context);
        surround = null;
        MakeContext();
        IsLost = false;
    }

    public void Dispose()
    {
        watch?.Dispose();
        surround?.Dispose();
        Graphics.Dispose();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    private void Copy(PictureBuffer picture)
    {
        (int width, int height) = PixelSize;
        gl.Disable(EnableCap.ScissorTest);
        if (picture.Width != width || picture.Height != height)
            (surround ??= new Surround(gl)).Fill(picture, width, height);
        int x = (width - picture.Width) / 2;
        int y = (height - picture.Height) / 2;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, picture.Framebuffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.BlitFramebuffer(
            0, 0, picture.Width, picture.Height, x, y, x + picture.Width, y + picture.Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    private bool WasReset() => resetStatus != null && resetStatus() != 0;

    private SDL_GLContextState* CreateContext(bool tellsResets)
    {
        SDL_GLContextFlag flags = SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG;
        if (tellsResets)
            flags |= SDL_GLContextFlag.SDL_GL_CONTEXT_ROBUST_ACCESS_FLAG;
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)flags);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, tellsResets ? SDL_GL_CONTEXT_RESET_LOSE_CONTEXT : SDL_GL_CONTEXT_RESET_NO_NOTIFICATION);
        return SDL_GL_CreateContext(window);
    }

    private void MakeContext()
    {
        // A driver reports its resets only if the context asks for that. Drivers that can't do it get a plain context.
        context = CreateContext(tellsResets: true);
        if (context == null)
            context = CreateContext(tellsResets: false);
        if (context == null)
            throw new NoGraphicsException(SDL_GetError() ?? "no context");
        interval = 0;
        resetStatus = SDL_GL_ExtensionSupported("GL_ARB_robustness"u8)
            ? (delegate* unmanaged<uint>)SDL_GL_GetProcAddress("glGetGraphicsResetStatusARB"u8)
            : null;
        gl = GL.GetApi(static name => SDL_GL_GetProcAddress(name));
        IsSoftware = gl.GetStringS(StringName.Renderer).Contains("llvmpipe", StringComparison.Ordinal);
        if (IsSoftware)
            DriverMemory.Keep();
        // Skia also looks for EGL's own calls. Hide them: under X11 it crashes if it finds them.
        using GRGlInterface? calls = GRGlInterface.CreateOpenGl(static name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        // When the processor draws, new paths in a large picture take 80 ms without AvoidStencilBuffers.
        GRContext? skia = calls == null ? null : GRContext.CreateGl(calls, new GRContextOptions { AvoidStencilBuffers = IsSoftware });
        if (skia == null)
            throw new NoGraphicsException("the UI can't draw on " + gl.GetStringS(StringName.Renderer));
        Graphics = new Graphics(gl, skia) { SparesShadows = IsSoftware && isPlayed };
    }
}
