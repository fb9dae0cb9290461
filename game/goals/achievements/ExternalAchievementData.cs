using System.Collections.Generic;

/// <summary>The ids of one kind's steps, the first step first.</summary>
public sealed class ExternalAchievementData
{
    public readonly List<string> googleIds = [];
    public readonly List<string> iosIds = [];
}
