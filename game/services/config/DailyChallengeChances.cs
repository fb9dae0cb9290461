using System.Collections.Generic;

/// <summary>How often each category of daily quests comes up.</summary>
public sealed class DailyChallengeChances
{
    public List<DailyCategoryChance> DailyCategories = [];
}

/// <summary>The chance of one category.</summary>
public sealed class DailyCategoryChance
{
    public string categoryName = "";
    public float chance;
}
