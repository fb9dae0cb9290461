using System;
using Engine;

/// <summary>A card with its picture, its name and its progress to the next level.</summary>
public sealed class CardPlate : Component
{
    private const float Edge = 4f;
    private const float PlateHeight = 53f;

    /// <summary>Enlarges the pictures of cars, which are wider than those of objects and faces.</summary>
    private const float CarScale = 1.3f;

    /// <summary>From this rarity on, rays of light turn behind the picture.</summary>
    private const int Legendary = 3;

    private static readonly Surface plateFace = new()
    {
        Fill = [Palette.Navy.Fade(0.82f), Palette.Well.Fade(0.94f)],
        Corner = 0f,
        LowerCorner = Look.Px(10f),
    };

    private RarityFrame frame = null!;
    private Rays rays = null!;
    private Image back = null!;
    private Image icon = null!;
    private RarityDiamonds diamonds = null!;

    /// <summary>The text in the upper left corner: the level of a card, or the tier of a car.</summary>
    public Label Corner { get; private set; } = null!;

    public Label Name { get; private set; } = null!;

    public Bar Bar { get; private set; } = null!;

    /// <summary>Width and height are in the units of <see cref="Look.Px(float)"/>.</summary>
    public static CardPlate Create(Transform parent, float width, float height)
    {
        SceneObject o = SceneObject.Ui("Card", parent);
        CardPlate card = o.Add<CardPlate>().Sized(width, height);
        card.frame = RarityFrame.Create(o.Transform, 0).Filling();
        float room = MathF.Min(height - PlateHeight - Edge, width) - Edge;
        float middle = Edge + ((height - PlateHeight - (2f * Edge)) / 2f);
        card.rays = Rays.Create(o.Transform, Color.White.Fade(0.4f));
        card.back = Pictures.Icon(o.Transform, "card-back-0", name: "Back");
        card.icon = Pictures.Icon(o.Transform, "part-engine");
        Place(card.rays, room * 1.16f);
        Place(card.back, room);
        Place(card.icon, room * 0.74f);
        card.Corner = Texts.Add(o.Transform, "", Look.Caption, name: "Level").At(13f, 9f, width * 0.5f, 18f).Heavy();
        card.diamonds = RarityDiamonds.Create(o.Transform, 0).Held(Align.TopRight, 12f, 13f, width * 0.45f, 10f);
        card.diamonds.Align = Align.Right;
        Shape plate = Pictures.Surface(o.Transform, plateFace, "Plate").LowerStrip(Edge, PlateHeight, Edge, Edge);
        card.Name = Texts.Add(plate.Transform, "", Look.Second, name: "Name").Strip(5f, 20f, 9f, 9f).Heavy();
        card.Bar = Bar.Create(plate.Transform, BarFill.Ice).Strip(28f, 18f, 8f, 8f);
        card.Bar.TextSize = Look.Caption;
        return card;

        void Place(Graphic part, float side) => part.Held(Align.Top, 0f, middle - (side / 2f), side, side);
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

    /// <param name="picture">The picture in the middle of the card.</param>
    /// <param name="rarity">0 for common to 4 for mythic.</param>
    /// <param name="isKnown">If false, the picture is faint and has no background.</param>
    public void ShowPicture(Picture picture, int rarity, bool isKnown)
    {
        frame.Rarity = diamonds.Rarity = rarity;
        frame.IsUnknown = !isKnown;
        icon.Picture = picture;
        icon.Color = isKnown ? Color.White : Color.White.Fade(0.3f);
        Motion.Scale(icon, picture.Size.X > picture.Size.Y * 1.2f ? CarScale : 1f);
        back.Picture = Icons.Get("card-back-" + CardLook.Number(int.Clamp(rarity, 0, RarityLook.Count - 1)));
        back.Object.Active = isKnown;
        rays.Object.Active = isKnown && rarity >= Legendary;
        Name.Color = isKnown ? Palette.Text : Palette.Text2;
    }

    /// <summary>Shows progress such as "3 / 5", or only "3" if there is no next level.</summary>
    public void ShowProgress(int have, int needed)
    {
        bool isFull = needed <= 0 || have >= needed;
        Bar.Fill = isFull ? BarFill.Mint : BarFill.Ice;
        Bar.Set(isFull ? 1f : (float)have / needed);
        Bar.Text = needed > 0 ? NumberText.Of(have) + " / " + NumberText.Of(needed) : NumberText.Of(have);
    }
}
