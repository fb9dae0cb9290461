using Engine;
using Quorvi.Localization;

/// <summary>What a set improves, as a picture, in words and as a share with its sign.</summary>
public static class SetLook
{
    /// <summary>One picture for each <see cref="SetReward"/>.</summary>
    private static readonly PictureTable pictures = new(
        "goal-power", "bonus-away", "cash", "part-engine", "goal-skill", "ascend", "goal-cup", "bonus-truck", "cash-case", "bonus-boss-time",
        "bonus-cooldown", "guild", "bonus-farewell", "bonus-hire", "bonus-training");

    public static Picture PictureOf(SetReward reward) => pictures[(int)reward];

    public static string NameOf(SetReward reward) => LocalizationManager.GetText("set_" + CardLook.Number((int)reward + 1));

    /// <summary>A share such as "+20%". Prices and waiting times have a minus, because they fall.</summary>
    public static string Share(SetReward reward, float share)
    {
        bool falls = reward is SetReward.part_upgrade_cost or SetReward.skill_upgrade_cost or SetReward.cooldown_all
            or SetReward.crew_fire_cost or SetReward.crew_hire_cost or SetReward.crew_upgrade_cost;
        return PercentText.Of((share == 0f ? "" : falls ? "\u2212" : "+") + NumberText.Of(share * 100f, "0.##"));
    }
}
