/// <content>Updates saves from older versions of the game.</content>
public sealed partial class CarManager
{
    private readonly Saved<bool> blueprintsKnown = new("newGarageLoaded", false);
    private readonly Saved<bool> specialCarsKnown = new("newPremiumCarsSystemLoaded", false);

    /// <summary>Updates cars that were unlocked before the game had blueprints, or stars for special cars.</summary>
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

    /// <summary>Unlocks car 1 for players who can't get it in the tutorial any more.</summary>
    public void LoadCarsLockStatus()
    {
        bool isOwed = TutorialController.IsOwnCarOwed || (AdRewardController.Instance.GetSessionNumber() > 1 && !TutorialController.carsStarted.Value);
        if (!TaskTutorialController.newTutorialEnabled && isOwed && !IsCarUnlock(1))
            UnlockCar(1);
    }

    /// <summary>Changes from car 0 to car 1 if the player has it, because it is better.</summary>
    public void LoadCurrentCarID()
    {
        if (!TaskTutorialController.newTutorialEnabled && !TutorialController.IsOwnCarOnItsWay && currentCar.Value == 0 && IsCarUnlock(1))
            currentCar.Value = 1;
    }
}
