/*
 * Switches a car's controls between a hint about its blueprints and the normal buttons. The two
 * buttons belong to the caller and are only shown or hidden here, so Refresh must run again
 * whenever the car or its blueprints change.
 */
using Engine;
using Quorvi.Localization;

/// <summary>Says how to get a special car's blueprints. Replaces the buttons until the car can be unlocked.</summary>
public sealed class GarageLockerController : Component
{
    private Label text = null!;
    private ActionButton change = null!;
    private ActionButton buy = null!;

    public static GarageLockerController Build(Transform parent, ActionButton changeCarButton, ActionButton buyButton)
    {
        SceneObject o = SceneObject.Ui(nameof(GarageLockerController), parent);
        var locker = o.Add<GarageLockerController>();
        locker.change = changeCarButton;
        locker.buy = buyButton;
        locker.text = Texts.Add(o.Transform, "", Look.Second, Palette.Text2, Align.Left, "HowToWin").Filling().Wrapped();
        return locker;
    }

    public void Refresh(int carId)
    {
        // A special car leaves this state as soon as it can be unlocked, not only once it is
        // unlocked.
        bool isLocked = CarContainer.Instance.IsSpecialCar(carId) && !CarManager.Instance.IsCarUnlock(carId) && !CarManager.Instance.CanUnlockCar(carId);
        Object.Active = isLocked;
        change.Object.Active = !isLocked;
        // The buy button is only ever hidden here. For a car that isn't locked it keeps its state,
        // so the caller must decide whether to show it.
        if (isLocked)
            buy.Object.Active = false;
        if (isLocked)
            text.Text = LocalizationManager.GetText("garage_special", NumberText.Of(CarContainer.Instance.GetCarTier(carId)));
    }
}
