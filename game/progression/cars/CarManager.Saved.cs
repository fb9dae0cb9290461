/// <content>What older saved states bring along.</content>
public sealed partial class CarManager
{
    private readonly Saved<bool> blueprintsKnown = new("newGarageLoaded", false);
    private readonly Saved<bool> specialCarsKnown = new("newPremiumCarsSystemLoaded", false);

    /// <summary>Settles what older versions left: cars from before there were blueprints, and special cars from before there were stars.</summary>
    public void LoadCarsBlueprints()
    {
        bool isOld = !blueprintsKnown.Value;
        for (int id = 1; id < Table.GetCarsCount(); id++)
        {
            if (Of(id) is not { } car)
                continue;
            if (isOld && car.IsUnlocked)
                car.Blueprints = 0;
            if (!specialCarsKnown.Value && car.IsUnlocked && Table.IsSpecialCar(id))
                car.Stars = MostStars;
        }
        blueprintsKnown.Value = true;
        specialCarsKnown.Value = true;
        if (isOld)
            PlayerPrefsController.SaveAll();
    }

    /// <summary>Players from before the first own car was part of a tutorial get it, and so do those whose tutorial had to do without it.</summary>
    public void LoadCarsLockStatus()
    {
        bool isOwed = TutorialController.IsOwnCarOwed || (AdRewardController.Instance.GetSessionNumber() > 1 && !TutorialController.carsStarted.Value);
        if (!TaskTutorialController.newTutorialEnabled && isOwed && !IsCarUnlock(1))
            UnlockCar(1);
    }

    /// <summary>Nobody goes on driving the first car who owns a better one.</summary>
    public void LoadCurrentCarID()
    {
        if (!TaskTutorialController.newTutorialEnabled && !TutorialController.IsOwnCarOnItsWay && currentCar.Value == 0 && IsCarUnlock(1))
            currentCar.Value = 1;
    }
}
