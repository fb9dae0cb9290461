using System;
using System.Collections.Generic;
using System.Globalization;

/// <summary>The crew: the hired members, their levels and their bonuses. The player keeps them in every ascend.</summary>
public static partial class AscendManager
{
    private const string LevelKey = "AscendUpgradeLv";

    /// <summary>The levels of the hired members, by id.</summary>
    private static readonly Dictionary<int, int> ownedAscends = [];

    /// <summary>The ids of the hired members in the order of hiring, each followed by a semicolon.</summary>
    private static readonly Saved<string> savedOrder = new("AscendOrder", "");

    private static List<int> ascendOrder = [];

    static AscendManager() => PlayerPrefsController.Replaced += static () =>
    {
        LoadOwnedAscends();
        LoadAscendOrder();
    };

    public static int AscendsMaxCount { get; } = Enum.GetValues<AscendType>().Length;

    private static AscendUpgradeContainer Levels => AscendUpgradeContainer.Instance;

    private static AscendParametersDataContainer Prices => AscendParametersDataContainer.Instance;

    public static void Init()
    {
        LoadOwnedAscends();
        LoadAscendOrder();
        Prices.Load();
        Levels.Load();
        PlayerAmountController.Instance.startGift = static unit => unit is UnitType.Soft or UnitType.Collect ? GetAscendBonus(AscendType.maxCritNitro) : 0;
    }

    public static void LoadOwnedAscends()
    {
        ownedAscends.Clear();
        for (int id = 1; id <= AscendsMaxCount; id++)
        {
            if (SavedLevel(id).Value is > 0 and int level)
                ownedAscends.Add(id, level);
        }
    }

    /// <summary>Reads the order of hiring. Hired members that are missing in a damaged list come last.</summary>
    public static void LoadAscendOrder()
    {
        ascendOrder = [];
        foreach (string text in savedOrder.Value.Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            if (int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int id) && ownedAscends.ContainsKey(id) && !ascendOrder.Contains(id))
                ascendOrder.Add(id);
        }
        foreach (int id in GetOwnedAscendUpgradesIds())
        {
            if (!ascendOrder.Contains(id))
                ascendOrder.Add(id);
        }
    }

    public static void SaveAscendOrder()
    {
        savedOrder.Value = string.Concat(ascendOrder.ConvertAll(static id => id.ToString(CultureInfo.InvariantCulture) + ";"));
        PlayerPrefsController.SaveAll();
    }

    public static void SetAscendUpgradeLv(int id, int lv)
    {
        ownedAscends[id] = lv;
        SavedLevel(id).Value = lv;
        if (!ascendOrder.Contains(id))
            ascendOrder.Add(id);
        SaveAscendOrder();
    }

    public static void DeleteAscendUpgrade(int id)
    {
        PlayerPrefsController.DeleteKey(Key(id), true);
        PlayerPrefsController.SaveAndSend();
    }

    /// <summary>0 if the member isn't hired.</summary>
    public static int GetAscendUpgradeLv(int id) => ownedAscends.GetValueOrDefault(id);

    public static bool HasAscendMember(int id) => ownedAscends.ContainsKey(id);

    public static bool HasAscendMember(AscendType type) => HasAscendMember((int)type);

    public static int GetOwnedAscendsCount() => ownedAscends.Count;

    public static List<int> GetOwnedAscendUpgradesIds() => Ids(HasAscendMember);

    /// <summary>The members that a hire can draw. It never draws SlowerCritNitroLoss: only a welcome pack could contain that one, and none does now.</summary>
    public static List<int> GetNotOwnedAscendUpgradesIds() => Ids(static id => !HasAscendMember(id) && id != (int)AscendType.SlowerCritNitroLoss);

    /// <summary>The number of members that are hired or can be drawn.</summary>
    public static int GetCrewSize() => GetOwnedAscendsCount() + GetNotOwnedAscendUpgradesIds().Count;

    public static AscendBase GetAscendBaseById(int id)
    {
        int level = GetAscendUpgradeLv(id);
        return new AscendBase((AscendType)id, level, GetUpgradeCost(id, level + 1), GetAscendBonus((AscendType)id), GetAscendBonus(id, level + 1));
    }

    /// <summary>All hired members, in the order of hiring.</summary>
    public static List<AscendBase> GetAscends() => ascendOrder.ConvertAll(GetAscendBaseById);

    /// <summary>The highest level that can be bought for a member. Its card can add further levels.</summary>
    public static int GetMaxLevel(int id) => Levels.GetMaxLevel(id) + 1;

    /// <summary>The bonus of a member, with the levels that its card adds; 0 if the member isn't hired.</summary>
    public static float GetAscendBonus(AscendType type) => GetAscendBonus((int)type, LevelWithCard((int)type));

    public static float GetAscendBonusByType(AscendType type) => GetAscendBonus(type);

    public static float GetAscendBonus(int id, int lv) => Levels.GetUpgradeBonusValue(id, lv);

    /// <summary>The share that the crew adds to what an ascend pays.</summary>
    public static float GetAscendBonus() => GetAscendBonus(AscendType.MoreAscendResource);

    public static float GetAscendCostBonus() => GetAscendBonus(AscendType.LessUpgradeCost);

    public static float GetAscendUpgradeBonusSoft(int id, int lv) => Levels.GetUpgradeBonusGold(id, lv);

    public static float GetAscendUpgradeBonusSoft(int id) => GetAscendUpgradeBonusSoft(id, LevelWithCard(id));

    public static float GetAscendUpgradeBonusSoftForNextLevel(int id) => GetAscendUpgradeBonusSoft(id, LevelWithCard(id) + 1);

    /// <summary>The share that the crew adds to the cash for overtaken opponents. It is never stored, because cards change it, too.</summary>
    public static float GetSoftBonus()
    {
        float sum = 0f;
        foreach ((int id, int level) in ownedAscends)
            sum += GetAscendUpgradeBonusSoft(id, InTable(id, level + (int)CardManager.Instance.GetBonus(CardType.Epic, id)));
        return sum;
    }

    /// <summary>The levels of a member and of its card together; 0 if the member isn't hired.</summary>
    public static int LevelWithCard(int id) =>
        ownedAscends.TryGetValue(id, out int level) ? InTable(id, level + CardManager.Instance.GetLevel(CardType.Epic, id)) : 0;

    /// <summary>Levels above the table's last one count as the last. A newer version on another computer may have more levels.</summary>
    private static int InTable(int id, int level) => Math.Min(level, Levels.GetUpgradesCount(id));

    private static int GetUpgradeCost(int id, int level) => Levels.GetUpgradeCost(id, level);

    private static List<int> Ids(Predicate<int> which)
    {
        var ids = new List<int>();
        for (int id = 1; id <= AscendsMaxCount; id++)
        {
            if (which(id))
                ids.Add(id);
        }
        return ids;
    }

    private static string Key(int id) => LevelKey + id.ToString(CultureInfo.InvariantCulture);

    private static Saved<int> SavedLevel(int id) => new(Key(id), 0);
}
