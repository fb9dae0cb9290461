using Engine;

/// <summary>A set in the list: its Roman number, its level, and a badge while there is something to do.</summary>
public sealed class CardSetItem : Button
{
    private static readonly Surface unraised = new()
    {
        Fill = [Color.Hex(0x1E2860)],
        Corner = Look.Px(14f),
        Line = Palette.Stroke,
        LineWidth = Look.Px(2f),
    };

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
    private Badge indicator = null!;

    public CardsSet cardsSet { get; private set; } = null!;

    /// <summary>Its cards are shown below.</summary>
    public bool IsChosen
    {
        set => chosen.Object.Active = value;
    }

    public static CardSetItem Create(Transform parent, CardsSet set)
    {
        Shape face = Pictures.Surface(parent, unraised, "Set" + CardLook.Number(set.setId + 1));
        var item = face.Object.Add<CardSetItem>();
        item.face = face;
        item.cardsSet = set;
        item.chosen = Pictures.Surface(face.Transform, ring, "Chosen").Filling(-4f, -4f, -4f, -4f);
        item.chosen.Object.Active = false;
        item.setNameText = Texts.Add(face.Transform, Converter.ToRoman(set.setId + 1), Look.PanelTitle, align: Align.Center, name: "Number");
        item.setNumber = Texts.Add(face.Transform, "", Look.Second, align: Align.Center, name: "Level").LowerStrip(13f, 20f, 4f, 4f);
        item.setNumber.Bold = true;
        item.indicator = Badge.Create(face.Transform, 0);
        item.Clicked += item.ButtonClick;
        item.Refresh();
        return item;
    }

    public void ButtonClick() => CardSetsController.instance.popup.Show(cardsSet, this);

    public void Refresh()
    {
        int level = cardsSet.GetSetLevel();
        bool isRaised = level > 0;
        face.Surface = isRaised ? tiers[int.Clamp(cardsSet.setTier - 1, 0, tiers.Length - 1)] : unraised;
        setNameText.Strip(isRaised ? 14f : 22f, 36f);
        setNameText.Color = isRaised ? Palette.Text : Palette.Text2;
        setNumber.Text = isRaised ? CardLook.Level(level) : "";
        RefreshIndicator();
    }

    public void RefreshIndicator() => indicator.Count = cardsSet.CanAddCard() || cardsSet.CanAddLevel() ? -1 : 0;

    private static Surface MakeTier(CardType look) => unraised with
    {
        Fill = [RarityLook.Middle((int)look), RarityLook.Dark((int)look)],
        Line = RarityLook.Light((int)look),
    };
}
