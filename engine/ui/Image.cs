namespace Engine;

/// <summary>Which part of a picture is shown by its fill amount.</summary>
public enum ImageFill
{
    /// <summary>All of it.</summary>
    Whole,

    /// <summary>From the left.</summary>
    Horizontal,

    /// <summary>From the bottom.</summary>
    Vertical,

    /// <summary>As a slice of pie from the top.</summary>
    Pie,

    /// <summary>As a ring from the top.</summary>
    Ring,
}

/// <summary>Shows a picture or a plain colour, whole or in part.</summary>
public class Image : Graphic
{
    /// <summary>Null: the rectangle in the plain colour.</summary>
    public Picture? Picture { get; set; }

    public ImageFill Fill { get; set; }

    /// <summary>0 to 1.</summary>
    public float FillAmount { get; set; } = 1f;

    /// <summary>Fills from the right or the top, or anticlockwise.</summary>
    public bool FillReversed { get; set; }

    /// <summary>Thickness of a ring in UI units.</summary>
    public float RingWidth { get; set; } = 8f;

    /// <summary>Fits the picture into the rectangle instead of stretching it.</summary>
    public bool KeepAspect { get; set; } = true;

    protected internal override void Draw(UiCanvas canvas)
    {
    }

    /// <summary>A derived image may draw its own triangles, textured with the picture: it fills the mesh and answers true.</summary>
    protected virtual bool BuildMesh(UiMesh mesh) => false;
}
