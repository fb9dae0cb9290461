using System;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>The buffer on which cameras draw, usually with several samples for each pixel. All pictures share it.</summary>
internal sealed class Samples(GL gl) : IDisposable
{
    private int width;
    private int height;
    private uint framebuffer;
    private uint color;
    private uint depth;

    /// <summary>Several samples for each pixel smooth the edges. A single sample saves time on slow computers.</summary>
    public bool AreSeveral
    {
        get;
        set
        {
            if (value == field)
                return;
            field = value;
            width = height = 0;
        }
    } = true;

    /// <summary>Prepares the buffer for a picture of this size.</summary>
    public void Begin(int pictureWidth, int pictureHeight)
    {
        if (pictureWidth > width || pictureHeight > height)
            Grow(Math.Max(pictureWidth, width), Math.Max(pictureHeight, height));
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.Viewport(0, 0, (uint)pictureWidth, (uint)pictureHeight);
    }

    public void BindToRead() => gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, framebuffer);

    public void Dispose()
    {
        gl.DeleteFramebuffer(framebuffer);
        gl.DeleteRenderbuffer(color);
        gl.DeleteRenderbuffer(depth);
    }

    private void Grow(int toWidth, int toHeight)
    {
        Dispose();
        width = toWidth;
        height = toHeight;
        uint count = AreSeveral ? (uint)Math.Min(4, gl.GetInteger(GLEnum.MaxSamples)) : 0;
        framebuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        color = PictureBuffer.Attach(gl, count, InternalFormat.Rgba8, width, height, FramebufferAttachment.ColorAttachment0);
        depth = PictureBuffer.Attach(gl, count, InternalFormat.DepthComponent24, width, height, FramebufferAttachment.DepthAttachment);
        PictureBuffer.Check(gl, width, height);
    }
}
