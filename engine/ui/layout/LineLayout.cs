namespace Engine;

/// <summary>Children one after another along a line.</summary>
public abstract class LineLayout : LayoutBox
{
    public float Spacing { get; set; }

    /// <summary>Where the children stand when there is room left.</summary>
    public Align Align { get; set; } = Align.TopLeft;

    /// <summary>Makes every child as wide as the column, or as high as the row.</summary>
    public bool StretchesAcross { get; set; }
}

/// <summary>Children from top to bottom.</summary>
public sealed class Column : LineLayout;

/// <summary>Children from left to right.</summary>
public sealed class Row : LineLayout;
