using System;
using System.Collections.Generic;
using Engine;

/// <summary>Draws the category of the next quest by the weights of the configuration.</summary>
internal static class CategoryDraw
{
    /// <summary>One of the pool's categories; null when none of them has a weight.</summary>
    public static ChallengeCategory? Next(List<ChallengeCategory> pool)
    {
        float sum = 0f;
        foreach (ChallengeCategory category in pool)
            sum += Weight(category);
        float drawn = Rng.Range(0f, sum);
        float passed = 0f;
        foreach (ChallengeCategory category in pool)
        {
            float weight = Weight(category);
            passed += weight;
            if (weight > 0f && passed >= drawn)
                return category;
        }
        return null;
    }

    private static float Weight(ChallengeCategory category)
    {
        // These quests need an ascend, so a player who has never ascended doesn't get them.
        if (category == ChallengeCategory.ascend_required && PlayerDataController.AscendsCount == 0)
            return 0f;
        if (FirebaseRemoteHelper.challengeChances is not { DailyCategories.Count: > 0 } chances)
            return 1f;
        return Math.Max(chances.DailyCategories.Find(entry => entry.challengeCategory == category)?.chance ?? 0f, 0f);
    }
}
