namespace Engine;

/// <summary>Draws a surface as large as its element.</summary>
public class Shape : Graphic
{
    private readonly SurfaceDrawing drawing = new();

    public Surface? Surface { get; set; }

    /// <summary>How far the surface's face is moved down over its lip, in UI units. It makes a button look pressed.</summary>
    public float Sunk { get; set; }

    /// <summary>Brighter above 1, darker below.</summary>
    public float Brightness { get; set; } = 1f;

    protected internal override void Draw(UiCanvas canvas)
    {
        if (Surface == null)
            return;
        Color c = Color;
        drawing.Draw(canvas, Surface, default, canvas.Size, new Color(c.R * Brightness, c.G * Brightness, c.B * Brightness, c.A), Sunk);
    }

    protected internal override void OnDestroyed() => drawing.Forget();
}
