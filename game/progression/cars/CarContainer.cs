using System;
using System.Collections.Generic;
using System.Globalization;
using Quorvi.Localization;

/// <summary>The table of the player's cars. Their shapes are in world/cars.tsv, in the same order.</summary>
public sealed class CarContainer : ContentContainer
{
    private static CarContainer? instance;

    private readonly List<CarData?> cars = [];

    private CarContainer() => contentName = "car_parameters";

    public static CarContainer Instance => Loaded(instance ??= new CarContainer());

    /// <summary>All cars by their id. A row that could not be read is null here.</summary>
    public IReadOnlyList<CarData?> GetCars() => cars;

    public int GetCarsCount() => cars.Count;

    /// <summary>Whether the table has any car that can be won. Car 0 can't be won, because every player has it.</summary>
    public bool HasCarsToWin() => cars.FindLastIndex(static car => car != null) > 0;

    public int GetCount() => cars.Count;

    public CarData? GetCar(int id) => id >= 0 && id < cars.Count ? cars[id] : null;

    public int GetCarTier(int id) => Math.Max(GetCar(id)?.carTier ?? 1, 1);

    public BigNumber GetCost(int id) => GetCar(id)?.cost ?? 0;

    /// <summary>How many blueprints unlock a car.</summary>
    public int GetBlueprint(int id) => GetCar(id)?.blueprintAmount ?? 0;

    public string Getname(int id) => GetCar(id)?.name ?? "";

    /// <summary>The name in the player's language, or that in the table if there is no translation.</summary>
    public string TitleOf(int id) => LocalizationManager.Get(string.Create(CultureInfo.InvariantCulture, $"garage_car_name{id}"))?.Text ?? Getname(id);

    public int GetShowOrder(int id) => GetCar(id)?.showOrder ?? 0;

    public CarData.BonusData[] GetBonus(int id) => GetCar(id)?.bonus ?? [];

    public CarData.StarBonusData[] GetStarBonus(int id) => GetCar(id)?.starBonus ?? [];

    public float GetShopChance(int id) => GetCar(id)?.shopChance ?? 0f;

    public float GetTierChance(int id, int tier) => GetCar(id) is { } car && GetCarTier(id) == tier ? car.tierPackChance : 0f;

    public BigNumber GetSellPrice(int id) => GetCar(id)?.sellValueHard ?? 0;

    public int GetDuplicatedBlueprintsReq(int id) => GetCar(id)?.duplicatedBluprintsRequired ?? 0;

    /// <summary>The special car that gets the surplus blueprints of this one; 0 for none.</summary>
    public int GetSpecialCarId(int id) => GetCar(id)?.duplicatedBluprintsCarId ?? 0;

    public bool IsSpecialCar(int id) => GetDuplicatedBlueprintsReq(id) != 0;

    /// <summary>The id of the car at a place in the garage, or -1 if there is none.</summary>
    public int GetIDByOrder(int order) => cars.FindIndex(car => car?.showOrder == order);

    /// <summary>How many blueprints unlock the car or, later, its next star; 0 for a complete car.</summary>
    public int GetMaxBlueprints(int id)
    {
        CarData.StarBonusData[] stars = GetStarBonus(id);
        int has = CarManager.Instance.StarsUnlocked(id);
        return has >= stars.Length ? 0 : CarManager.Instance.IsCarUnlock(id) ? stars[has].BlueprintAmount : GetBlueprint(id);
    }

    public int GetAllBlueprintsRequired(int id)
    {
        int all = GetBlueprint(id);
        foreach (CarData.StarBonusData star in GetStarBonus(id))
            all += star.BlueprintAmount;
        return all;
    }

    protected override void ReadRow(Cells row)
    {
        if (row.Int(0) != row.Index)
            throw row.Fault(0, $"is {row.Int(0)}, but a car's id must be the number of its row, {row.Index}");
        var car = new CarData
        {
            id = row.Int(0),
            carTier = row.Int(2),
            showOrder = row.Int(3),
            name = row.Text(4),
            blueprintAmount = row.Int(5),
            cost = row.Big(6),
            bonus = [Bonus(row, 7), Bonus(row, 9), Bonus(row, 11)],
            starBonus = [Star(row, 13), Star(row, 16), Star(row, 19)],
            shopChance = row.Float(24),
            tierPackChance = row.Float(25),
            sellValueHard = row.Big(26),
            duplicatedBluprintsRequired = row.Int(28),
            duplicatedBluprintsCarId = row.Int(29),
        };
        while (cars.Count < row.Index)
            cars.Add(null);
        cars.Add(car);
    }

    private static CarData.BonusData Bonus(Cells row, int at) => new(TypeOf(row.Text(at)), row.Float(at + 1));

    private static CarData.StarBonusData Star(Cells row, int at) => new(TypeOf(row.Text(at)), row.Float(at + 1), row.Int(at + 2));

    private static CarBonusType TypeOf(string name) => name switch
    {
        "Performance" => CarBonusType.Performance,
        "idleGold" => CarBonusType.IdleGold,
        "longerSkillDuration" => CarBonusType.LongerSkillDuration,
        "bonusCollectCurrency" => CarBonusType.BonusCollectCurrency,
        "guildPoints" => CarBonusType.GuildPoints,
        "tournamentPerformance" => CarBonusType.TournamentPerformance,
        "bonusCash" => CarBonusType.bonusCash,
        "skillCooldown" => CarBonusType.skillCooldown,
        "bonusCredits" => CarBonusType.bonusCredits,
        _ => CarBonusType.None,
    };
}
