/*
 * Turns each row into a DailyData and finds it by day. Days count from 1, so day 1 is entry 0 of
 * the list. The getters go through Of, which gives a prize of type None for day 0 or a day past
 * the end, so callers need no range check.
 */
using System.Collections.Generic;

/// <summary>The prizes of the login calendar, one row for each day.</summary>
public sealed class DailyContainer : ContentContainer
{
    private static readonly DailyData nothing = new(DailyRewardType.None, 0f);
    private static DailyContainer? instance;

    public readonly List<DailyData> dailyList = [];

    private DailyContainer() => contentName = "daily_rewards";

    public static DailyContainer Instance => Loaded(instance ??= new DailyContainer());

    public DailyRewardType GetRewardType(int day) => Of(day).rewardType;

    public float GetReward(int day) => Of(day).reward;

    /// <summary>The prize of a day, counted from 1. A day beyond the table pays nothing.</summary>
    public DailyData Of(int day) => day >= 1 && day <= dailyList.Count ? dailyList[day - 1] : nothing;

    /// <summary>
    /// Names must match in upper and lower case too: "Soft" is known, "soft" isn't. An unknown name
    /// gives None, which pays nothing even if column 3 holds a number.
    /// </summary>
    protected override void ReadRow(Cells row) => Place(dailyList, row.Index, new DailyData(
        row.Text(2) switch
        {
            "firstSoft" => DailyRewardType.FirstSoft,
            "hard" => DailyRewardType.Hard,
            "cardPack1" => DailyRewardType.CardPack1,
            "randomBlueprint" => DailyRewardType.RandomBlueprint,
            "Soft" => DailyRewardType.Soft,
            "cardPack2" => DailyRewardType.CardPack2,
            "cardPack3" => DailyRewardType.CardPack3,
            "cardPack4" => DailyRewardType.CardPack4,
            _ => DailyRewardType.None,
        },
        row.Float(3)));
}
