using System.Collections.Generic;
using Engine;

/// <summary>A prize drawn from a list at the first look, which stays the same until the next draw is due.</summary>
internal sealed class PinnedReward(string savedKey)
{
    /// <summary>The prize that holds; a kind that the variant no longer pays is replaced by its diamonds.</summary>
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
