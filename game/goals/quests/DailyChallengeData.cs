using System.Collections.Generic;
using Engine;

/// <summary>The table of all quests. It also draws the type of each new quest.</summary>
public sealed class DailyChallengeData : ContentContainer
{
    private static readonly ConfigVariant variant = new("ChallengeConfigType", "challengeConfigType");
    private static DailyChallengeData? instance;

    /// <summary>The rows of all variants, in the order of the table.</summary>
    public readonly List<Challenge> challengeList = [];

    private DailyChallengeData() => contentName = "daily_challenges";

    public static DailyChallengeData Instance => Loaded(instance ??= new DailyChallengeData());

    public static ChallengeConfigType configType => variant.Value;

    /// <summary>Called for a new week, which may bring another variant.</summary>
    public static void ResetConfig() => variant.Reset();

    /// <summary>The row of a quest. If the variant has none, because it can't be read, another variant's row stands in.</summary>
    public static Challenge? GetChallengeByType(ChallengeType type)
    {
        ChallengeConfigType config = configType;
        List<Challenge> rows = Instance.challengeList;
        return rows.Find(row => row.configType == config && row.type == type) ?? rows.Find(row => row.type == type);
    }

    public static ChallengeReward? GetReward(ChallengeType type) => GetChallengeByType(type)?.reward;

    public static void ClaimReward(ChallengeType type) => GetReward(type)?.ClaimReward(isStreakReward: false);

    /// <summary>A random quest type of the category; null if the table has none.</summary>
    public static ChallengeType? RandomChallengeFromCategory(ChallengeCategory category)
    {
        ChallengeConfigType config = configType;
        List<Challenge> rows = Instance.challengeList.FindAll(row => row.configType == config && row.category == category && row.amountMin > 0 && IsDrawn(row.type));
        return rows.Count == 0 ? null : rows[Rng.Range(0, rows.Count)].type;
    }

    protected override void ReadRow(Cells row) => challengeList.Add(new Challenge(row));

    /// <summary>Whether new quests can have this type.</summary>
    private static bool IsDrawn(ChallengeType type) => type switch
    {
        // These would complete themselves during normal play.
        ChallengeType.critical_amount or ChallengeType.beat_cash or ChallengeType.beat_standards or ChallengeType.beat_boss => false,
        // New players can't pay for this skill before their first ascend.
        ChallengeType.skill_usage_sponsors_cash or ChallengeType.skill_upgrade_sponsors_cash => PlayerDataController.AscendsCount > 0,
        _ => true,
    };
}
