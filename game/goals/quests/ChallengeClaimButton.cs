using Engine;
using Quorvi.Localization;

/// <summary>The reward for a day's or a week's quests, and the button that claims it.</summary>
public sealed class ChallengeClaimButton : Component
{
    private ActionButton claimButton = null!;
    private Label rewardAmount = null!;

    /// <summary>Says that the next subscription tier would double the reward.</summary>
    private Chip nextSubBonusImage = null!;

    public ActionButton Button => claimButton;

    /// <summary>Where another chip on the card's upper edge may begin, measured from the right edge.</summary>
    public float ChipsEnd => nextSubBonusImage.Object.Active ? 18f + (nextSubBonusImage.Rect.Width / Look.Unit) : 12f;

    /// <param name="parent">The card with the reward and the button.</param>
    /// <param name="reward">The label for the reward.</param>
    /// <param name="button">The claim button, already placed.</param>
    public static ChallengeClaimButton Create(Transform parent, Label reward, ActionButton button)
    {
        var made = parent.Object.Add<ChallengeClaimButton>();
        made.rewardAmount = reward;
        made.claimButton = button;
        made.nextSubBonusImage = Chip.Create(parent, "", Surfaces.AmberPill, 20f, "NextSubscription");
        made.nextSubBonusImage.Object.Add<OpenSubscriptionsButton>();
        return made;
    }

    public void Refresh(ChallengeReward reward, bool isCompleted, bool isClaimed)
    {
        rewardAmount.Text = reward.ToPrize(isStreakReward: true).Line;
        nextSubBonusImage.Text = $"<icon=crown> {LocalizationManager.GetText("shop_pass")} x2";
        nextSubBonusImage.Held(Align.TopRight, 12f, -9f, nextSubBonusImage.Rect.Width / Look.Unit, 20f);
        nextSubBonusImage.Object.Active = !ChallengeReward.IsDoubled && !isClaimed
            && FirebaseRemoteHelper.subConfig is { SubscriptionActive: true } && SubscriptionContainer.GetNextSubscription() is { doubleRewardStreaks: true };
        claimButton.Object.Active = isCompleted;
        claimButton.Interactable = !isClaimed;
        claimButton.Set(
            isClaimed ? Offer.Done : Offer.Ready,
            LocalizationManager.GetText(isClaimed ? "challenge_claimed" : "tournament_finished_button"));
    }
}
