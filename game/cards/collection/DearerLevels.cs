using System;

/// <summary>
/// In older versions, levels needed fewer copies. A save from then gets the copies that its levels need now. Mythic cards also keep their spare
/// copies. For the other cards, spare copies count towards what the level needs now.
/// </summary>
internal static class DearerLevels
{
    /// <summary>For each level of a mythic card: how many more copies it needs in all than in the older versions.</summary>
    private static readonly int[] mythicRise = [0, 0, 0, 0, 0, 1, 3, 8, 21, 65, 217];

    /// <summary>
    /// 1 once the mythic cards have got the copies of <see cref="mythicRise"/>. A save from an older version doesn't have this value. The key
    /// is older than the name of this class.
    /// </summary>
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
