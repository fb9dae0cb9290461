using Engine;

/// <summary>One line of information: an icon, a name, the present value and the next one.</summary>
public sealed class FactRow : Component
{
    private const float Height = 36f;

    private static readonly Surface surface = new() { Fill = [Color.Hex(0x27336B, 0.6f)], Corner = Look.Px(10f) };

    private Label label = null!;
    private Label value = null!;

    public Image Icon { get; private set; } = null!;

    /// <summary>Creates a row across its parent, with the margin <paramref name="side"/>. Lengths are in the units of the design.</summary>
    public static FactRow Create(Transform parent, string icon, float top, float side = 18f)
    {
        Shape face = Pictures.Surface(parent, surface, "Fact").Strip(top, Height, side, side);
        FactRow row = face.Object.Add<FactRow>();
        row.Icon = Pictures.Icon(face.Transform, icon, Palette.AmberText).Held(Align.Left, 12f, 0f, 20f, 20f);
        row.label = Texts.Add(face.Transform, "", Look.Body, Palette.Text2);
        row.value = Texts.Add(face.Transform, "", Look.Body, align: Align.Right).Filling(110f, 0f, 12f, 0f).Heavy();
        return row;
    }

    /// <param name="next">The next value; not shown if it is the same.</param>
    public void Set(string what, string now, string next = "")
    {
        label.Text = what;
        value.Text = NextText.Of(now, next);
        Share();
    }

    protected override void OnResized() => Share();

    /// <summary>The words get all the room that the numbers leave.</summary>
    private void Share() => label.Filling(42f, 0f, (value.TextSize.X / Look.Unit) + 22f, 0f);
}
