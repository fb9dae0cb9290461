using System;
using Quorvi.Localization;

/// <summary>Pays each kind of reward and tells the player.</summary>
public sealed partial class AdRewardController
{
    private const double DoubleCashHours = 2.0;
    private const double MostDoubleCashHours = 24.0;

    private static readonly Saved<DateTime?> savedDoubleCashEnd = new("CashMultiplerTime", null);

    /// <summary>When the doubled cash from videos ends; <see cref="DateTime.MinValue"/> if there was none or the saved time can't be right.</summary>
    internal static DateTime doubleCashEnd
    {
        get => savedDoubleCashEnd.Value is { } end && !ServerClock.RanAhead(end, TimeSpan.FromHours(MostDoubleCashHours)) ? end : DateTime.MinValue;
        set => savedDoubleCashEnd.Value = value;
    }

    /// <summary>What a reward of cash is worth now.</summary>
    public static BigNumber CashOf(RewardData reward) => PerkRewards.OpponentReward() * reward.amount;

    /// <summary>Pays a reward. Cash is multiplied by <paramref name="softMulti"/>.</summary>
    /// <param name="promised">The cash that the player was shown; null to calculate it now.</param>
    /// <param name="isCounted">Whether the trophy that brings this reward has counted for a quest already.</param>
    public void AddReward(RewardData? reward, int softMulti, BigNumber? promised = null, bool isCounted = false)
    {
        if (reward == null)
            return;
        switch (reward.type)
        {
            case RewardType.Soft:
                PaySoft((promised ?? CashOf(reward)) * (long)softMulti);
                break;
            case RewardType.Hard:
                PlayerAmountController.Instance.PremiumAmount += reward.amount;
                Tell("collectible_reward_hard_title", NumberText.Of(reward.amount));
                LiveOpsConfigController.AddProgress(LiveOpsTaskType.hardAd, 0);
                break;
            case RewardType.Collect:
                PlayerAmountController.Instance.CollectAmount += reward.amount;
                ProgressBarController.instance.PlayCollect();
                Tell("collectible_reward_collect_title", NumberText.Of(reward.amount));
                break;
            case RewardType.RandomCard:
                CardInformations card = CardManager.Instance.AddRandomCard();
                GameController.Instance.boxController.InstantiateBox((BoxType)(int)card.type, [card]);
                break;
            case RewardType.CardPack:
                GameController.Instance.RotateCarsds(reward.Box, true, 1);
                break;
            case RewardType.Skill5:
                GameController.Instance.ActivateSkillFromAd((int)SkillID.Skill_5);
                Tell("collectible_reward_skill5_title");
                break;
            case RewardType.Skill1:
                GameController.Instance.ActivateSkillFromAd((int)SkillID.Skill_1);
                Tell("collectible_reward_skill1_title");
                break;
            case RewardType.CashMultipler:
                ExtendDoubleCash();
                return;
        }
        if (!isCounted)
            DailyChallengeController.AddProgress(ChallengeType.swipe_collectible, 1);
    }

    private static void PaySoft(BigNumber value)
    {
        PlayerAmountController wallet = PlayerAmountController.Instance;
        wallet.forceUpdate = true;
        wallet.SoftAmount += value.FloorRoundedValue();
        ProgressBarController.instance.PlayCash();
        if (!GameController.Instance.offlineAds)
            Tell("collectible_reward_soft_title", value.GetAmount());
    }

    private static void Tell(string textId, params string[] values) =>
        GUIController.instance.TrophyRewardAnimation(LocalizationManager.GetText(textId, values), 0);

    /// <summary>Adds two hours to the doubled cash. It ends after a day at the latest.</summary>
    private static void ExtendDoubleCash()
    {
        DateTime now = ServerClock.Now;
        DateTime longest = now.AddHours(MostDoubleCashHours);
        DateTime until = (doubleCashEnd > now ? doubleCashEnd : now).AddHours(DoubleCashHours);
        doubleCashEnd = until < longest ? until : longest;
    }
}
