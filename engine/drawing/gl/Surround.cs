using System;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Fills the window around the game's picture with a very blurred copy of that picture.</summary>
internal sealed class Surround : IDisposable
{
    private const int Width = 48;
    private const int Height = 27;

    /// <summary>The share of each new frame that is mixed in: small, so that the surround doesn't flash.</summary>
    private const float Share = 0.05f;

    private readonly GL gl;
    private readonly ShaderProgram shader;
    private readonly uint empty;
    private readonly uint framebuffer;
    private readonly uint texture;
    private bool isFilled;

    public Surround(GL gl)
    {
        this.gl = gl;
        shader = new ShaderProgram(gl, "surround");
        empty = gl.GenVertexArray();
        framebuffer = gl.GenFramebuffer();
        texture = gl.GenTexture();
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, texture);
        unsafe
        {
            // Eight bits are too few to add such a small share.
            gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba16f, Width, Height, 0, PixelFormat.Rgba, PixelType.HalfFloat, null);
        }
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture, 0);
    }

    /// <summary>Fills a window; the game's picture is copied over its middle afterwards.</summary>
    public void Fill(PictureBuffer picture, int width, int height)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.Viewport(0, 0, Width, Height);
        gl.Disable(EnableCap.StencilTest);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.Enable(EnableCap.Blend);
        gl.BlendColor(0f, 0f, 0f, isFilled ? Share : 1f);
        gl.BlendFunc(BlendingFactor.ConstantAlpha, BlendingFactor.OneMinusConstantAlpha);
        isFilled = true;
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, picture.Texture);
        gl.BindSampler(0, 0);
        shader.Use();
        gl.BindVertexArray(empty);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, framebuffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, width, height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Linear);
    }

    public void Dispose()
    {
        shader.Dispose();
        gl.DeleteVertexArray(empty);
        gl.DeleteFramebuffer(framebuffer);
        gl.DeleteTexture(texture);
    }
}
