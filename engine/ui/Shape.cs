namespace Engine;

/// <summary>Draws a surface as large as its element.</summary>
public class Shape : Graphic
{
    public Surface? Surface { get; set; }

    /// <summary>Moves the face down by so many units and shortens the lip by as much: a pressed button.</summary>
    public float Sunk { get; set; }

    /// <summary>Brighter above 1, darker below.</summary>
    public float Brightness { get; set; } = 1f;

    protected internal override void Draw(UiCanvas canvas)
    {
    }
}
