using System.Collections.Generic;

/// <summary>The ids of one kind's cups, the first cup first.</summary>
public sealed class ExternalAchievementData
{
    public readonly List<string> googleIds = [];
    public readonly List<string> iosIds = [];
}
