/// <summary>A car that players can collect, as the table has it: what it costs, and what it gives.</summary>
public sealed class CarData
{
    public required int id;
    public required int carTier;

    /// <summary>Its place in the garage, from 1. A car with 0 isn't shown there.</summary>
    public required int showOrder;
    public required string name;

    /// <summary>Blueprints that unlock it.</summary>
    public required int blueprintAmount;

    /// <summary>Diamonds for a missing blueprint.</summary>
    public required BigNumber cost;
    public required BonusData[] bonus;
    public required StarBonusData[] starBonus;

    /// <summary>Its chance when a blueprint of any car is drawn.</summary>
    public required float shopChance;

    /// <summary>Its chance when a blueprint of its tier is drawn.</summary>
    public required float tierPackChance;
    public required BigNumber sellValueHard;

    /// <summary>Not 0 for a special car. Diamonds can't buy its blueprints directly.</summary>
    public required int duplicatedBluprintsRequired;

    /// <summary>The special car that gets the surplus blueprints of this one; 0 for none.</summary>
    public required int duplicatedBluprintsCarId;

    /// <summary>A bonus of the car. For Performance, IdleGold and BonusCollectCurrency the value is a factor, for other types a share.</summary>
    public readonly record struct BonusData(CarBonusType Type, float Value);

    /// <summary>What a star adds, and the blueprints that it takes.</summary>
    public readonly record struct StarBonusData(CarBonusType Type, float Value, int BlueprintAmount);
}
