using System;

/// <summary>Card levels take more copies than in older versions. Old saves get the missing copies.</summary>
internal static class DearerLevels
{
    /// <summary>For each level of a mythic card: how many more copies it needs in all than in the older versions.</summary>
    private static readonly int[] mythicRise = [0, 0, 0, 0, 0, 1, 3, 8, 21, 65, 217];

    /// <summary>1 once the mythic cards have got the copies of <see cref="mythicRise"/>. The key keeps an old name.</summary>
    private static readonly Saved<int> made = new("CheaperLevelsMadeUp", 0);

    public static void MakeUp(CardFamily[] families)
    {
        // A served table with a mistake may only look dearer, and copies are given for good.
        if (!CardParameterContainer.Instance.AddsUp())
            return;
        bool isOld = made.Value == 0;
        made.Value = 1;
        foreach (CardFamily family in families)
        {
            for (int id = family.First; id < family.First + family.Count; id++)
            {
                int level = family.GetLevel(id);
                if (level == 0)
                    continue;
                // Mythic cards get the whole difference, so that the player has as many spare copies as before.
                int owned = family.GetOwned(id) + (isOld && family.Type == CardType.Mythic && level < mythicRise.Length ? mythicRise[level] : 0);
                family.SetOwned(id, Math.Max(owned, CardParameterContainer.Instance.GetCardsOnLevel(family.Type, level)));
            }
        }
    }
}
