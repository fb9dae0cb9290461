/*
 * Reads the table of streak rewards into one list per streak and tells which reward each streak
 * pays today. PinnedReward draws among the current variant's rows and saves the drawn type, so
 * repeated calls agree until Reset.
 */
using System.Collections.Generic;

/// <summary>The rewards of a day's two streaks, drawn again each day.</summary>
public sealed class DailyStreaksData : ContentContainer
{
    private static readonly ConfigVariant variant = new("DailyStreaksConfigType", "dailyStreaksConfigType");
    private static readonly PinnedReward today = new("DailyStreakRewardType");
    private static readonly PinnedReward todaySpecial = new("DailyStreakSpecialRewardType");
    private static DailyStreaksData? instance;

    public readonly List<ChallengeReward> dailyReward = [];
    public readonly List<ChallengeReward> dailyRewardSpecial = [];

    private DailyStreaksData() => contentName = "daily_streaks";

    public static DailyStreaksData Instance => Loaded(instance ??= new DailyStreaksData());

    public static ChallengeConfigType configType => variant.Value;

    public static ChallengeReward GetActualReward() => today.Get(Instance.dailyReward, configType);

    public static ChallengeReward GetSpecialReward() => todaySpecial.Get(Instance.dailyRewardSpecial, configType);

    /// <summary>
    /// Pays without checking or marking the claim; DailyChallengeController does both before it
    /// calls this.
    /// </summary>
    public static void ClaimReward() => GetActualReward().ClaimReward(isStreakReward: true);

    public static void ClaimRewardSpecial() => GetSpecialReward().ClaimReward(isStreakReward: true);

    /// <summary>Called when a new day begins. Forgets the drawn rewards, so that new ones are drawn.</summary>
    public static void Reset()
    {
        // BeginDay collects unclaimed rewards before this runs, because afterwards the getters
        // draw again and may return a different reward.
        today.Reset();
        todaySpecial.Reset();
        variant.Reset();
    }

    protected override void ReadRow(Cells row)
    {
        ChallengeConfigType config = row.Word<ChallengeConfigType>(0);
        // Both rewards of a row get the variant from column 0, by which PinnedReward.Get filters
        // them.
        var daily = new ChallengeReward(row, 2, config);
        var special = new ChallengeReward(row, 4, config);
        dailyReward.Add(daily);
        dailyRewardSpecial.Add(special);
    }
}
