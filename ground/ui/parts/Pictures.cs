using Engine;

/// <summary>Makes icons and other pictures.</summary>
public static class Pictures
{
    public static Image Icon(Transform parent, string icon, Color? color = null, string name = "Icon")
    {
        Image image = SceneObject.Ui(name, parent).Add<Image>();
        image.Picture = Icons.Get(icon);
        image.Color = color ?? Color.White;
        return image;
    }

    public static Shape Surface(Transform parent, Surface surface, string name = "Surface")
    {
        Shape shape = SceneObject.Ui(name, parent).Add<Shape>();
        shape.Surface = surface;
        return shape;
    }

    /// <summary>A surface that catches taps, so that they don't reach what is behind it.</summary>
    public static Shape Panel(Transform parent, Surface surface, string name = "Panel")
    {
        Shape shape = Surface(parent, surface, name);
        shape.CatchesTaps = true;
        return shape;
    }
}
