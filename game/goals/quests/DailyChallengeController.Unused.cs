// Nothing in the game calls this yet.
using System.Linq;

public sealed partial class DailyChallengeController
{
    /// <summary>Whether every quest on the board is claimed.</summary>
    public static bool CheckAllDailyClaimed() => Enumerable.Range(0, DailyCount).All(DailyChallenge.IsClaimed);
}
