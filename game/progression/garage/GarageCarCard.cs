/*
 * Builds one card for the row of cars that GarageCardsController shows. Create reads ownership,
 * stars and picture once, so a card doesn't follow later changes; the controller destroys the
 * cards and creates them again instead. After that, only activeCar changes, and with it the card's
 * surface.
 */
using System.Globalization;
using Engine;

/// <summary>A car in the row of all cars: picture, name, and stars or a padlock.</summary>
public sealed class GarageCarCard : Button
{
    public const float Width = 128f;
    public const float Height = 116f;

    private Shape face = null!;

    /// <summary>
    /// The place in the row, which can differ from the car's id. GetIDByOrder leads from one to the
    /// other.
    /// </summary>
    public int showOrder { get; private set; }

    public int carID { get; private set; }

    public bool activeCar
    {
        get;
        set
        {
            // Needs face, which Create assigns before it returns the card.
            field = value;
            face.Surface = value ? Surfaces.MilestoneRow : Surfaces.Row;
        }
    }

    public static GarageCarCard Create(Transform parent, int car, int order)
    {
        Shape face = Pictures.Panel(parent, Surfaces.Row, "Car" + car.ToString(CultureInfo.InvariantCulture)).Sized(Width, Height);
        var card = face.Object.Add<GarageCarCard>();
        face.Object.Add<GlobalButtonSound>();
        card.face = face;
        card.carID = car;
        card.showOrder = order;
        bool isMine = CarManager.Instance.IsCarUnlock(car);
        // The sign is only a start; the car's own picture replaces it at once.
        Image picture = Pictures.Icon(face.Transform, "car-profile", name: "Picture").Strip(7f, 66f, 8f, 8f);
        picture.Picture = SpriteHolder.instance.GetCarIcon(car);
        picture.Color = isMine ? Color.White : Color.White.Fade(0.45f);
        Label title = Texts.Add(face.Transform, "", Look.Caption, isMine ? null : Palette.Text2, Align.Center, "Name").Strip(74f, 19f, 6f, 6f).Heavy();
        title.Text = CarContainer.Instance.TitleOf(car);
        if (isMine)
            Stars.Create(face.Transform, CarManager.Instance.StarsUnlocked(car), CarManager.MostStars).Held(Align.Bottom, 0f, 8f, 48f, 14f);
        else
            Pictures.Icon(face.Transform, "lock-simple", Palette.Text2, "Locked").Held(Align.Bottom, 0f, 6f, 16f, 16f);
        return card;
    }
}
