using System;
using Engine;

/// <summary>Keeps one amount of each kind in the saved state.</summary>
public static class UnitsDataController
{
    private static readonly string[] keys = Array.ConvertAll(Enum.GetNames<UnitType>(), static name => name + "eNotationAmount");

    public static BigNumber LoadBigNumber(UnitType unitType, string defaultENotationAmount) =>
        new(PlayerPrefsController.GetString(keys[(int)unitType], defaultENotationAmount));

    /// <summary>Saves an amount. One that is no number any more is left out: the last good one stays.</summary>
    public static void SaveBigNumber(BigNumber unitAmount, UnitType unitType)
    {
        if (unitAmount.IsFinite)
            PlayerPrefsController.SetString(keys[(int)unitType], unitAmount.GetSaveFormat());
        else
            Log.Error($"The {unitType} amount came to {unitAmount} and was not saved.");
    }
}
