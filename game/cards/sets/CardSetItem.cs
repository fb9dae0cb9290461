/*
 * Shows one set of cards as a tile that opens the set's popup when clicked. Create builds the
 * parts, wires the click and calls Refresh, which reads the set's level, bonus and news again;
 * call it after the set has changed. Fit gives the tile its place and the picture its size, so the
 * owner of the list has to call it as well.
 */
using Engine;

/// <summary>A set in the list, with its level and its bonus.</summary>
public sealed class CardSetItem : Button
{
    private const float PictureShare = 0.45f;

    private static readonly Surface unraised = new()
    {
        Fill = [Color.Hex(0x1E2860)],
        Corner = Look.Px(14f),
        Line = Palette.Stroke,
        LineWidth = Look.Px(2f),
    };

    /// <summary>
    /// Picked by the set's tier minus 1, clamped: tier 1 looks rare, and 3 or more legendary. It
    /// must stay below unraised, because static fields are set in the order of the text and
    /// MakeTier copies that surface.
    /// </summary>
    private static readonly Surface[] tiers = [MakeTier(CardType.Rare), MakeTier(CardType.Epic), MakeTier(CardType.Legendary)];

    private static readonly Surface ring = new()
    {
        Corner = Look.Px(18f),
        Line = Palette.AmberText,
        LineWidth = Look.Px(3f),
    };

    private Shape face = null!;
    private Shape chosen = null!;
    private Label setNameText = null!;
    private Label setNumber = null!;
    private Label bonus = null!;
    private Image icon = null!;
    private Badge indicator = null!;

    public CardsSet cardsSet { get; private set; } = null!;

    /// <summary>Whether the set's cards are shown below the list.</summary>
    public bool IsChosen
    {
        set => chosen.Object.Active = value;
    }

    public static CardSetItem Create(Transform parent, CardsSet set)
    {
        Shape face = Pictures.Surface(parent, unraised, "Set" + CardLook.Number(set.setId + 1));
        var item = face.Object.Add<CardSetItem>();
        face.Object.Add<GlobalButtonSound>();
        item.face = face;
        item.cardsSet = set;
        // The ring reaches 4 beyond the tile on each side, and its corner of 18 is the tile's 14
        // plus these 4, so the curves run parallel.
        item.chosen = Pictures.Surface(face.Transform, ring, "Chosen").Filling(-4f, -4f, -4f, -4f);
        item.chosen.Object.Active = false;
        item.setNameText = Texts.Add(face.Transform, Converter.ToRoman(set.setId + 1), Look.Caption, name: "Number").Strip(4f, 18f, 9f, 40f);
        item.setNumber = Texts.Add(face.Transform, "", Look.Caption, align: Align.Right, name: "Level");
        item.icon = Pictures.Icon(face.Transform, "goal-power");
        item.icon.Picture = SetLook.PictureOf(set.reward);
        item.bonus = Texts.Add(face.Transform, "", Look.Second, align: Align.Center, name: "Bonus").LowerStrip(4f, 20f, 4f, 4f);
        item.setNameText.Bold = item.setNumber.Bold = item.bonus.Bold = true;
        item.indicator = Badge.Create(face.Transform, 0);
        item.Clicked += item.ButtonClick;
        // Comes last because it writes to the face, the texts, the icon and the badge made above.
        item.Refresh();
        return item;
    }

    public void ButtonClick() => CardSetsController.instance.popup.Show(cardsSet, this);

    /// <summary>Places this tile, in the units of <see cref="Look.Px(float)"/>. The picture grows with the tile's height.</summary>
    public void Fit(float x, float y, float width, float height)
    {
        this.At(x, y, width, height);
        icon.Held(Align.Center, 0f, 0f, height * PictureShare, height * PictureShare);
    }

    public void Refresh()
    {
        int level = cardsSet.GetSetLevel();
        bool isRaised = level > 0;
        // At level 0 the tile is dim, has no level text and shows the bonus that the first level
        // would bring instead of a present one.
        face.Surface = isRaised ? tiers[int.Clamp(cardsSet.setTier - 1, 0, tiers.Length - 1)] : unraised;
        setNameText.Color = bonus.Color = isRaised ? Palette.Text : Palette.Text2;
        icon.Color = Color.White.Fade(isRaised ? 1f : 0.5f);
        setNumber.Text = isRaised ? CardLook.Level(level) : "";
        bonus.Text = SetLook.Share(cardsSet.reward, isRaised ? cardsSet.GetBonus() : cardsSet.GetNextBonus());
        RefreshIndicator();
    }

    /// <summary>
    /// Can be called alone when only the news may have changed. It is also what places the level's
    /// text, which Create leaves without a position.
    /// </summary>
    public void RefreshIndicator()
    {
        bool hasNews = cardsSet.HasNews();
        indicator.Count = hasNews ? Badge.Dot : 0;
        // The level's text makes room for the badge.
        setNumber.Strip(4f, 18f, 34f, hasNews ? 17f : 9f);
    }

    private static Surface MakeTier(CardType look) => unraised with
    {
        Fill = [RarityLook.Middle((int)look), RarityLook.Dark((int)look)],
        Line = RarityLook.Light((int)look),
    };
}
