using System;
using System.Collections.Generic;
using Engine;

/// <summary>The player's cars: which there are, how far each has come, which one drives and what it gives.</summary>
public sealed partial class CarManager
{
    /// <summary>A car never has more.</summary>
    public const int MostStars = 3;

    /// <summary>Each garage level above the first adds this share of every bonus.</summary>
    private const float ShareOfLevel = 0.1f;

    private static CarManager? instance;

    private readonly List<OwnedCar> cars = [];
    private readonly Saved<int> currentCar = new("CurrentCarID", 0);

    /// <summary>Another car drives, or the saved state was read.</summary>
    public static event Action? OnCarBonusChanged;

    public static CarManager Instance => instance ??= new CarManager();

    private static CarContainer Table => CarContainer.Instance;

    public static void Init()
    {
        Instance.LoadCarsBlueprints();
        Instance.LoadCarsLockStatus();
        Instance.LoadCurrentCarID();
        OnCarBonusChanged?.Invoke();
    }

    public int GetCurrentCarID() => Table.GetCar(currentCar.Value) == null ? 0 : currentCar.Value;

    public string GetCurrentCarName() => Table.Getname(GetCurrentCarID());

    /// <summary>Drives another car; a locked one stays where it is.</summary>
    public bool SetCurrentCar(int id)
    {
        if (!IsCarUnlock(id))
            return false;
        currentCar.Value = id;
        OnCarBonusChanged?.Invoke();
        World.One<GameController>()?.UpdateFirebaseUserData();
        return true;
    }

    public bool IsCarUnlock(int id) => id == 0 || (Of(id)?.IsUnlocked ?? false);

    /// <summary>Counts the cars that were won; the first one is not among them.</summary>
    public int GetUnlockCarsCount()
    {
        int count = 0;
        for (int id = 1; id < Table.GetCarsCount(); id++)
            count += IsCarUnlock(id) ? 1 : 0;
        return count;
    }

    public int StarsUnlocked(int id) => Math.Min(Of(id)?.Stars ?? 0, MostStars);

    /// <summary>
    /// What the car that drives gives of a kind; only its first entry of that kind counts, the car's own before its stars'.
    /// Without any, 0, or a factor of 1 for collect points.
    /// </summary>
    public float GetBonus(CarBonusType type)
    {
        int id = GetCurrentCarID();
        if (Table.GetCar(id) is not { } car || Find(car, StarsUnlocked(id), type) is not { } value)
            return type == CarBonusType.BonusCollectCurrency ? 1f : 0f;
        return WithGarage(type, value);
    }

    /// <summary>A bonus with what the garage's level adds to it. A cooldown can't become shorter than the table says.</summary>
    public static float WithGarage(CarBonusType type, float value) =>
        type == CarBonusType.skillCooldown ? value : value + (value * (ShareOfLevel * (GarageManager.Instance.GetLevel() - 1)));

    private static float? Find(CarData car, int stars, CarBonusType type)
    {
        foreach (CarData.BonusData bonus in car.bonus)
        {
            if (bonus.Type == type)
                return bonus.Value;
        }
        for (int i = 0; i < stars; i++)
        {
            if (car.starBonus[i].Type == type)
                return car.starBonus[i].Value;
        }
        return null;
    }

    /// <summary>Null for car 0, which is everybody's and grows no further.</summary>
    private OwnedCar? Of(int id)
    {
        if (id <= 0 || Table.GetCar(id) == null)
            return null;
        while (cars.Count < id)
            cars.Add(new OwnedCar(cars.Count + 1));
        return cars[id - 1];
    }
}
