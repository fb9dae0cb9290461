using System.Numerics;

namespace Engine;

/// <summary>Children of one size in lines from the upper left, line by line.</summary>
public sealed class Grid : LayoutBox
{
    public Vector2 CellSize { get; set; } = new(100f);

    public Vector2 Spacing { get; set; }

    /// <summary>Cells in a line; 0: as many as fit.</summary>
    public int Columns { get; set; }

    /// <summary>Where a line stands when there is room left.</summary>
    public Align Align { get; set; } = Align.TopLeft;
}
