using System.Collections.Generic;
using Engine;

/// <summary>The table of all quests, and the draw of the next one.</summary>
public sealed class DailyChallengeData : ContentContainer
{
    private static readonly ConfigVariant variant = new("ChallengeConfigType", "challengeConfigType");
    private static DailyChallengeData? instance;

    /// <summary>The rows of all variants, as they stand in the table.</summary>
    public readonly List<Challenge> challengeList = [];

    private DailyChallengeData() => contentName = "daily_challenges";

    public static DailyChallengeData Instance => Loaded(instance ??= new DailyChallengeData());

    public static ChallengeConfigType configType => variant.Value;

    /// <summary>A new week may bring another variant.</summary>
    public static void ResetConfig() => variant.Reset();

    public static Challenge? GetChallengeByType(ChallengeType type)
    {
        ChallengeConfigType config = configType;
        return Instance.challengeList.Find(row => row.configType == config && row.type == type);
    }

    public static ChallengeReward? GetReward(ChallengeType type) => GetChallengeByType(type)?.reward;

    public static void ClaimReward(ChallengeType type) => GetReward(type)?.ClaimReward(isStreakReward: false);

    /// <summary>A kind of the category; null where the table has none.</summary>
    public static ChallengeType? RandomChallengeFromCategory(ChallengeCategory category)
    {
        ChallengeConfigType config = configType;
        List<Challenge> rows = Instance.challengeList.FindAll(row => row.configType == config && row.category == category && IsDrawn(row.type));
        return rows.Count == 0 ? null : rows[Rng.Range(0, rows.Count)].type;
    }

    protected override void ReadRow(Cells row) => challengeList.Add(new Challenge(row));

    /// <summary>These would end by themselves while one plays.</summary>
    private static bool IsDrawn(ChallengeType type) =>
        type is not (ChallengeType.critical_amount or ChallengeType.beat_cash or ChallengeType.beat_standards or ChallengeType.beat_boss);
}
