using System.Collections.Generic;

/// <summary>The table of the ids that outside game services use for the steps of achievements.</summary>
public sealed class ExternalAchievementsContainer : ContentContainer
{
    private static ExternalAchievementsContainer? instance;

    public readonly Dictionary<AchievmentType, ExternalAchievementData> externalAchievements = [];

    private ExternalAchievementsContainer() => contentName = "external_achievements";

    public static ExternalAchievementsContainer Instance => Loaded(instance ??= new ExternalAchievementsContainer());

    /// <summary>The type with this name. Unknown names, and the types after <see cref="AchievmentType.Cars"/>, count as Ascend.</summary>
    public static AchievmentType ParseType(string? value) =>
        Words.Read<AchievmentType>(value ?? "") is { } type and <= AchievmentType.Cars ? type : AchievmentType.Ascend;

    /// <summary>The id of a step, or "" if the table has no such step.</summary>
    public string GetId(AchievmentType type, int level) =>
        externalAchievements.TryGetValue(type, out ExternalAchievementData? data) && level >= 0 && level < data.googleIds.Count ? data.googleIds[level] : "";

    protected override void ReadRow(Cells row)
    {
        AchievmentType type = ParseType(row.Text(0));
        (string google, string ios) = (row.Text(6), row.Text(8));
        if (!externalAchievements.TryGetValue(type, out ExternalAchievementData? data))
            externalAchievements.Add(type, data = new ExternalAchievementData());
        data.googleIds.Add(google);
        data.iosIds.Add(ios);
    }
}
