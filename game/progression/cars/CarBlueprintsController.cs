using System.Collections.Generic;
using Engine;

/// <summary>Draws blueprints: which car gets the next one is a matter of chance.</summary>
public sealed class CarBlueprintsController
{
    private static CarBlueprintsController? instance;

    public static CarBlueprintsController Instance => instance ??= new CarBlueprintsController();

    public void Load() => CarContainer.Instance.Load();

    /// <summary>Adds a blueprint of a random car.</summary>
    public int RandomBlueprintReward() => RandomBlueprintReward(0);

    /// <summary>Adds a blueprint of a random car of this tier; 0 means any tier.</summary>
    /// <returns>The drawn car. If it needs no more blueprints: its special car, or <see cref="CarManager.ToGarage"/>.</returns>
    public int RandomBlueprintReward(int tier)
    {
        int car = Draw(tier);
        int elsewhere = CarManager.Instance.AddBlueprints(car, 1);
        return elsewhere != 0 ? elsewhere : car;
    }

    /// <summary>Draws and adds blueprints of this tier; 0 means any tier.</summary>
    /// <returns>The result of <see cref="RandomBlueprintReward(int)"/> for each of them.</returns>
    public List<int> Draw(int tier, int amount)
    {
        var cars = new List<int>(amount);
        for (int i = 0; i < amount; i++)
            cars.Add(RandomBlueprintReward(tier));
        return cars;
    }

    /// <summary>Draws and adds blueprints of this tier, then opens their box. Tier 0 means any tier.</summary>
    public void AddCarBlueprints(int tierId, int amount) => ShowBox(tierId, Draw(tierId, amount));

    public void AddSpecificCarBlueprints(int carId, int amount)
    {
        CarManager.Instance.AddBlueprints(carId, amount);
        var cars = new List<int>();
        for (int i = 0; i < amount; i++)
            cars.Add(carId);
        ShowBox(CarContainer.Instance.GetCarTier(carId), cars);
    }

    /// <summary>Opens a box that shows blueprints. The caller has already added them.</summary>
    public static void ShowBox(int boxId, IReadOnlyList<int> cars)
    {
        if (cars.Count == 0 || PremiumShopController.instance?.blueprintPackBoxAnimation is not { } box)
            return;
        box.InstantiateBlueprintBox(boxId, cars);
        BlueprintAnimationContainer.Forget();
    }

    /// <summary>Chooses a car at random, by the weights in the table. Returns 0 if no car has a weight.</summary>
    private static int Draw(int tier)
    {
        CarContainer table = CarContainer.Instance;
        float all = 0f;
        for (int id = 1; id < table.GetCarsCount(); id++)
            all += Chance(id);
        float at = Rng.Value * all;
        int last = 0;
        for (int id = 1; id < table.GetCarsCount(); id++)
        {
            if (Chance(id) <= 0f)
                continue;
            last = id;
            at -= Chance(id);
            if (at < 0f)
                break;
        }
        return last;

        float Chance(int id) => tier == 0 ? table.GetShopChance(id) : table.GetTierChance(id, tier);
    }
}
