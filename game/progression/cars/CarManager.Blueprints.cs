using System;
using System.Collections.Generic;

/// <content>Blueprints: which car gets them, and what they are spent on.</content>
public sealed partial class CarManager
{
    /// <summary>Returned in place of a car's id if the garage got the blueprint. Blueprints raise the garage's level.</summary>
    public const int ToGarage = -1;

    public int GetBlueprints(int id) => Of(id)?.Blueprints ?? 0;

    /// <summary>The blueprints that are still missing to unlock the car.</summary>
    public int GetMissingBlueprints(int id) => Table.GetBlueprint(id) - GetBlueprints(id);

    /// <summary>The blueprints that are still missing for the next step: to unlock the car, or its next star.</summary>
    public int MissingBlueprints(int id) => Table.GetMaxBlueprints(id) - GetBlueprints(id);

    public bool CarBuyed(int id) => GetMissingBlueprints(id) <= 0;

    public bool CanUnlockStar(int id) => IsCarUnlock(id) && StarsUnlocked(id) < MostStars && Of(id) != null && MissingBlueprints(id) <= 0;

    /// <summary>Whether a locked car has all its blueprints, so that the player can unlock it.</summary>
    public bool CanUnlockCar(int id) => Of(id) is { IsUnlocked: false } && CarBuyed(id);

    /// <summary>Gives a car blueprints, but not more than it still needs. The surplus goes to a special car or to the garage.</summary>
    /// <returns>The first special car that has kept some of the surplus; <see cref="ToGarage"/> if there is none; 0 without a surplus.</returns>
    public int AddBlueprints(int id, int value) => Add(id, value, []);

    /// <summary>Unlocks a car and takes the blueprints for that. It also does so if there are too few.</summary>
    public void UnlockCar(int id)
    {
        if (Of(id) is not { IsUnlocked: false } car)
            return;
        car.Blueprints -= Table.GetBlueprint(id);
        car.IsUnlocked = true;
        CarNotificationController.RemoveNotification(id);
    }

    /// <summary>Spends blueprints on the car's next star. Does nothing if <see cref="CanUnlockStar"/> is false.</summary>
    public void UnlockNextStar(int id)
    {
        if (!CanUnlockStar(id) || Of(id) is not { } car)
            return;
        car.Blueprints -= Table.GetMaxBlueprints(id);
        car.Stars++;
        CarNotificationController.RemoveNotification(id);
        if (car.Stars < MostStars)
            BlueprintSpecialPackContainer.UnlockCarCondition(id);
        else
            BlueprintSpecialPackContainer.DeactivateBlueprintPack(id);
    }

    private int Add(int id, int value, HashSet<int> visited)
    {
        if (value <= 0)
            return 0;
        if (Of(id) is not { } car)
        {
            GarageManager.Instance.AddBlueprints(value);
            return ToGarage;
        }
        visited.Add(id);
        int stays = Math.Clamp(Room(id) - car.Blueprints, 0, value);
        if (stays > 0)
        {
            car.Blueprints += stays;
            BlueprintAnimationContainer.AddBlueprint(id, stays);
            CarNotificationController.SetNotification(id);
        }
        return stays == value ? 0 : PassOn(id, value - stays, visited);
    }

    /// <summary>Passes a car's surplus to its special car. If the car has all its stars or no special car, the garage gets the surplus.</summary>
    private int PassOn(int from, int value, HashSet<int> visited)
    {
        int target = Table.GetSpecialCarId(from);
        if (target > 0 && StarsUnlocked(from) < MostStars && !visited.Contains(target))
        {
            int before = GetBlueprints(target);
            int further = Add(target, value, visited);
            return further != 0 && GetBlueprints(target) == before ? further : target;
        }
        GarageManager.Instance.AddBlueprints(value);
        return ToGarage;
    }

    /// <summary>How many blueprints the car's remaining steps need together: unlocking it, and each of its stars.</summary>
    private int Room(int id)
    {
        int room = IsCarUnlock(id) ? 0 : Table.GetBlueprint(id);
        CarData.StarBonusData[] stars = Table.GetStarBonus(id);
        for (int i = StarsUnlocked(id); i < stars.Length; i++)
            room += stars[i].BlueprintAmount;
        return room;
    }
}
