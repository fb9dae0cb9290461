using System;
using System.Collections.Generic;

/// <summary>The table of blueprint packs for one car each, and the events that put them on sale.</summary>
public sealed class BlueprintSpecialPackContainer : ContentContainer
{
    private static BlueprintSpecialPackContainer? instance;

    private readonly List<BlueprintSpecialPack> packs = [];

    private BlueprintSpecialPackContainer() => contentName = "special_blueprint_boxes_parameters";

    public static IReadOnlyList<BlueprintSpecialPack> Packs => Loaded(instance ??= new BlueprintSpecialPackContainer()).packs;

    /// <summary>Puts a car's pack on sale, because the player now needs blueprints for the car's next star.</summary>
    public static void UnlockCarCondition(int carId) => Find(carId)?.SpecialPackActivated();

    /// <summary>
    /// Puts a car's pack on sale if few blueprints are missing to unlock the car or its next star, but not again until the car gets a star.
    /// </summary>
    public static void CheckMissingBlueprintsCondition(int carId)
    {
        if (Find(carId) is not { } pack)
            return;
        int missing = CarManager.Instance.MissingBlueprints(carId);
        if (missing <= 0 || missing > pack.missingBlueprintsCondition || pack.IsMissingBpConditionUsed())
            return;
        pack.SetMissingBpConditionUsed();
        pack.SpecialPackActivated();
    }

    /// <summary>Takes a car's pack off sale, because the car is complete.</summary>
    public static void DeactivateBlueprintPack(int carId) => Find(carId)?.Deactivate();

    protected override void ReadRow(Cells row)
    {
        int sure = row.Int(3);
        packs.Add(new BlueprintSpecialPack
        {
            id = row.Int(0),
            hardCost = row.Big(1),
            guaranteeBpId = row.Int(2),
            guaranteeBpAmount = sure,
            randomBpCount = Math.Max(row.Int(4) - sure, 0),
            bpTierChances = [row.Float(5), row.Float(6), row.Float(7), row.Float(8)],
            activeTime = TimeSpan.FromMinutes(row.Double(9)),
            missingBlueprintsCondition = row.Int(10),
        });
    }

    /// <summary>The pack of a car. Special cars have none.</summary>
    private static BlueprintSpecialPack? Find(int carId)
    {
        if (CarContainer.Instance.IsSpecialCar(carId))
            return null;
        foreach (BlueprintSpecialPack pack in Packs)
        {
            if (pack.guaranteeBpId == carId)
                return pack;
        }
        return null;
    }
}
