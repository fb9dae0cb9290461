using System;

/// <summary>The player's lifetime statistics and a few small settings.</summary>
public static class PlayerDataController
{
    public static readonly Saved<int> tapCount = new("TapCount", 0);
    public static readonly Saved<int> defeatedOpponents = new("DefeatedOpponents", 0);
    public static readonly Saved<int> defeatedBosses = new("DefeatedBosses", 0);
    public static readonly Saved<int> skillUsedCount = new("SkillUsedCount", 0);
    public static readonly Saved<int> maxCards = new("MaxCards", 0);
    public static readonly Saved<int> maxUniqueCards = new("MaxUniqueCards", 0);
    public static readonly Saved<int> maxGP = new("MaxGP", 0);
    public static readonly Saved<int> maxTournament = new("MaxTournament", 0);

    /// <summary>The highest stage ever won.</summary>
    public static readonly Saved<int> maxRace = new("MaxRace", 0);
    public static readonly Saved<int> totalBoostCount = new("TotalBoostCount", 0);
    public static readonly Saved<int> trophyCount = new("TrophyCount", 0);

    /// <summary>In whole minutes.</summary>
    public static readonly Saved<int> guildTimeAdded = new("GuildTimeAdded", 0);

    /// <summary>When the player last bought something from the play budget. This time isn't saved.</summary>
    public static DateTime purchaseTime;

    /// <summary>When the player last bought a starter pack. This time isn't saved.</summary>
    public static DateTime starterPackPurchaseTime;

    private static readonly Saved<int> ascendsCount = new("AscendsCount", 0);
    private static readonly Saved<DateTime?> ascendTime = new("LastTimeAscend", null);
    private static readonly Saved<float> nitroTimeCount = new("NitroTimeCount", 0f);
    private static readonly Saved<DateTime?> startTime = new("StartDate", null);
    private static readonly Saved<int> gameMode = new("PlayerDataController.GameModeEnum", (int)GameModeEnum.Normal);
    private static readonly Saved<bool> notifications = new("NotificationsOnOff", true);

    /// <summary>How often the player has ascended. Setting it also saves the present time as <see cref="AscendTime"/>.</summary>
    public static int AscendsCount
    {
        get => ascendsCount.Value;
        set
        {
            ascendsCount.Value = value;
            ascendTime.Value = ServerClock.Now;
        }
    }

    /// <summary>When the player last ascended; <see cref="DateTime.MinValue"/> if never.</summary>
    public static DateTime AscendTime => ascendTime.Value ?? DateTime.MinValue;

    /// <summary>Seconds of critical nitro in all.</summary>
    public static float NitroTimeCount
    {
        get => nitroTimeCount.Value;
        set => nitroTimeCount.Value = value;
    }

    /// <summary>Saves the present time as the date of the first start, unless that date is already saved.</summary>
    public static void SetStartTime() => startTime.Value ??= ServerClock.Now;

    public static DateTime GetStartTime()
    {
        SetStartTime();
        return startTime.Value!.Value;
    }

    /// <summary>Moves the date of the first start back by the time that a tester has skipped.</summary>
    public static void SubtractStartTime(float timeInSec) => startTime.Value = GetStartTime().AddSeconds(-timeInSec);

    public static void SaveGameModeEnum(GameModeEnum mode) => gameMode.Value = (int)mode;

    public static GameModeEnum LoadGameModeEnum() => (GameModeEnum)gameMode.Value;

    public static bool IsNotificationsOn() => notifications.Value;

    public static void SetNotificationsStatus(bool on) => notifications.Value = on;
}
