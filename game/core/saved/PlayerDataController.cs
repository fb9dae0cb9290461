/*
 * Holds the player's statistics in memory and writes them through PlayerPrefsController. Most are
 * DataElementInt counters, which read and save themselves; the ascends, the nitro time and the
 * dates are kept in plain fields here with their own loading. The static constructor makes the
 * counters before anyone can use them. After another saved state was loaded, Init replaces the
 * counters, while Load refreshes chosen values in place.
 */
using System;

/// <summary>The player's lifetime statistics and a few small settings.</summary>
public static class PlayerDataController
{
    /// <summary>
    /// The key texts, like the counter names in Init, are what existing saves are stored under.
    /// With a changed one, the old value would no longer be found and the default would take its
    /// place.
    /// </summary>
    private const string AscendsCountKey = "AscendsCount";
    private const string AscendTimeKey = "LastTimeAscend";
    private const string NitroTimeCountKey = "NitroTimeCount";
    private const string StartTimeKey = "StartDate";
    private const string GameModeKey = "PlayerDataController.GameModeEnum";
    private const string NotificationsKey = "NotificationsOnOff";

    public static DataElementInt tapCount = null!;
    public static DataElementInt defeatedOpponents = null!;
    public static DataElementInt defeatedBosses = null!;
    public static DataElementInt skillUsedCount = null!;
    public static DataElementInt maxCards = null!;
    public static DataElementInt maxUniqueCards = null!;
    public static DataElementInt maxGP = null!;
    public static DataElementInt maxTournament = null!;
    public static DataElementInt maxRace = null!;
    public static DataElementInt totalBoostCount = null!;
    public static DataElementInt trophyCount = null!;

    /// <summary>In whole minutes.</summary>
    public static DataElementInt guildTimeAdded = null!;

    private static int ascendsCount;
    private static DateTime ascendTime;
    /// <summary>
    /// A flag of its own is needed here: DateTime.MinValue is also the answer for a player without
    /// an ascend, so it can't stand for "not read yet".
    /// </summary>
    private static bool ascendTimeLoad;
    private static float nitroTimeCount;
    private static DateTime startTime;

    static PlayerDataController() => Init();

    /// <summary>Ascends done. Setting it notes the time of the last one, too.</summary>
    public static int AscendsCount
    {
        get
        {
            // Zero doubles as "not read yet". With 3 in the save, the first read loads it and
            // later ones use the field; a player without ascends asks the save each time and gets
            // 0 again. NitroTimeCount works the same way.
            if (ascendsCount == 0)
                LoadAscendsCount();
            return ascendsCount;
        }

        set
        {
            ascendsCount = value;
            SaveAscendsCount();
            // Every assignment moves the time, even one that repeats or lowers the count. The time
            // comes from the server, not from the device's clock.
            ascendTime = PlayfabManager.Instance.ServerTime;
            PlayerPrefsController.SetString(AscendTimeKey, StoredDate.ToText(ascendTime));
        }
    }

    /// <summary>When the last ascend happened; the earliest date when there was none.</summary>
    public static DateTime AscendTime
    {
        get
        {
            if (!ascendTimeLoad)
            {
                ascendTime = StoredDate.Read(PlayerPrefsController.GetString(AscendTimeKey, "")) ?? DateTime.MinValue;
                ascendTimeLoad = true;
            }
            return ascendTime;
        }
    }

    /// <summary>Seconds of nitro in all.</summary>
    public static float NitroTimeCount
    {
        get
        {
            if (nitroTimeCount == 0f)
                LoadNitroTimeCount();
            return nitroTimeCount;
        }

        set
        {
            nitroTimeCount = value;
            SaveNitroTimeCount();
        }
    }

    /// <summary>Makes the counters anew; each is read again at its next use.</summary>
    public static void Init()
    {
        // These are new objects, so code should go through the fields each time: a counter kept
        // from before Init still holds its old number.
        tapCount = new DataElementInt("TapCount");
        defeatedOpponents = new DataElementInt("DefeatedOpponents");
        defeatedBosses = new DataElementInt("DefeatedBosses");
        skillUsedCount = new DataElementInt("SkillUsedCount");
        maxCards = new DataElementInt("MaxCards");
        maxUniqueCards = new DataElementInt("MaxUniqueCards");
        maxGP = new DataElementInt("MaxGP");
        maxTournament = new DataElementInt("MaxTournament");
        maxRace = new DataElementInt("MaxRace");
        totalBoostCount = new DataElementInt("TotalBoostCount");
        trophyCount = new DataElementInt("TrophyCount");
        guildTimeAdded = new DataElementInt("GuildTimeAdded");
    }

    /// <summary>Reads the values that are shown without a restart of the race, after another saved state was loaded.</summary>
    public static void Load()
    {
        // A counter that has been read once doesn't look at the save again by itself, so Load has
        // to be called on it.
        maxGP.Load();
        LoadNitroTimeCount();
        LoadAscendsCount();
        maxUniqueCards.Load();
        maxCards.Load();
        tapCount.Load();
        defeatedOpponents.Load();
        skillUsedCount.Load();
        guildTimeAdded.Load();
    }

    public static void SaveAscendsCount() => PlayerPrefsController.SetInt(AscendsCountKey, ascendsCount);

    public static void LoadAscendsCount() => ascendsCount = PlayerPrefsController.GetInt(AscendsCountKey, 0);

    public static void SaveNitroTimeCount() => PlayerPrefsController.SetFloat(NitroTimeCountKey, nitroTimeCount);

    public static void LoadNitroTimeCount() => nitroTimeCount = PlayerPrefsController.GetFloat(NitroTimeCountKey, 0f);

    /// <summary>Reads the date of the first start, or fixes it now.</summary>
    public static void SetStartTime()
    {
        // Writes only when no readable date is stored, so repeated calls leave the first start
        // where it is.
        if (StoredDate.Read(PlayerPrefsController.GetString(StartTimeKey, "")) is { } stored)
            startTime = stored;
        else
            SaveStartTime(PlayfabManager.Instance.ServerTime);
    }

    public static DateTime GetStartTime()
    {
        // Reads the save at each call, which also makes it fix the date if there was none.
        SetStartTime();
        return startTime;
    }

    /// <summary>Makes the player's first start lie further back, to try out what waits for that.</summary>
    public static void SubtractStartTime(float timeInSec) => SaveStartTime(GetStartTime().AddSeconds(-timeInSec));

    public static void SaveGameModeEnum(int gameModeEnum) => PlayerPrefsController.SetInt(GameModeKey, gameModeEnum);

    /// <summary>
    /// The caller chooses what holds for a save without a mode.
    /// </summary>
    public static int LoadGameModeEnum(int defaultgameModeEnum) => PlayerPrefsController.GetInt(GameModeKey, defaultgameModeEnum);

    /// <summary>
    /// On until the player has switched them off.
    /// </summary>
    public static bool IsNotificationsOn() => PlayerPrefsController.GetBool(NotificationsKey, true);

    public static void SetNotificationsStatus(bool on) => PlayerPrefsController.SetBool(NotificationsKey, on);

    private static void SaveStartTime(DateTime time)
    {
        // The field and the save change together, so both name the same start.
        startTime = time;
        PlayerPrefsController.SetString(StartTimeKey, StoredDate.ToText(time));
    }
}
