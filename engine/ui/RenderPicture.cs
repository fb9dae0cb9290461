namespace Engine;

/// <summary>Something that was drawn elsewhere and can be shown in the UI, such as a render target.</summary>
public interface IRendered
{
    /// <summary>The finished picture, valid during this frame; null before the first.</summary>
    SkiaSharp.SKImage? Picture { get; }
}

/// <summary>Shows what a camera drew into its render target.</summary>
public sealed class RenderPicture : Graphic
{
    public IRendered? Target { get; set; }

    /// <summary>Corner radius in UI units.</summary>
    public float Corner { get; set; }

    protected internal override void Draw(UiCanvas canvas)
    {
    }
}
