/*
 * Draws and pays the prize of a tapped collectible. ShowReward chooses between a prize at once,
 * paid by AddInstantReward, and an offer for a video, made by ShowAdRewardPopup. An offer is kept
 * in adRewardType and SkillToReset; the popup shows it from there, and after the video AddAdReward
 * pays from the same fields, so they must not change in between. Both ways of paying count for the
 * daily challenge and announce the prize in a banner.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>The prizes of collectibles: a small one at once, or the offer of a better one for a video.</summary>
public sealed partial class TapRewardController
{
    /// <summary>The index of the banner's colour for these prizes.</summary>
    private const int BannerColor = 1;

    public RewardType rewardType;
    public InstantRewardType instantRewardType;
    public AdRewardType adRewardType;

    /// <summary>Seconds that the offered bonus lasts; null if it has no duration.</summary>
    public int? AdRewardParameter => adRewardType switch
    {
        AdRewardType.DecreaseUpgradesCost => (int)UpgradeCostDecreaseTime,
        AdRewardType.DoubleCashAd => (int)AdDoubleCashTimeToAdd,
        AdRewardType.MoreCollectorPoints => (int)MoreCollectorPointsTime,
        _ => null,
    };

    /// <summary>The skill whose cooldown the offer ends.</summary>
    public int? SkillToReset;

    /// <summary>Whether the prize is for the tap or for a video.</summary>
    public enum RewardType
    {
        Instant = 0,
        AdReward = 1,
    }

    /// <summary>What a tap gives at once.</summary>
    public enum InstantRewardType
    {
        /// <summary>
        /// AddInstantReward turns a drawn number into one of the first three values, so Cash,
        /// DoubleCash and Diamonds must stay 0 to 2.
        /// </summary>
        Cash = 0,
        DoubleCash = 1,
        Diamonds = 2,
        Skill = 3,
    }

    /// <summary>What a video gives.</summary>
    public enum AdRewardType
    {
        /// <summary>
        /// The numbers choose the popup's icon, end the ids of the texts and bound the draw in
        /// ShowAdRewardPopup. A new order would have to be carried through all three.
        /// </summary>
        RefreshSkills = 0,
        UseAllSkills = 1,
        DecreaseUpgradesCost = 2,
        DoubleCashAd = 3,
        ResetRandomSkill = 4,
        MoreCollectorPoints = 5,
    }

    /// <summary>The number of skills that can be started as a prize: all but the last one.</summary>
    private static int RunnableSkills => Math.Max(GameController.Instance.skills.Length - 1, 0);

    /// <summary>Pays what was offered for a video.</summary>
    public void AddAdReward()
    {
        // Counted here and not when the offer is made, so a refused offer doesn't count.
        DailyChallengeController.AddProgress(ChallengeType.tap_collectible, 1);
        switch (adRewardType)
        {
            case AdRewardType.RefreshSkills:
                foreach (SkillBase skill in GameController.Instance.skills)
                    skill.ResetCooldown();
                break;
            case AdRewardType.UseAllSkills:
                for (int id = 0; id < RunnableSkills; id++)
                {
                    // Level 0 is left out, so only skills that have a level are started.
                    if (SkillsManager.GetSkillLv(id) > 0)
                        GameController.Instance.ActivateSkillFromAd(id);
                }
                break;
            case AdRewardType.DecreaseUpgradesCost:
                upgradeCostDecreaseTime = upgradeCostDecreaseTime.AddSeconds(UpgradeCostDecreaseTime);
                break;
            case AdRewardType.DoubleCashAd:
                DoubleCashReward(AdDoubleCashTimeToAdd);
                break;
            // If no skill was drawn, no case matches and no cooldown is touched.
            case AdRewardType.ResetRandomSkill when SkillToReset is { } skill:
                GameController.Instance.skills[skill].ResetCooldown();
                break;
            case AdRewardType.MoreCollectorPoints:
                collectorBonusTime = collectorBonusTime.AddSeconds(MoreCollectorPointsTime);
                break;
        }
        // Offers with a duration pass it to the text: DoubleCashAd with 180 seconds uses the id
        // that ends in 3 and the number 180. The others pass no argument.
        Tell(LocalizationManager.GetText(AdTextId(adRewardType), AdRewardParameter is { } seconds ? [NumberText.Of(seconds)] : []));
    }

    internal static string AdTextId(AdRewardType type) => "tap_reward_ad_description_" + ((int)type).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Skill ids start at 0 but the text ids at 1, so skill 0 has the title skills_skill_title_1.
    /// </summary>
    internal static string SkillTitle(int id) =>
        LocalizationManager.GetText("skills_skill_title_" + (id + 1).ToString(CultureInfo.InvariantCulture));

    private static void Tell(string text) => GUIController.instance.TrophyRewardAnimation(text, BannerColor);

    private void ShowReward()
    {
        rewardType = RandomRewardType();
        if (rewardType == RewardType.Instant)
            AddInstantReward();
        else
            ShowAdRewardPopup();
    }

    /// <summary>
    /// Falls back to a prize at once when there is no connection or no video ready, so that no
    /// offer is made that can't be kept. Otherwise the chance is in percent: with 80, the draws 0
    /// to 79 pay at once and 80 to 99 lead to an offer.
    /// </summary>
    private RewardType RandomRewardType() =>
        isInstant || !ConnectivityManager.Instance.IsInternetConnected() || !AdManager.Instance.IsRewardedVideoReady()
        || instantRewardChance > Rng.Range(0, 100)
            ? RewardType.Instant
            : RewardType.AdReward;

    private void AddInstantReward()
    {
        DailyChallengeController.AddProgress(ChallengeType.tap_collectible, 1);
        Span<int> skills = stackalloc int[RunnableSkills];
        int count = 0;
        for (int id = 0; id < skills.Length; id++)
        {
            // Collects the skills that have a level and aren't running, packed at the front of the
            // buffer. Only the first count entries are valid.
            if (SkillsManager.GetSkillLv(id) > 0 && !GameController.Instance.skills[id].IsRunning)
                skills[count++] = id;
        }
        // Each ready skill and each of the three other prizes is equally likely. With two ready
        // skills the draws are 0 to 4: 0 and 1 start a skill, 2 is Cash, 3 DoubleCash and 4
        // Diamonds.
        int drawn = Rng.Range(0, count + 3);
        if (drawn < count)
        {
            instantRewardType = InstantRewardType.Skill;
            GameController.Instance.ActivateSkillFromTapReward(skills[drawn]);
            Tell(SkillTitle(skills[drawn]) + "\n" + LocalizationManager.GetText("tap_reward_activated"));
            return;
        }
        instantRewardType = (InstantRewardType)(drawn - count);
        if (instantRewardType == InstantRewardType.Cash)
            SoftReward();
        else if (instantRewardType == InstantRewardType.DoubleCash)
            DoubleCashReward(DoubleCashTimeToAdd);
        else
            HardReward();
    }

    private void SoftReward()
    {
        // The reward for the first opponent, times the normal ad reward, times the cash multiplier
        // as a whole number. The list of opponents must not be empty here.
        BigNumber reward = GameManager.RewardForOpponent(OpponentsController.Instance.opponents[0].opponent)
            * AdRewardContainer.Instance.GetNormalReward().amount * (long)GameController.Instance.CashMultiplier;
        PlayerAmountController.Instance.forceUpdate = true;
        PlayerAmountController.Instance.SoftAmount += reward.FloorRoundedValue();
        ProgressBarController.instance.PlayCash();
        Tell(LocalizationManager.GetText("collectible_reward_soft_title", reward.GetAmount()));
        // A second time on purpose: the cash of a collectible flies with twice as many coins.
        ProgressBarController.instance.PlayCash();
    }

    /// <summary>Starts the doubled cash. If it is running already, it gets longer.</summary>
    private void DoubleCashReward(float seconds)
    {
        Tell(LocalizationManager.GetText("tap_reward_double_cash_description", NumberText.Of(seconds)));
        doubleCashTime = doubleCashTime.AddSeconds(seconds);
    }

    private void HardReward()
    {
        PlayerAmountController.Instance.PremiumAmount += InstantDiamondsBonus;
        Tell(LocalizationManager.GetText("collectible_reward_hard_title", NumberText.Of(InstantDiamondsBonus)));
    }

    private void ShowAdRewardPopup()
    {
        // Drawn first, because the result decides whether a reset can be offered at all. Each
        // offer overwrites the skill of the one before, also with null.
        SkillToReset = DrawCoolingSkill();
        // The upper bound is exclusive. Without a cooling skill the draw is 2 or 3, cheaper
        // upgrades or doubled cash; with one it can also be 4, the reset.
        adRewardType = (AdRewardType)Rng.Range((int)AdRewardType.DecreaseUpgradesCost, (int)(SkillToReset == null ? AdRewardType.ResetRandomSkill : AdRewardType.MoreCollectorPoints));
        GUIController.instance.ShowTapRewardAdPopup();
    }

    private static int? DrawCoolingSkill()
    {
        List<int> cooling = [];
        for (int id = 0; id < GameController.Instance.skills.Length; id++)
        {
            // Only a skill that has a level, isn't active and still has cooldown left gains from a
            // reset. The last skill is included here, unlike in RunnableSkills.
            if (SkillsManager.GetSkillLv(id) > 0 && GameController.Instance.skills[id] is { isActive: false, cooldown: > 0f })
                cooling.Add(id);
        }
        return cooling.Count > 0 ? cooling[Rng.Range(0, cooling.Count)] : null;
    }
}
