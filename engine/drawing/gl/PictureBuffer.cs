using System;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>Who draws on a <see cref="PictureBuffer"/>.</summary>
internal enum PictureUse
{
    Cameras,

    /// <summary>Cameras, and the UI over them, which clips with a stencil.</summary>
    Ui,

    /// <summary>Nobody: it takes finished pixels, in the order of rows and colours that Skia has.</summary>
    Pixels,
}

/// <summary>A picture that cameras draw with several samples a pixel, and that is smoothed into a texture.</summary>
internal sealed class PictureBuffer : IDisposable
{
    private readonly GL gl;
    private readonly Samples samples;
    private readonly uint stencil;

    /// <param name="graphics">What it is drawn with.</param>
    /// <param name="width">Pixels.</param>
    /// <param name="height">Pixels.</param>
    /// <param name="use">Who draws on it.</param>
    public PictureBuffer(Graphics graphics, int width, int height, PictureUse use = PictureUse.Cameras)
    {
        gl = graphics.Gl;
        samples = graphics.Samples;
        Width = width;
        Height = height;
        IsUpsideDown = use == PictureUse.Pixels;
        Framebuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        Texture = gl.GenTexture();
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, Texture);
        // Left to choose, drivers keep pixels in the order in which they come.
        (InternalFormat kept, PixelFormat order) = use == PictureUse.Pixels ? (InternalFormat.Rgba, SkiaOrder) : (InternalFormat.Rgba8, PixelFormat.Rgba);
        unsafe
        {
            gl.TexImage2D(TextureTarget.Texture2D, 0, kept, (uint)width, (uint)height, 0, order, PixelType.UnsignedByte, null);
        }
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, 0);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Texture, 0);
        if (use == PictureUse.Ui)
            stencil = Attach(gl, 0, InternalFormat.Depth24Stencil8, width, height, FramebufferAttachment.DepthStencilAttachment);
        Check(gl, width, height);
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Its rows count from above, against the habit of GL.</summary>
    public bool IsUpsideDown { get; }

    /// <summary>Holds the smoothed picture; the UI draws on top of it.</summary>
    public uint Framebuffer { get; }

    public uint Texture { get; }

    /// <summary>Skia is several times faster with the colours in the order that it prefers on this system.</summary>
    private static PixelFormat SkiaOrder => SKImageInfo.PlatformColorType == SKColorType.Bgra8888 ? PixelFormat.Bgra : PixelFormat.Rgba;

    /// <summary>Lets cameras draw.</summary>
    public void Begin() => samples.Begin(Width, Height);

    /// <summary>Turns the samples into the picture, before any other picture is begun.</summary>
    public void Resolve() => Resolve((0, Height));

    /// <summary>The same for some of its rows, counted from the lowest.</summary>
    public void Resolve((int From, int To) rows)
    {
        gl.Disable(EnableCap.ScissorTest);
        samples.BindToRead();
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, Framebuffer);
        gl.BlitFramebuffer(0, rows.From, Width, rows.To, 0, rows.From, Width, rows.To, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    /// <summary>A copy in plain memory; it waits until the card has drawn it. The caller disposes it.</summary>
    public SKImage Read()
    {
        using var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKImageInfo.PlatformColorType, SKAlphaType.Opaque));
        Span<byte> pixels = bitmap.GetPixelSpan();
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, Framebuffer);
        gl.PixelStore(PixelStoreParameter.PackRowLength, 0);
        gl.ReadPixels(0, 0, (uint)Width, (uint)Height, SkiaOrder, PixelType.UnsignedByte, pixels);
        // GL counts rows from below, Skia from above.
        Span<byte> spare = stackalloc byte[bitmap.RowBytes];
        for (int y = 0; y < Height / 2; y++)
        {
            Span<byte> upper = pixels.Slice(y * spare.Length, spare.Length);
            Span<byte> lower = pixels.Slice((Height - 1 - y) * spare.Length, spare.Length);
            upper.CopyTo(spare);
            lower.CopyTo(upper);
            spare.CopyTo(lower);
        }
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }

    /// <summary>Takes what Skia drew in plain memory; see <see cref="PictureUse.Pixels"/>.</summary>
    public void Write(ReadOnlySpan<byte> pixels)
    {
        gl.BindTexture(TextureTarget.Texture2D, Texture);
        gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, 0, (uint)Width, (uint)Height, SkiaOrder, PixelType.UnsignedByte, pixels);
    }

    public void Dispose()
    {
        gl.DeleteFramebuffer(Framebuffer);
        gl.DeleteRenderbuffer(stencil);
        gl.DeleteTexture(Texture);
    }

    /// <summary>Gives the bound framebuffer a buffer of its own.</summary>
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
