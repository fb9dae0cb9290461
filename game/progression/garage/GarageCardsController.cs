using System.Collections.Generic;
using Engine;

/// <summary>A row with all cars, to reach any of them quickly. The cards exist only while the row is shown.</summary>
public sealed class GarageCardsController : Component
{
    private const float Gap = 8f;

    /// <summary>How long the row takes to slide to a car.</summary>
    private const float SlideSeconds = 0.4f;

    private readonly List<GarageCarCard> cards = [];
    private GarageController garage = null!;
    private ScrollView scroll = null!;
    private ScrollRectEnsureVisible centring = null!;

    public static GarageCardsController Build(Transform parent, GarageController garage)
    {
        SceneObject o = SceneObject.Ui(nameof(GarageCardsController), parent);
        o.Add<Mask>();
        SceneObject content = SceneObject.Ui("Cards", o.Transform);
        content.Rect.Place(new(0f, 0.5f), new(0f, 0.5f), default, Look.Px(540f, GarageCarCard.Height));
        Row row = content.Add<Row>();
        row.Spacing = Look.Px(Gap);
        row.FitsContent = true;
        // The first and the last car can stand in the middle, too.
        row.PaddingLeft = row.PaddingRight = Look.Px((540f - GarageCarCard.Width) / 2f);
        var all = o.Add<GarageCardsController>();
        all.garage = garage;
        all.scroll = o.Add<ScrollView>();
        all.scroll.Content = content.Rect;
        all.scroll.Horizontal = true;
        all.scroll.Vertical = false;
        // The row shall stop at a car, not wherever inertia would take it.
        all.scroll.Inertia = false;
        all.centring = o.Add<ScrollRectEnsureVisible>();
        all.centring.animTime = SlideSeconds;
        all.centring.centerPoint = o.Rect;
        all.centring.stops = () => all.cards.ConvertAll(static card => card.Rect).ToArray();
        o.Active = false;
        return all;
    }

    /// <summary>The show order of the car on the turntable; 0 while the row is hidden.</summary>
    public int GetActiveID() => cards.Find(static card => card.activeCar)?.showOrder ?? 0;

    public void Toggle()
    {
        Object.Active = !Object.Active;
        garage.ShowHint(!Object.Active);
    }

    /// <summary>Slides to the car that is on the turntable now.</summary>
    public void Follow() => Centre(instant: false);

    /// <summary>Creates the cards again after a car has changed.</summary>
    public void Refresh()
    {
        if (!Object.ActiveInTree)
            return;
        OnDisabled();
        OnEnabled();
    }

    /// <summary>Brings a car into the middle and onto the turntable.</summary>
    public void SetGarageCar(GarageCarCard card) => garage.SetCurrentCar(card.carID, card.showOrder);

    protected override void OnEnabled()
    {
        for (int order = 1; order < CarContainer.Instance.GetCarsCount(); order++)
        {
            int car = CarContainer.Instance.GetIDByOrder(order);
            if (car < 0)
                continue;
            GarageCarCard card = GarageCarCard.Create(scroll.Content!, car, order);
            card.Clicked += () => SetGarageCar(card);
            cards.Add(card);
        }
        // The cards only get their places in the next frame.
        CallLater(() => Centre(instant: true), 0f);
    }

    protected override void OnDisabled()
    {
        centring.EndAnimation(false);
        foreach (GarageCarCard card in cards)
            card.Object.Destroy();
        cards.Clear();
    }

    private void Centre(bool instant)
    {
        foreach (GarageCarCard card in cards)
        {
            card.activeCar = card.showOrder == garage.currentCarShowOrder;
            if (card.activeCar)
                centring.CenterOnItem(card.Rect, instant);
        }
    }
}
