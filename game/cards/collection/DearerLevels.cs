using System;

/// <summary>
/// Levels once took fewer copies. A save from that time gets those that its levels ask for now, so that no card is less than its
/// level and what was to spare stays so.
/// </summary>
internal static class DearerLevels
{
    /// <summary>By level: the copies of a mythic card that it takes more than it did.</summary>
    private static readonly int[] mythicRise = [0, 0, 0, 0, 0, 1, 3, 8, 21, 65, 217];

    /// <summary>1 once it was done. It travels with the saved game: an older copy has none. Its key is older than the name above.</summary>
    private static readonly Saved<int> made = new("CheaperLevelsMadeUp", 0);

    public static void MakeUp(CardFamily[] families)
    {
        bool isOld = made.Value == 0;
        made.Value = 1;
        foreach (CardFamily family in families)
        {
            for (int id = family.First; id < family.First + family.Count; id++)
            {
                int level = family.GetLevel(id);
                if (level == 0)
                    continue;
                int owned = family.GetOwned(id) + (isOld && family.Type == CardType.Mythic && level < mythicRise.Length ? mythicRise[level] : 0);
                family.SetOwned(id, Math.Max(owned, CardParameterContainer.Instance.GetCardsOnLevel(family.Type, level)));
            }
        }
    }
}
