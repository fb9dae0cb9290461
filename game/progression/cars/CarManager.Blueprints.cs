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

    /// <summary>Whether the player has the car, or all blueprints to unlock it.</summary>
    public bool Owns(int id) => IsCarUnlock(id) || CanUnlockCar(id);

    /// <summary>Gives a car blueprints, but not more than it still needs. The surplus goes to a special car or to the garage.</summary>
    /// <returns>The first special car that has kept some of the surplus; <see cref="ToGarage"/> if there is none; 0 without a surplus.</returns>
    public int AddBlueprints(int id, int value) => Give(Shares(id, value)).Find(share => share.Car != id).Car;

    /// <summary>
    /// Who would get how many of a car's blueprints: first the car, then its special car, and at last the garage, which has the id <see cref="ToGarage"/>.
    /// </summary>
    public List<(int Car, int Count)> Shares(int id, int value)
    {
        var shares = new List<(int Car, int Count)>();
        var visited = new HashSet<int>();
        while (value > 0)
        {
            OwnedCar? car = visited.Add(id) ? Of(id) : null;
            int stays = car == null ? value : Math.Clamp(Room(id) - car.Blueprints, 0, value);
            if (stays > 0)
                shares.Add((car == null ? ToGarage : id, stays));
            value -= stays;
            id = SurplusTo(id);
        }
        return shares;
    }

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

    private List<(int Car, int Count)> Give(List<(int Car, int Count)> shares)
    {
        foreach ((int id, int count) in shares)
        {
            if (Of(id) is not { } car)
            {
                GarageManager.Instance.AddBlueprints(count);
                continue;
            }
            car.Blueprints += count;
            BlueprintAnimationContainer.AddBlueprint(id, count);
            CarNotificationController.SetNotification(id);
        }
        return shares;
    }

    /// <summary>The special car that gets a car's surplus; 0 if the car has none, or has all its stars. Then the garage gets the surplus.</summary>
    private int SurplusTo(int id) => StarsUnlocked(id) < MostStars ? Table.GetSpecialCarId(id) : 0;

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
