using System;
using Engine;

/// <summary>A card: the frame of its rarity, its picture, and a dark plate with its name and how far it is from the next level.</summary>
public sealed class CardPlate : Component
{
    private const float Edge = 4f;
    private const float PlateHeight = 53f;
    private const float FaceScale = 1.35f;
    private const float CarScale = 1.75f;

    private static readonly Surface plateFace = new()
    {
        Fill = [Palette.Navy.Fade(0.82f), Palette.Well.Fade(0.94f)],
        Corner = 0f,
        LowerCorner = Look.Px(10f),
    };

    /// <summary>The ring of light behind the picture of everything rarer than common.</summary>
    private static readonly Surface halo = new()
    {
        Fill = [Color.White.Fade(0.16f)],
        Corner = Surface.Round,
        Line = Color.White.Fade(0.3f),
        LineWidth = Look.Px(1.5f),
        Dash = Look.Px(3f),
    };

    private RarityFrame frame = null!;
    private Shape ring = null!;
    private Image shade = null!;
    private Image icon = null!;
    private RarityDiamonds diamonds = null!;

    /// <summary>In the upper left corner: the level.</summary>
    public Label Corner { get; private set; } = null!;

    public Label Name { get; private set; } = null!;

    public Bar Bar { get; private set; } = null!;

    /// <summary>Width and height as drawn.</summary>
    public static CardPlate Create(Transform parent, float width, float height, string name = "Card")
    {
        SceneObject o = SceneObject.Ui(name, parent);
        CardPlate card = o.Add<CardPlate>().Sized(width, height);
        card.frame = RarityFrame.Create(o.Transform, 0).Filling();
        card.Corner = Texts.Add(o.Transform, "", Look.Caption, name: "Level").At(13f, 9f, width * 0.5f, 18f);
        card.Corner.Bold = true;
        card.diamonds = RarityDiamonds.Create(o.Transform, 0).Held(Align.TopRight, 12f, 13f, width * 0.45f, 10f);
        card.diamonds.Align = Align.Right;
        float room = height - PlateHeight - Edge;
        float side = MathF.Min(room * 0.52f, width * 0.46f);
        float middle = 6f + (room / 2f);
        card.ring = Pictures.Surface(o.Transform, halo, "Halo").Held(Align.Top, 0f, middle - (side * 0.74f), side * 1.48f, side * 1.48f);
        card.shade = Pictures.Icon(o.Transform, "engine", Color.Hex(0x0A0E2A, 0.35f), "Shade").Held(Align.Top, 0f, middle - (side / 2f) + 2.5f, side, side);
        card.icon = Pictures.Icon(o.Transform, "engine").Held(Align.Top, 0f, middle - (side / 2f), side, side);
        Shape plate = Pictures.Surface(o.Transform, plateFace, "Plate").LowerStrip(Edge, PlateHeight, Edge, Edge);
        card.Name = Texts.Add(plate.Transform, "", Look.Second, name: "Name").Strip(5f, 20f, 9f, 9f);
        card.Name.Bold = true;
        card.Bar = Bar.Create(plate.Transform, BarFill.Ice).Strip(28f, 18f, 8f, 8f);
        card.Bar.TextSize = Look.Caption;
        return card;
    }

    /// <summary>Shows a card of the collection as the player has it.</summary>
    public void Show(CardType type, int id)
    {
        CardManager cards = CardManager.Instance;
        int level = cards.GetLevel(type, id);
        bool isKnown = level > 0;
        ShowPicture(CardLook.PictureOf(type, id), (int)type, isKnown);
        Name.Text = CardLook.NameOf(type, id);
        Corner.Text = isKnown ? CardLook.Level(level) : "?";
        ShowProgress(cards.GetCardsOnLevel(type, id), cards.GetNeededCardsForNextLevel(type, id));
    }

    /// <param name="picture">What the card is about.</param>
    /// <param name="rarity">0 for common to 4 for mythic.</param>
    /// <param name="isKnown">Otherwise it is a dim shape.</param>
    public void ShowPicture(Picture picture, int rarity, bool isKnown)
    {
        frame.Rarity = diamonds.Rarity = rarity;
        frame.IsUnknown = !isKnown;
        bool isFlat = picture is Icon { IsFlat: true };
        icon.Picture = shade.Picture = picture;
        icon.Color = isKnown ? Color.White : isFlat ? Color.Hex(0x6674B4) : Color.White.Fade(0.3f);
        // Faces have a drawing of their own to show, and a car is wider than an icon.
        Motion.Scale(icon, isFlat ? 1f : picture.Size.X > picture.Size.Y * 1.2f ? CarScale : FaceScale);
        shade.Object.Active = isKnown && isFlat;
        ring.Object.Active = isKnown && isFlat && rarity > 0;
        Name.Color = isKnown ? Palette.Text : Palette.Text2;
    }

    /// <summary>"3/5"; a full bar without the second number where nothing comes next.</summary>
    public void ShowProgress(int have, int needed)
    {
        bool isFull = needed <= 0 || have >= needed;
        Bar.Fill = isFull ? BarFill.Mint : BarFill.Ice;
        Bar.Set(isFull ? 1f : (float)have / needed);
        Bar.Text = needed > 0 ? CardLook.Number(have) + " / " + CardLook.Number(needed) : CardLook.Number(have);
    }
}
