using System;
using System.Threading;
using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>A connection to the graphics driver. It belongs to one thread and one window at a time, and each of them to one context.</summary>
internal sealed unsafe class GlContext : ISideContext, IDisposable
{
    private const int FramesBetweenChecks = 30;

    /// <summary>While SDL changes contexts it also changes settings of the whole process.</summary>
    private static readonly Lock changing = new();

    private readonly SDL_GLContextState* context;
    private readonly GL gl;
    private readonly delegate* unmanaged<uint> resetStatus;
    private SDL_Window* window;
    private Surround? surround;
    private int shown;

    /// <summary>The calling thread has it at first, in place of the one it had.</summary>
    public GlContext(SDL_Window* window)
    {
        this.window = window;
        // Drivers that can tell of a reset do so only if asked at the start; the others get a plain context.
        context = Create(tellsResets: true);
        if (context == null)
            context = Create(tellsResets: false);
        if (context == null)
            throw new NoGraphicsException(SDL_GetError() ?? "no context");
        resetStatus = SDL_GL_ExtensionSupported("GL_ARB_robustness"u8)
            ? (delegate* unmanaged<uint>)SDL_GL_GetProcAddress("glGetGraphicsResetStatusARB"u8)
            : null;
        gl = GL.GetApi(static name => SDL_GL_GetProcAddress(name));
        IsSoftware = gl.GetStringS(StringName.Renderer).Contains("llvmpipe", StringComparison.Ordinal);
        Graphics = new Graphics(gl, MakeSkia);
    }

    public Graphics Graphics { get; }

    public bool IsSoftware { get; }

    /// <summary>Whether the driver dropped everything that was on the card.</summary>
    public bool IsLost { get; private set; }

    public void Claim() => Claim(window);

    /// <summary>Claims it, and its pictures go to another window from now on.</summary>
    public void Claim(SDL_Window* other)
    {
        window = other;
        lock (changing)
        {
            if (!SDL_GL_MakeCurrent(window, context))
                throw new NoGraphicsException(SDL_GetError() ?? "the context can't be used");
        }
    }

    /// <summary>Lets another thread draw.</summary>
    public void Release()
    {
        lock (changing)
            SDL_GL_MakeCurrent(window, null);
    }

    /// <summary>Copies a picture into the middle of the window, where it waits for <see cref="Swap"/>.</summary>
    public void Put(PictureBuffer picture, (int Width, int Height) whole)
    {
        var place = GameRectangle.Within(whole.Width, whole.Height);
        gl.Disable(EnableCap.ScissorTest);
        if (picture.Width != whole.Width || picture.Height != whole.Height)
            (surround ??= new Surround(gl)).Fill(picture, whole.Width, whole.Height);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, picture.Framebuffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.BlitFramebuffer(
            0, picture.IsUpsideDown ? picture.Height : 0, picture.Width, picture.IsUpsideDown ? 0 : picture.Height,
            place.X, place.Y, place.X + picture.Width, place.Y + picture.Height,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    public void Swap()
    {
        if (!SDL_GL_SwapWindow(window) || (++shown % FramesBetweenChecks == 0 && resetStatus != null && resetStatus() != 0))
            IsLost = true;
    }

    public void Abandon()
    {
        Graphics.Abandon();
        lock (changing)
            SDL_GL_DestroyContext(context);
    }

    public void Dispose()
    {
        surround?.Dispose();
        Graphics.Dispose();
        lock (changing)
            SDL_GL_DestroyContext(context);
    }

    private SDL_GLContextState* Create(bool tellsResets)
    {
        SDL_GLContextFlag flags = SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG;
        if (tellsResets)
            flags |= SDL_GLContextFlag.SDL_GL_CONTEXT_ROBUST_ACCESS_FLAG;
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)flags);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_RESET_NOTIFICATION, tellsResets ? SDL_GL_CONTEXT_RESET_LOSE_CONTEXT : SDL_GL_CONTEXT_RESET_NO_NOTIFICATION);
        lock (changing)
            return SDL_GL_CreateContext(window);
    }

    private GRContext MakeSkia()
    {
        // Skia asks for EGL's own calls, too, and crashes under X11 if it gets them.
        using GRGlInterface? calls = GRGlInterface.CreateOpenGl(static name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        return (calls == null ? null : GRContext.CreateGl(calls))
            ?? throw new NoGraphicsException("the UI can't draw on " + gl.GetStringS(StringName.Renderer));
    }
}
