using System.Drawing;
using Engine;

/// <summary>Lays developer buttons out in cells that cover the screen.</summary>
public static class GUIGrid
{
    public const int Rows = 10;
    public const int Columns = 9;

    private const float Gap = 2f;

    /// <summary>True when it was pressed.</summary>
    public static bool Button(int column, int row, string label)
    {
        float width = Screen.UiSize.X / Columns;
        float height = Screen.UiSize.Y / Rows;
        return DevGui.Button(new RectangleF(column * width, row * height, width - Gap, height - Gap), label);
    }
}
