using Engine;

/// <summary>The entrance of the garage shows the car that drives, in its paint.</summary>
public sealed class GarageButtonView : Component
{
    private SideButton? entrance;

    public static GarageButtonView? instance => World.One<GarageButtonView>();

    public void SetCarIcon(int carId)
    {
        // A locked entrance has no picture of its own yet; it shows the car as soon as it opens.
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
