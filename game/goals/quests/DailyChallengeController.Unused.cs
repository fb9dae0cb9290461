// Nothing in the game calls this yet.
using System.Linq;

public sealed partial class DailyChallengeController
{
    /// <summary>No quest of the day is left on the board.</summary>
    public static bool CheckAllDailyClaimed() => Enumerable.Range(0, DailyCount).All(DailyChallenge.IsClaimed);
}
