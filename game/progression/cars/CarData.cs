/// <summary>One car of the player in its table: what it takes to have it, and what it gives.</summary>
public sealed class CarData
{
    public required int id;
    public required int carTier;

    /// <summary>Its place when the garage is leafed through; 0 never comes up there.</summary>
    public required int showOrder;
    public required string name;

    /// <summary>Blueprints that unlock it.</summary>
    public required int blueprintAmount;

    /// <summary>Diamonds for a missing blueprint.</summary>
    public required BigNumber cost;
    public required BonusData[] bonus;
    public required StarBonusData[] starBonus;

    /// <summary>Its share of the blueprints that may be of any car.</summary>
    public required float shopChance;

    /// <summary>Its share of those of its own tier.</summary>
    public required float tierPackChance;
    public required BigNumber sellValueHard;

    /// <summary>Not 0: a special car. No diamonds buy it; it lives on draws and on what other cars have too many of.</summary>
    public required int duplicatedBluprintsRequired;

    /// <summary>The special car that gets what this one has too many of; 0 for none.</summary>
    public required int duplicatedBluprintsCarId;

    /// <summary>What a car improves. Strength, earnings while away and collect points are factors, the others shares.</summary>
    public readonly record struct BonusData(CarBonusType Type, float Value);

    /// <summary>What a star adds, and the blueprints that it takes.</summary>
    public readonly record struct StarBonusData(CarBonusType Type, float Value, int BlueprintAmount);
}
