using System.Collections.Generic;

/// <summary>A car of the player in the table.</summary>
public sealed class CarData
{
    public List<BonusData> bonus = [];

    /// <summary>What a car improves, and by how much.</summary>
    public readonly record struct BonusData(CarBonusType Type, float Value);
}
