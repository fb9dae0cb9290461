using System.Drawing;
using Engine;

/// <summary>Places developers' controls in a grid over the whole screen. Columns and rows count from 0, from the upper left.</summary>
public static class GUIGrid
{
    public const int Rows = 10;
    public const int Columns = 9;

    private const float Gap = 2f;

    /// <summary>Draws a button. Returns true when it was pressed.</summary>
    public static bool Button(int column, int row, string label, Engine.Color? style = null) => Button(column, row, 1, 1, label, style);

    public static bool Button(int column, int row, int width, int height, string label, Engine.Color? style = null) =>
        DevGui.Button(Cells(column, row, width, height), label, style);

    /// <summary>Draws a button. Returns true as long as it is held.</summary>
    public static bool RepeatButton(int column, int row, string label) => DevGui.RepeatButton(Cells(column, row, 1, 1), label);

    public static void Box(int column, int row, string label) => Box(column, row, 1, 1, label);

    public static void Box(int column, int row, int width, int height, string label) => DevGui.Box(Cells(column, row, width, height), label);

    /// <summary>Returns the edited text.</summary>
    public static string TextField(int column, int row, string label) => DevGui.TextField(Cells(column, row, 1, 1), label);

    private static RectangleF Cells(int column, int row, int width, int height)
    {
        float cellWidth = Screen.UiSize.X / Columns;
        float cellHeight = Screen.UiSize.Y / Rows;
        return new RectangleF(column * cellWidth, row * cellHeight, (width * cellWidth) - Gap, (height * cellHeight) - Gap);
    }
}
