using Engine;

/// <summary>The garage's level. It grows with the blueprints that no car can use any more, and with prizes.</summary>
public sealed class GarageManager
{
    private const string ReportedKey = "garageLevel";

    private static GarageManager? instance;

    private readonly Saved<int> blueprints = new("GarageBlueprints", 0);

    public static GarageManager Instance => instance ??= new GarageManager();

    public int GrageBlueprints => blueprints.Value;

    /// <summary>Only loads the table: the level is computed from the save whenever it is needed.</summary>
    public void Load() => GarageLevelsContainer.Instance.Load();

    public void AddBlueprints(int value)
    {
        if (value <= 0)
            return;
        blueprints.Value += value;
        // The garage's level makes the car stronger.
        PlayerGearScoreController.SetGearScoreDirty();
        Report(GetLevel());
    }

    /// <summary>The highest level for which there are enough blueprints. Level 1 needs none.</summary>
    public int GetLevel()
    {
        GarageLevelsContainer table = GarageLevelsContainer.Instance;
        int level = 0;
        while (level < table.GetMaxLevel() && GrageBlueprints >= table.GetRequiredBlueprints(level))
            level++;
        return level;
    }

    /// <summary>The blueprints towards the next level, counted from the current level. Both are 0 at the highest level.</summary>
    public (int Has, int Needs) GetProgress()
    {
        GarageLevelsContainer table = GarageLevelsContainer.Instance;
        int level = GetLevel();
        if (level >= table.GetMaxLevel())
            return default;
        int from = table.GetRequiredBlueprints(level - 1);
        return (GrageBlueprints - from, table.GetRequiredBlueprints(level) - from);
    }

    /// <summary>Reports the level to the statistics if it has risen since the last call.</summary>
    private static void Report(int level)
    {
        int told = Settings.GetInt(ReportedKey, 1);
        if (told == level)
            return;
        Settings.SetInt(ReportedKey, level);
        if (told > level)
            return;
        Events.Log("level_garage", LogTo.Both,
        [
            new EventParameter("stages_since_first_start", AnalyticsCounters.instance.stagesSinceFirstStart),
            new EventParameter("level_garage_upgrade", (long)level),
        ]);
    }
}
