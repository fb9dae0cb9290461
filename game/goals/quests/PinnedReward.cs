using System.Collections.Generic;
using Engine;

/// <summary>A randomly drawn reward. Its type stays the same until <see cref="Reset"/>.</summary>
internal sealed class PinnedReward(string savedKey)
{
    /// <summary>The drawn reward. If the variant no longer has one of that type, the player gets the variant's diamonds instead.</summary>
    public ChallengeReward Get(List<ChallengeReward> rewards, ChallengeConfigType variant)
    {
        List<ChallengeReward> offered = rewards.FindAll(reward => reward.configType == variant);
        if (offered.Count == 0)
            return ChallengeReward.Spare;
        if (Words.Read<ChallengeRewardType>(Settings.GetString(savedKey)) is not { } type)
        {
            type = offered[Rng.Range(0, offered.Count)].rewardType;
            Settings.SetString(savedKey, type.ToString());
            Settings.Flush();
        }
        return offered.Find(reward => reward.rewardType == type) ?? offered.Find(reward => reward.rewardType == ChallengeRewardType.hard) ?? ChallengeReward.Spare;
    }

    public void Reset() => Settings.Delete(savedKey);
}
