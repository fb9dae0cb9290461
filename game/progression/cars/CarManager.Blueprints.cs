using System;
using System.Collections.Generic;

/// <content>Blueprints: where each of them lands, and what they buy.</content>
public sealed partial class CarManager
{
    /// <summary>The blueprint went to the garage's level.</summary>
    public const int ToGarage = -1;

    public int GetBlueprints(int id) => Of(id)?.Blueprints ?? 0;

    /// <summary>What the car itself still lacks.</summary>
    public int GetMissingBlueprints(int id) => Table.GetBlueprint(id) - GetBlueprints(id);

    /// <summary>What the next step still lacks, the car or a star.</summary>
    public int MissingBlueprints(int id) => Table.GetMaxBlueprints(id) - GetBlueprints(id);

    public bool CarBuyed(int id) => GetMissingBlueprints(id) <= 0;

    public bool CanUnlockStar(int id) => IsCarUnlock(id) && StarsUnlocked(id) < MostStars && Of(id) != null && MissingBlueprints(id) <= 0;

    /// <summary>A locked car that only waits to be fetched.</summary>
    public bool CanUnlockCar(int id) => Of(id) is { IsUnlocked: false } && CarBuyed(id);

    /// <summary>Gives a car blueprints, up to what its last star takes; surplus goes to its special car or to the garage.</summary>
    /// <returns>0 when all stayed with the car, else the car that took the surplus; <see cref="ToGarage"/> for the garage.</returns>
    public int AddBlueprints(int id, int value) => Add(id, value, []);

    /// <summary>Sends a car's surplus on.</summary>
    public int AddSpecialCarBlueprints(int carId, int value) => PassOn(carId, value, [carId]);

    /// <summary>Spends the blueprints of a car and unlocks it; whether there are enough is the caller's affair.</summary>
    public void UnlockCar(int id)
    {
        if (Of(id) is not { IsUnlocked: false } car)
            return;
        car.Blueprints -= Table.GetBlueprint(id);
        car.IsUnlocked = true;
        CarNotificationController.RemoveNotification(id);
    }

    /// <summary>Spends blueprints on the next star, if there are enough and there is one.</summary>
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

    /// <summary>Links of special cars that lead in a circle end in the garage.</summary>
    private int PassOn(int from, int value, HashSet<int> visited)
    {
        int target = Table.GetSpecialCarId(from);
        if (target > 0 && StarsUnlocked(from) < MostStars && !visited.Contains(target))
        {
            Add(target, value, visited);
            return target;
        }
        GarageManager.Instance.AddBlueprints(value);
        return ToGarage;
    }

    /// <summary>Blueprints that the car can still use, all stars counted.</summary>
    private int Room(int id)
    {
        int room = IsCarUnlock(id) ? 0 : Table.GetBlueprint(id);
        CarData.StarBonusData[] stars = Table.GetStarBonus(id);
        for (int i = StarsUnlocked(id); i < stars.Length; i++)
            room += stars[i].BlueprintAmount;
        return room;
    }
}
