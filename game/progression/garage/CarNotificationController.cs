using System.Collections.Generic;
using Engine;

/// <summary>The badge of the garage, with the number of cars that the player can unlock or give a star.</summary>
public sealed class CarNotificationController : Component
{
    private const float AskSeconds = 0.5f;

    /// <summary>The cars whose new blueprints the garage marks with a badge.</summary>
    private static readonly HashSet<int> fresh = [];

    public Badge badge = null!;

    private float untilAsked;

    public static void SetNotification(int carId) => fresh.Add(carId);

    public static void RemoveNotification(int carId) => fresh.Remove(carId);

    public static bool HasNotification(int carId) => fresh.Contains(carId);

    public void Refresh()
    {
        untilAsked = AskSeconds;
        if (!TutorialController.GetCardTutorialFinish())
            return;
        int waiting = 0;
        for (int id = 1; id < CarContainer.Instance.GetCarsCount(); id++)
            waiting += CarManager.Instance.CanUnlockCar(id) || CarManager.Instance.CanUnlockStar(id) ? 1 : 0;
        badge.Count = waiting;
    }

    protected override void OnCreated() => PlayerPrefsController.Replaced += fresh.Clear;

    protected override void OnDestroyed() => PlayerPrefsController.Replaced -= fresh.Clear;

    protected override void OnStep()
    {
        untilAsked -= Time.unscaledDeltaTime;
        if (untilAsked <= 0f)
            Refresh();
    }
}
