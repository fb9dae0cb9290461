/*
 * Keeps a pool of prize lines that only grows: Show sorts the rewards, adds missing lines, fills
 * as many as there are rewards and hides the rest.
 */
using System.Collections.Generic;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>All prizes of a tournament, from the winner's down.</summary>
public sealed class RewardsPanePopup : Popup
{
    private const float Top = 46f;
    private const float Foot = 92f;

    private readonly List<PrizeLines> lines = [];

    public static RewardsPanePopup Build(Transform parent)
    {
        var popup = Make<RewardsPanePopup>(parent, "tournament_prizes", 480f, 460f);
        popup.AddButton("PrizesOk", "popup_ok", popup.Close);
        return popup;
    }

    /// <param name="tournament">The tournament whose prizes are shown.</param>
    /// <param name="place">The player's place, from 0; -1 if they have none yet.</param>
    public void Show(Tournament tournament, int place)
    {
        // Sort works in place, so it gets a new list and the tournament's own order stays
        // untouched.
        List<Reward> rewards = [.. tournament.GetRewards(TournamentManager.RangeOf(tournament))];
        rewards.Sort(static (x, y) => x.placeFrom.CompareTo(y.placeFrom));
        // The count is read before the line is added, so the third line starts two line heights
        // below Top.
        while (lines.Count < rewards.Count)
            lines.Add(PrizeLines.Build(frame.Frame.Transform).Strip(Top + (lines.Count * PrizeLines.Height), PrizeLines.Height, 14f, 14f));
        for (int i = 0; i < lines.Count; i++)
        {
            lines[i].Object.Active = i < rewards.Count;
            // Without the check for -1, a player with no place could be matched against a reward.
            if (i < rewards.Count)
                lines[i].Show(rewards[i], tournament.GetRewardIndex(TournamentManager.RangeOf(tournament), rewards[i].placeFrom), isOwn: place >= 0 && rewards[i].Holds(place));
        }
        frame.Frame.Rect.Height = Look.Px(Top + (rewards.Count * PrizeLines.Height) + Foot);
        Open();
    }
}
