using System;
using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>There is no way to draw on this machine; the message tells the player why.</summary>
public sealed class NoGraphicsException(string reason) : Exception(
    $"The game can't draw on this computer: it needs a display and a graphics driver with OpenGL 3.3 ({reason}).");

/// <summary>A window, or none at all when offscreen, with the GL context that draws into it.</summary>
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

    private readonly bool isPlayed;

    private Display(SDL_Window* window, WaylandWatch? watch, bool isPlayed)
    {
        this.window = window;
        this.watch = watch;
        this.isPlayed = isPlayed;
    }

    public SDL_Window* Window => window;

    public Graphics Graphics { get; private set; } = null!;

    /// <summary>The size of what the window shows, in pixels.</summary>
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

    /// <summary>Pictures a second that the screen shows; 60 if it doesn't tell.</summary>
    public double RefreshRate
    {
        get
        {
            SDL_DisplayMode* mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
            return mode != null && mode->refresh_rate > 0f ? mode->refresh_rate : 60.0;
        }
    }

    /// <summary>Whether the driver dropped everything that was on the card.</summary>
    public bool IsLost { get; private set; }

    /// <summary>Whether the processor draws, for want of a graphics card.</summary>
    public bool IsSoftware { get; private set; }

    public static Display Open(string title, int width, int height, bool offscreen)
    {
        // An environment variable set from here would not be seen by SDL; its hints are.
        // Linux can do without a display; elsewhere the window stays hidden.
        if (offscreen && OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        // A pen moves the mouse. Told as a finger, too, its first tap would never end.
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
        // Whoever works beside the game clicks on what he wants, not first on the window.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new NoGraphicsException(SDL_GetError() ?? "no display");
        WaylandWatch? watch = WaylandWatch.Begin();
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        // It appears with its first picture, not as an empty frame before it.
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

    /// <summary>Makes a window ready to draw once it has its size: some drivers hold on to the one that it has now until a picture was shown.</summary>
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

    /// <summary>Makes this thread the one that draws; only one can at a time.</summary>
    public void Claim() => SDL_GL_MakeCurrent(window, context);

    /// <summary>Lets another thread draw.</summary>
    public void Release() => SDL_GL_MakeCurrent(window, null);

    /// <summary>Shows a picture in the middle of the window; the first one opens it.</summary>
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
                // The desktop wants it larger, say. In a corner of it the picture would stand until the next one, which takes long.
                SDL_GL_SwapWindow(window);
                Copy(picture);
            }
        }
        if (!SDL_GL_SwapWindow(window) || (++shown % FramesBetweenChecks == 0 && WasReset()))
            IsLost = true;
    }

    /// <summary>Starts anew after the driver lost everything.</summary>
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
        // Drivers that can tell of a reset do so only if asked at the start; the others get a plain context.
        context = CreateContext(tellsResets: true);
        if (context == null)
            context = CreateContext(tellsResets: false);
        if (context == null)
            throw new NoGraphicsException(SDL_GetError() ?? "no context");
        resetStatus = SDL_GL_ExtensionSupported("GL_ARB_robustness"u8)
            ? (delegate* unmanaged<uint>)SDL_GL_GetProcAddress("glGetGraphicsResetStatusARB"u8)
            : null;
        gl = GL.GetApi(static name => SDL_GL_GetProcAddress(name));
        IsSoftware = gl.GetStringS(StringName.Renderer).Contains("llvmpipe", StringComparison.Ordinal);
        if (IsSoftware)
            DriverMemory.Keep();
        // Skia asks for EGL's own calls, too, and crashes under X11 if it gets them.
        using GRGlInterface? calls = GRGlInterface.CreateOpenGl(static name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        // New paths are filled in a large picture of four samples each, which a card does in no time and a processor in 80 ms.
        GRContext? skia = calls == null ? null : GRContext.CreateGl(calls, new GRContextOptions { AvoidStencilBuffers = IsSoftware });
        if (skia == null)
            throw new NoGraphicsException("the UI can't draw on " + gl.GetStringS(StringName.Renderer));
        Graphics = new Graphics(gl, skia) { SparesShadows = IsSoftware && isPlayed };
    }
}
