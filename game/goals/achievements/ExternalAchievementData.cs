using System.Collections.Generic;

/// <summary>The ids that outside game services use for the steps of one achievement, in the order of the steps.</summary>
public sealed class ExternalAchievementData
{
    public readonly List<string> googleIds = [];
    public readonly List<string> iosIds = [];
}
