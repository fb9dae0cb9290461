using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Engine;

/// <summary>The rewards that the player earned on earlier days, but hasn't claimed yet.</summary>
public static class YesterdaysQuests
{
    private const string Key = "QuestsOfYesterday";

    /// <summary>The waiting rewards: one entry for each kind, with the total amount.</summary>
    public static List<ChallengeReward> Due => [.. Settings.GetString(Key).Split(';').Select(Read).OfType<ChallengeReward>()];

    /// <summary>Adds the rewards of another day to those that are still waiting.</summary>
    public static void Add(IEnumerable<ChallengeReward> rewards) => Settings.SetString(Key, string.Join(';', Due.Concat(rewards)
        .GroupBy(static reward => reward.rewardType)
        .Select(static kind => string.Create(CultureInfo.InvariantCulture, $"{kind.Key}:{kind.Sum(static reward => reward.rewardAmount)}"))));

    /// <summary>Offers the rewards to the player at the next good moment. Before the quests are unlocked it does nothing.</summary>
    public static void Offer()
    {
        if (Due.Count > 0 && ChallengeWindowController.challengesUnlocked)
            Doorbell.Ring(Visitor.YesterdaysQuests, World.Need<YesterdaysQuestsPopup>().Show, static () => Due.Count > 0);
    }

    /// <summary>Pays all waiting rewards.</summary>
    public static void Claim()
    {
        List<ChallengeReward> due = Due;
        Settings.Delete(Key);
        foreach (ChallengeReward reward in due)
            reward.ClaimReward(isStreakReward: false);
        Settings.Flush();
    }

    private static ChallengeReward? Read(string text) =>
        text.Split(':') is [var kind, var number] && Words.Read<ChallengeRewardType>(kind) is { } type
        && float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out float amount) && amount > 0f && float.IsFinite(amount)
            ? new ChallengeReward(type, amount)
            : null;
}
