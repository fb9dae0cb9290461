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
}
