using Engine;

/// <summary>A running boost at the side of the race: what it multiplies, by how much, and how long it lasts.</summary>
public sealed class BoostChip : Component
{
    private static readonly Surface surface = Surfaces.Glass with { Corner = Look.Px(15f), Line = Palette.AmberText };

    private Label factor = null!;
    private Label left = null!;

    /// <summary>The time that is left; empty if the chip shows no time.</summary>
    public string Left
    {
        get => left.Text;
        set
        {
            left.Text = value;
            factor.Strip(value.Length > 0 ? 7f : 17f, 24f, 3f, 3f);
        }
    }

    public static BoostChip Create(Transform parent, string icon, string factor, string left, string name = "Boost")
    {
        Shape face = Pictures.Surface(parent, surface, name);
        face.Rect.Size = Look.Px(58f, 58f);
        BoostChip chip = face.Object.Add<BoostChip>();
        chip.factor = Texts.Add(face.Transform, $"<icon={icon}>{factor.In(Palette.AmberText)}", Look.Name, align: Align.Center);
        chip.left = Texts.Add(face.Transform, "", Look.Caption, align: Align.Center).Strip(32f, 18f, 3f, 3f).Heavy();
        chip.Left = left;
        return chip;
    }
}
