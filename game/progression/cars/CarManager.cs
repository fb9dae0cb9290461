using System;
using System.Collections.Generic;
using Engine;

/// <summary>The player's cars: which are unlocked, their blueprints and stars, which one the player drives, and its bonuses.</summary>
public sealed partial class CarManager
{
    /// <summary>The most stars that a car can have.</summary>
    public const int MostStars = 3;

    /// <summary>Each garage level above the first adds this share of a bonus. Only the bonus for cooldowns doesn't grow.</summary>
    private const float ShareOfLevel = 0.1f;

    private static CarManager? instance;

    private readonly List<OwnedCar> cars = [];
    private readonly Saved<int> currentCar = new("CurrentCarID", 0);

    /// <summary>Raised when the player has changed to another car, and after the saved state was read.</summary>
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

    /// <summary>Changes to another car. Returns false if it is locked.</summary>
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

    /// <summary>The number of cars that the player has unlocked. Car 0 doesn't count.</summary>
    public int GetUnlockCarsCount()
    {
        int count = 0;
        for (int id = 1; id < Table.GetCarsCount(); id++)
            count += IsCarUnlock(id) ? 1 : 0;
        return count;
    }

    public int StarsUnlocked(int id) => Math.Min(Of(id)?.Stars ?? 0, MostStars);

    /// <summary>
    /// The current car's first bonus of this kind. If there is none: 1 for <see cref="CarBonusType.BonusCollectCurrency"/>, otherwise 0.
    /// </summary>
    public float GetBonus(CarBonusType type)
    {
        int id = GetCurrentCarID();
        if (Table.GetCar(id) is not { } car || Find(car, StarsUnlocked(id), type) is not { } value)
            return type == CarBonusType.BonusCollectCurrency ? 1f : 0f;
        return WithGarage(type, value);
    }

    /// <summary>A bonus, increased by the garage's level. Only the bonus for cooldowns stays as it is in the table.</summary>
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

    /// <summary>Null for cars that aren't in the table, and for car 0, which every player has.</summary>
    private OwnedCar? Of(int id)
    {
        if (id <= 0 || Table.GetCar(id) == null)
            return null;
        while (cars.Count < id)
            cars.Add(new OwnedCar(cars.Count + 1));
        return cars[id - 1];
    }
}
