using System;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>A picture to draw on. Cameras draw several samples for each pixel; a texture holds the smoothed result.</summary>
internal sealed class PictureBuffer : IDisposable
{
    private readonly GL gl;
    private readonly Samples samples;
    private readonly uint stencil;

    /// <param name="forUi">Whether the UI draws on the picture, too: the UI needs a stencil buffer for clipping.</param>
    public PictureBuffer(Graphics graphics, int width, int height, bool forUi = false)
    {
        gl = graphics.Gl;
        samples = graphics.Samples;
        Width = width;
        Height = height;
        Framebuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        Texture = gl.GenTexture();
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, Texture);
        unsafe
        {
            gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        }
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, 0);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Texture, 0);
        if (forUi)
            stencil = Attach(gl, 0, InternalFormat.Depth24Stencil8, width, height, FramebufferAttachment.DepthStencilAttachment);
        Check(gl, width, height);
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Holds the smoothed picture; the UI draws on top of it.</summary>
    public uint Framebuffer { get; }

    public uint Texture { get; }

    /// <summary>Call this before a camera draws on the picture.</summary>
    public void Begin() => samples.Begin(Width, Height);

    /// <summary>Smooths the samples into the texture. Call it before another picture begins, because all pictures share the samples.</summary>
    public void Resolve() => Resolve((0, Height));

    /// <summary>Smooths only some rows of the samples into the texture, counted from the lowest.</summary>
    public void Resolve((int From, int To) rows)
    {
        gl.Disable(EnableCap.ScissorTest);
        samples.BindToRead();
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, Framebuffer);
        gl.BlitFramebuffer(0, rows.From, Width, rows.To, 0, rows.From, Width, rows.To, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    public void Dispose()
    {
        gl.DeleteFramebuffer(Framebuffer);
        gl.DeleteRenderbuffer(stencil);
        gl.DeleteTexture(Texture);
    }

    /// <summary>Adds a new renderbuffer to the bound framebuffer.</summary>
    internal static uint Attach(GL gl, uint samples, InternalFormat format, int width, int height, FramebufferAttachment place)
    {
        uint buffer = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, samples, format, (uint)width, (uint)height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);
        return buffer;
    }

    internal static void Check(GL gl, int width, int height)
    {
        GLEnum status = gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer);
        if (status != GLEnum.FramebufferComplete)
            throw new InvalidOperationException($"The graphics driver makes no picture of {width} x {height}: {status}");
    }
}
