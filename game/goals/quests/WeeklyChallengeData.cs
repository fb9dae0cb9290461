/*
 * Loads the possible weekly rewards from the "weekly_challenges" table and settles which one
 * applies this week. GetActualReward picks through thisWeek from the loaded list, by configType,
 * and ClaimReward pays what that returns.
 */
using System.Collections.Generic;

/// <summary>The reward of a full week of quests, drawn again each week.</summary>
public sealed class WeeklyChallengeData : ContentContainer
{
    private static readonly ConfigVariant variant = new("WeeklyRewardConfigType", "weeklyRewardConfigType");
    private static readonly PinnedReward thisWeek = new("WeeklyRewardType");
    private static WeeklyChallengeData? instance;

    public readonly List<ChallengeReward> weeklyReward = [];

    private WeeklyChallengeData() => contentName = "weekly_challenges";

    public static WeeklyChallengeData Instance => Loaded(instance ??= new WeeklyChallengeData());

    public static ChallengeConfigType configType => variant.Value;

    public static ChallengeReward GetActualReward() => thisWeek.Get(Instance.weeklyReward, configType);

    public static void ClaimReward() => GetActualReward().ClaimReward(isStreakReward: true);

    /// <summary>
    /// WeeklyChallengeController calls this only once the prize was claimed. ClaimReward looks the
    /// reward up again, so a reset between showing and paying could change what is paid.
    /// </summary>
    public static void Reset()
    {
        thisWeek.Reset();
        variant.Reset();
    }

    protected override void ReadRow(Cells row) => weeklyReward.Add(new ChallengeReward(row, 2, row.Word<ChallengeConfigType>(0)));
}
