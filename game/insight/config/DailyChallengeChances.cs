using System;
using System.Collections.Generic;
using System.Text.Json.Serialization;

/// <summary>How often each category of daily quests comes up.</summary>
public sealed class DailyChallengeChances : IRemoteRecord
{
    public List<DailyCategoryChance> DailyCategories = [];

    public bool IsSound() => DailyCategories?.TrueForAll(static one => one is { categoryName: not null, chance: >= 0f }) == true;
}

/// <summary>A category and its weight in the draw: weight 2 is drawn twice as often as weight 1.</summary>
public sealed class DailyCategoryChance
{
    public string categoryName = "";
    public float chance;

    private ChallengeCategory? category;

    /// <summary>The category of this name. A name that the game doesn't know counts as the category of cash quests.</summary>
    [JsonIgnore]
    public ChallengeCategory challengeCategory =>
        category ??= Enum.TryParse(categoryName, ignoreCase: true, out ChallengeCategory named) ? named : ChallengeCategory.cash_challenge;
}
