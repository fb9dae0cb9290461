using System;

/// <summary>The player's cars; there is only the first one yet, which gives no bonus.</summary>
public sealed class CarManager
{
    private static CarManager? instance;

    public static event Action? OnCarBonusChanged;

    public static CarManager Instance => instance ??= new CarManager();

    public static void Init() => OnCarBonusChanged?.Invoke();

    public int GetCurrentCarID() => 0;

    public float GetBonus(CarBonusType type) => type == CarBonusType.BonusCollectCurrency ? 1f : 0f;

    /// <summary>Counts the cars that were won; the first one is not among them.</summary>
    public int GetUnlockCarsCount() => 0;

    public bool IsCarUnlock(int id) => id == 0;

    public bool SetCurrentCar(int id) => id == 0;

    public void UnlockCar(int id)
    {
    }

    public int GetBlueprints(int id) => 0;

    public int GetMissingBlueprints(int id) => 0;

    /// <summary>Surplus goes to another car or to the garage.</summary>
    /// <returns>0 when all stayed with the car, else the car that took the surplus; -1 for the garage.</returns>
    public int AddBlueprints(int id, int value) => 0;

    public void LoadCarsBlueprints()
    {
    }

    public int StarsUnlocked(int id) => 0;
}
