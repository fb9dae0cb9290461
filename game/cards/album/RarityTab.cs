/*
 * A tab made of a coloured face, a name, diamonds and a badge. Create builds the parts and
 * prepares the colours of the rarity once. After that the album only switches IsChosen and sets
 * the badge's count, and it attaches its own click handler.
 */
using Engine;
using Quorvi.Localization;

/// <summary>The tab of a rarity in the album.</summary>
public sealed class RarityTab : Button
{
    private static readonly Surface quiet = Surfaces.Glass with { Corner = Look.Px(14f), Shadow = Color.Clear };

    private Shape face = null!;
    private Label label = null!;
    private RarityDiamonds diamonds = null!;
    private Surface chosen = null!;

    public Badge Badge { get; private set; } = null!;

    /// <summary>
    /// Only repaints this tab. The album sets it on all tabs in turn, which keeps a single one
    /// chosen.
    /// </summary>
    public bool IsChosen
    {
        set
        {
            face.Surface = value ? chosen : quiet;
            label.Color = value ? Palette.Navy : Palette.Text;
            diamonds.HasOwnColor = value;
            diamonds.Color = value ? Palette.Navy : Color.White;
        }
    }

    public static RarityTab Create(Transform parent, CardType type)
    {
        Shape face = Pictures.Surface(parent, quiet, "Tab" + type);
        var tab = face.Object.Add<RarityTab>();
        face.Object.Add<GlobalButtonSound>();
        tab.face = face;
        int rarity = (int)type;
        tab.chosen = Surfaces.Button(ButtonKind.Neutral) with
        {
            Fill = [RarityLook.Light(rarity), RarityLook.Middle(rarity)],
            Light = Color.White.Fade(0.5f),
            Lip = RarityLook.Dark(rarity),
        };
        tab.label = Texts.Add(face.Transform, "", Look.Second, align: Align.Center).Strip(11f, 22f, 5f, 5f).Heavy();
        tab.label.Localize("card_rarity_" + CardLook.Number(rarity));
        tab.diamonds = RarityDiamonds.Create(face.Transform, rarity).Strip(38f, 10f, 5f, 5f);
        tab.Badge = Badge.Create(face.Transform, 0);
        // Has to come after the face, label, diamonds and chosen surface are set, since the setter
        // uses them. It gives the tab its quiet look.
        tab.IsChosen = false;
        return tab;
    }
}
