using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Engine;

/// <summary>What was done before noon and never claimed. It is kept until the player has time to take it, and then paid once.</summary>
public static class YesterdaysQuests
{
    private const string Key = "QuestsOfYesterday";

    /// <summary>Each kind once, with all that is due of it.</summary>
    public static List<ChallengeReward> Due => [.. Settings.GetString(Key).Split(';').Select(Read).OfType<ChallengeReward>()];

    /// <summary>Another day has ended. What is still due of the days before stays.</summary>
    public static void Add(IEnumerable<ChallengeReward> rewards) => Settings.SetString(Key, string.Join(';', Due.Concat(rewards)
        .GroupBy(static reward => reward.rewardType)
        .Select(static kind => string.Create(CultureInfo.InvariantCulture, $"{kind.Key}:{kind.Sum(static reward => reward.rewardAmount)}"))));

    /// <summary>Lets the player have it at the next good moment, once he knows that there are quests.</summary>
    public static void Offer()
    {
        if (Due.Count > 0 && ChallengeWindowController.challengesUnlocked)
            Doorbell.Ring(Visitor.YesterdaysQuests, World.Need<YesterdaysQuestsPopup>().Show, static () => Due.Count > 0);
    }

    /// <summary>Pays everything and forgets it.</summary>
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
