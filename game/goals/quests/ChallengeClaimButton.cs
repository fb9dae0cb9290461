using Engine;
using Quorvi.Localization;

/// <summary>What a streak or the week pays, and the button that claims it.</summary>
public sealed class ChallengeClaimButton : Component
{
    private ActionButton claimButton = null!;
    private Label rewardAmount = null!;

    public ActionButton Button => claimButton;

    /// <param name="parent">The card that it stands on.</param>
    /// <param name="reward">Where the reward is named.</param>
    /// <param name="button">Placed by the caller.</param>
    public static ChallengeClaimButton Create(Transform parent, Label reward, ActionButton button)
    {
        var made = parent.Object.Add<ChallengeClaimButton>();
        made.rewardAmount = reward;
        made.claimButton = button;
        return made;
    }

    public void Refresh(ChallengeReward reward, bool isCompleted, bool isClaimed)
    {
        rewardAmount.Text = reward.ToPrize(isStreakReward: true).Line;
        claimButton.Object.Active = isCompleted;
        claimButton.Interactable = !isClaimed;
        claimButton.Set(
            isClaimed ? Offer.Done : Offer.Ready,
            LocalizationManager.GetText(isClaimed ? "challenge_claimed" : "tournament_finished_button"));
    }
}
