using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Shows the prizes for some places of a cup, without the bonuses of cards and subscriptions.</summary>
public sealed class NextRewardView : Component
{
    /// <summary>The labels for the prizes. A label without a prize keeps its old text.</summary>
    public Label[] rewardText = [];
    public Image[] rewardIcon = [];

    public Image? positionIcon;
    public Label? positionText;

    public void SetReward(Reward reward)
    {
        bool isOnPodium = reward.placeFrom == reward.placeTo && reward.placeFrom < CupRow.Medals.Length;
        positionIcon?.Picture = Icons.Get(isOnPodium ? CupRow.Medals[reward.placeFrom] : "medal-diamond");
        positionText?.Object.Active = positionIcon != null && !isOnPodium;
        positionText?.Text = TournamentPrizes.Places(reward);
        for (int i = 0; i < reward.prizes.Count && i < rewardText.Length && i < rewardIcon.Length; i++)
        {
            Prize prize = reward.prizes[i];
            rewardText[i].Text = "x" + NumberText.Of(prize.count);
            if (TournamentPrizes.Show(reward with { prizes = [prize] }) is [var shown])
                rewardIcon[i].Picture = shown.Face;
        }
    }
}
