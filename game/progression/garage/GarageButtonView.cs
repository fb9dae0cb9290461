using Engine;

/// <summary>Shows the player's current car, in its paint, on the button that opens the garage.</summary>
public sealed class GarageButtonView : Component
{
    private SideButton? entrance;

    public static GarageButtonView? instance => World.One<GarageButtonView>();

    public void SetCarIcon(int carId)
    {
        // Null as long as the button has never been visible. OnStart shows the car when the button appears.
        if (entrance != null)
            entrance.Icon.Picture = SpriteHolder.instance.GetCarIcon(carId);
    }

    protected override void OnCreated()
    {
        entrance = Object.Need<SideButton>();
        entrance.Icon.Held(Align.Center, 0f, 0f, 48f, 36f);
        CarManager.OnCarBonusChanged += ShowCurrentCar;
    }

    protected override void OnStart() => ShowCurrentCar();

    protected override void OnDestroyed() => CarManager.OnCarBonusChanged -= ShowCurrentCar;

    private void ShowCurrentCar() => SetCarIcon(CarManager.Instance.GetCurrentCarID());
}
