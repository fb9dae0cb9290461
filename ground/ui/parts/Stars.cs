using Engine;

/// <summary>A row of stars, the earned ones full.</summary>
public sealed class Stars : Graphic
{
    private (string Full, string Empty) icons = ("star", "star-outline");

    public int Count { get; set; } = 5;

    public int Earned { get; set; }

    /// <summary>The index of a star that shines white; -1 for none.</summary>
    public int Due { get; set; } = -1;

    public static Stars Create(Transform parent, int earned, int count = 5, string name = "Stars")
    {
        Stars stars = SceneObject.Ui(name, parent).Add<Stars>();
        stars.Count = count;
        stars.Earned = earned;
        return stars;
    }

    /// <summary>Shows other icons instead of stars, such as cups.</summary>
    public Stars WithIcons(string full, string empty)
    {
        icons = (full, empty);
        return this;
    }

    protected override void Draw(UiCanvas canvas)
    {
        float side = canvas.Size.Y;
        for (int i = 0; i < Count; i++)
        {
            bool full = i < Earned || i == Due;
            Color color = i == Due ? Color.White : full ? Palette.AmberText : Color.Hex(0x6478CC);
            Icons.Get(full ? icons.Full : icons.Empty).Draw(canvas, new(i * side * 1.2f, 0f), new(side), color with { A = color.A * Color.A });
        }
    }
}
