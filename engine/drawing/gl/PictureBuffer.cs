using System;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>A picture that is drawn with four samples a pixel and then smoothed into a texture.</summary>
internal sealed class PictureBuffer : IDisposable
{
    private readonly GL gl;
    private readonly uint samplesFramebuffer;
    private readonly uint samplesColor;
    private readonly uint samplesDepth;
    private readonly uint stencil;

    public PictureBuffer(GL gl, int width, int height)
    {
        this.gl = gl;
        Width = width;
        Height = height;
        uint w = (uint)width;
        uint h = (uint)height;
        uint samples = (uint)Math.Min(4, gl.GetInteger(GLEnum.MaxSamples));

        samplesFramebuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, samplesFramebuffer);
        samplesColor = Buffer(samples, InternalFormat.Rgba8, w, h, FramebufferAttachment.ColorAttachment0);
        samplesDepth = Buffer(samples, InternalFormat.DepthComponent24, w, h, FramebufferAttachment.DepthAttachment);
        Check();

        Framebuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        Texture = gl.GenTexture();
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, Texture);
        unsafe
        {
            gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, w, h, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        }
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, 0);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Texture, 0);
        // The UI clips with the stencil.
        stencil = Buffer(0, InternalFormat.Depth24Stencil8, w, h, FramebufferAttachment.DepthStencilAttachment);
        Check();
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Holds the smoothed picture; the UI draws on top of it.</summary>
    public uint Framebuffer { get; }

    public uint Texture { get; }

    public void Begin()
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, samplesFramebuffer);
        gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>Turns the samples into the picture.</summary>
    public void Resolve()
    {
        gl.Disable(EnableCap.ScissorTest);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, samplesFramebuffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, Framebuffer);
        gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    public void Dispose()
    {
        gl.DeleteFramebuffer(samplesFramebuffer);
        gl.DeleteFramebuffer(Framebuffer);
        gl.DeleteRenderbuffer(samplesColor);
        gl.DeleteRenderbuffer(samplesDepth);
        gl.DeleteRenderbuffer(stencil);
        gl.DeleteTexture(Texture);
    }

    private uint Buffer(uint samples, InternalFormat format, uint width, uint height, FramebufferAttachment place)
    {
        uint buffer = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, samples, format, width, height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);
        return buffer;
    }

    private void Check()
    {
        GLEnum status = gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer);
        if (status != GLEnum.FramebufferComplete)
            throw new InvalidOperationException($"The graphics driver makes no picture of {Width} x {Height}: {status}");
    }
}
