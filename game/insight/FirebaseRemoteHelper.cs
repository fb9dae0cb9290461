/*
 * Loads the game's remote settings into static fields that other code can read directly.
 * LoadDefaults must run first: it fills the table of built-in values and gives RemoteConfig a
 * check that refuses unusable records. DownloadAndSetFirebaseConfig then waits briefly for the
 * fetch, registers the defaults, activates what was fetched and copies each value into its field.
 * Simple values are copied by type, while records are parsed from JSON and must pass their own
 * IsSound. A value that can't be read leaves its field as it was, so one bad entry doesn't spoil
 * the others.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using System.Threading.Tasks;
using Engine;

/// <summary>The values of the remote configuration that the game uses, and their built-in defaults.</summary>
public static class FirebaseRemoteHelper
{
    /// <summary>
    /// The same key has to be used for the check, the default and the reading of a value, so the
    /// two keys here are shared constants.
    /// </summary>
    public const string cardsDropConfigKey = "CardsDropConfig";
    public const string subConfigKey = "SubscriptionConfig";

    /// <summary>Seconds that a start waits for the fetch.</summary>
    private const float MaxTimeDownload = 3f;

    /// <summary>
    /// The last resort if neither the remote text nor an earlier record can be used, so it has to
    /// stay valid for CardsDropConfig and pass its IsSound.
    /// </summary>
    private const string CardsDropConfigDefault =
        """{"special_pack_card_amount":5,"special_pack_blueprint_amount":5,"lootboxes":[{"amount":5,"price":200},{"amount":5,"price":300},{"amount":5,"price":400},{"amount":5,"price":500}]}""";

    private const string SubConfigDefault =
        """{"SubConfigType":1,"SubBonusShow":3,"WelcomeSubType":[0,2,3],"SubStageCount":25,"SubSessionCount":2,"WelcomePackSub":true,"SubAnimation":[false,false,false,true]}""";

    /// <summary>
    /// Until LoadValues has run, these fields hold false, 0 or null, apart from the two play
    /// budgets, which start with values of their own.
    /// </summary>
    public static bool shopChangesActive;
    public static CardsDropConfig? cardsDropConfig;
    public static int dailyCount;
    public static int specialDailyCount;
    public static int resetOneDailyTimer;
    public static int doubleCashAdLimit;
    public static int swipeAdLimit;
    public static double swipeAdCooldown;
    public static int stageToUnlockSets;
    public static bool writeTutorialTextEnabled;
    public static int doubleCashCooldown;
    public static bool christmasPackActive;
    public static SubscriptionsConfig? subConfig;
    public static PacksPopupConfig? packsPopupConfig;
    public static GsMultipliersData? gsMultipliersData;

    /// <summary>Dollars of play money that the player gets every week.</summary>
    public static int playBudgetWeekly = 5;

    /// <summary>The most play money that the player can save up, in dollars.</summary>
    public static int playBudgetLimit = 60;

    public static string? TaskTutConfig;
    public static bool TaskTutorialActive;
    public static string? LiveOpsConfig;
    public static string? CarSkinsPrices;
    public static string? ViralConfig;
    public static LocationPermissionConfig? locationPermissionConfig;
    public static DailyChallengeChances? challengeChances;

    /// <summary>For each value that is an <see cref="IRemoteRecord"/>: a check whether the game can use the value's text.</summary>
    private static readonly Dictionary<string, Func<string, bool>> records = new()
    {
        [cardsDropConfigKey] = static text => IsSound(cardsDropConfigKey, text, ConfigJson.Default.CardsDropConfig),
        [subConfigKey] = static text => IsSound(subConfigKey, text, ConfigJson.Default.SubscriptionsConfig),
        ["PacksPopup"] = static text => IsSound("PacksPopup", text, ConfigJson.Default.PacksPopupConfig),
        ["opponentsGsMultiplier"] = static text => IsSound("opponentsGsMultiplier", text, ConfigJson.Default.GsMultipliersData),
        ["LocationPermissionTrigger"] = static text => IsSound("LocationPermissionTrigger", text, ConfigJson.Default.LocationPermissionConfig),
        ["TutorialTaskConfig"] = static text => IsSound("TutorialTaskConfig", text, ConfigJson.Default.TaskTutorialConfig),
        ["DailyChallengeChances"] = static text => IsSound("DailyChallengeChances", text, ConfigJson.Default.DailyChallengeChances),
    };

    /// <summary>The built-in values: flags, whole numbers and texts.</summary>
    private static readonly Dictionary<string, object> defaults = [];

    /// <summary>The game sessions counted so far.</summary>
    public static int SessionNumber => PlayerPrefsController.GetInt(AdRewardController.SessionKey, 0);

    /// <summary>
    /// Fills the table and sets the check, but passes nothing to RemoteConfig yet; that happens
    /// once the wait for the fetch is over.
    /// </summary>
    public static void LoadDefaults()
    {
        // A key without an entry in records passes with any text, such as typewriterOn.
        // PacksPopup, for example, passes if its text can be parsed into a sound record.
        RemoteConfig.IsSound = static (key, text) => !records.TryGetValue(key, out Func<string, bool>? isSound) || isSound(text);
        defaults["typewriterOn"] = false;
        defaults["tapRewardsOn"] = false;
        defaults["tapRewardsInstant"] = true;
        defaults["tutorialFingerOn"] = true;
        defaults["cardConfirmationOn"] = true;
        defaults["stageToUnlockTournament"] = 0;
        defaults["doubleCashTimerOn"] = false;
        defaults["weeklyCount"] = 7;
        defaults["challengeConfigType"] = "config_a";
        defaults["weeklyRewardConfigType"] = "config_a";
        defaults["dailyStreaksConfigType"] = "config_a";
        defaults["iapVersion"] = 1;
        defaults["stageToUnlockChallenges"] = 0;
        // The default of a record has to be a string of JSON, because Read casts it to string
        // before parsing it.
        defaults["opponentsGsMultiplier"] = """{"name":"default","multipliers":[{"f":1,"t":20,"m":1}]}""";
        defaults["info_blueprints"] = true;
        defaults["FreeBlueprintCooldown"] = 360;
        defaults["BlueprintCountOverall"] = 5;
        defaults[cardsDropConfigKey] = CardsDropConfigDefault;
        // Two counts in one text: ReadDailyCounts takes 4 as dailyCount and 10 as
        // specialDailyCount.
        defaults["DailyStreakAmount"] = "4;10";
        defaults["DailyQuestRefresh"] = 60;
        defaults["DoubleCashAdLimit"] = 5;
        defaults["SwipeAdLimit"] = 10;
        defaults["Time"] = 3;
        defaults["SetTutorialTrigger"] = 50;
        defaults["DoubleCashCooldown"] = 600;
        defaults["ShopChanges"] = true;
        // A number and not a flag: LoadValues turns the pack on for 1 and off for any other
        // number.
        defaults["ChristmasPackActive"] = 0;
        defaults[subConfigKey] = SubConfigDefault;
        defaults["PacksPopup"] = """{"StarterPackShow":false,"WelcomePackShow":false,"SpecialPackShow":false}""";
        // Takes the field's value at the time of this call, which is 5 unless something has
        // changed it before. The limit below works the same way, with 60.
        defaults["PlayBudgetWeekly"] = playBudgetWeekly;
        defaults["PlayBudgetLimit"] = playBudgetLimit;
        // Longer defaults are kept as documents and read during this call, so they have to be
        // available by then.
        defaults["TutorialTaskConfig"] = Document("TutorialConfigDefault");
        defaults["LiveOpsConfig"] = Document("LiveOps/LiveOpsConfigDefault");
        defaults["TaskTutorialActive"] = false;
        defaults["SkinPrices"] = Document("SkinsPricesConfigDefault");
        defaults["ViralConfig"] = Document("ViralConfigDefault");
        defaults["LocationPermissionTrigger"] = """{"canAskForPermission":false,"canAskIfUserDenied":false}""";
        defaults["DailyChallengeChances"] = Document("FirebaseDefaultConfigs/DailyChallengeChancesDefault");
    }

    /// <summary>Fetches the configuration, but waits only a few seconds. Without an answer, the game uses earlier or built-in values.</summary>
    public static IEnumerator<Wait> DownloadAndSetFirebaseConfig()
    {
        Task fetch = RemoteConfig.FetchAsync();
        // Counts the current frame as well, since the loop adds time just after each further
        // frame.
        float timer = Time.deltaTime;
        yield return default;
        // Checks once per frame and ends when the fetch is done or 3 seconds have passed. The
        // fetch isn't cancelled at the limit; the start simply goes on without it.
        while (!fetch.IsCompleted && timer < MaxTimeDownload)
        {
            timer += Time.deltaTime;
            yield return default;
        }
        // Exception is null while the fetch still runs or if it succeeded, so a timeout logs
        // nothing here. The task wraps its error in an AggregateException, and the inner one holds
        // the useful message.
        if (fetch.Exception?.InnerException is { } fault)
            Log.Warn("The remote configuration was not fetched: " + fault.Message);
        // These steps run whether or not the fetch succeeded. LoadValues comes last, because it
        // reads what the defaults and the activation have put in place.
        RemoteConfig.SetDefaults(defaults);
        ActivateFirebaseValues();
        LoadValues();
        yield return default;
    }

    private static void ActivateFirebaseValues() => RemoteConfig.ActivateFetched();

    private static void LoadValues()
    {
        // Has to be read before DoubleCashCooldown, which depends on it.
        Read("ShopChanges", ref shopChangesActive);
        Read(cardsDropConfigKey, ref cardsDropConfig, ConfigJson.Default.CardsDropConfig);
        ReadDailyCounts(RemoteConfig.GetString("DailyStreakAmount").Split(';'));
        Read("DailyQuestRefresh", ref resetOneDailyTimer);
        Read("DoubleCashAdLimit", ref doubleCashAdLimit);
        Read("SwipeAdLimit", ref swipeAdLimit);
        // The field has another name than its key, and it is a double, so none of the Read
        // overloads fits.
        if (RemoteConfig.TryGetDouble("Time", out double cooldown))
            swipeAdCooldown = cooldown;
        Read("SetTutorialTrigger", ref stageToUnlockSets);
        Read("typewriterOn", ref writeTutorialTextEnabled);
        // With the shop changes off, the cooldown isn't read and keeps its earlier value, which is
        // 0 at first.
        if (shopChangesActive)
            Read("DoubleCashCooldown", ref doubleCashCooldown);
        if (RemoteConfig.TryGetLong("ChristmasPackActive", out long active))
            christmasPackActive = active == 1;
        Read(subConfigKey, ref subConfig, ConfigJson.Default.SubscriptionsConfig);
        Read("PacksPopup", ref packsPopupConfig, ConfigJson.Default.PacksPopupConfig);
        Read("opponentsGsMultiplier", ref gsMultipliersData, ConfigJson.Default.GsMultipliersData);
        Read("PlayBudgetWeekly", ref playBudgetWeekly);
        Read("PlayBudgetLimit", ref playBudgetLimit);
        // Kept as text and not parsed here. Of the four texts stored this way, this one has an
        // entry in records and so gets checked; LiveOpsConfig, SkinPrices and ViralConfig have
        // none.
        TaskTutConfig = RemoteConfig.GetString("TutorialTaskConfig");
        Read("TaskTutorialActive", ref TaskTutorialActive);
        LiveOpsConfig = RemoteConfig.GetString("LiveOpsConfig");
        CarSkinsPrices = RemoteConfig.GetString("SkinPrices");
        ViralConfig = RemoteConfig.GetString("ViralConfig");
        Read("LocationPermissionTrigger", ref locationPermissionConfig, ConfigJson.Default.LocationPermissionConfig);
        Read("DailyChallengeChances", ref challengeChances, ConfigJson.Default.DailyChallengeChances);
    }

    private static void ReadDailyCounts(string[] parts)
    {
        // Split returns at least one part, so the first index exists for any text. With "7" alone,
        // dailyCount becomes 7 and specialDailyCount keeps its value.
        dailyCount = WholeNumber(parts[0]);
        if (parts.Length > 1)
            specialDailyCount = WholeNumber(parts[1]);
    }

    /// <summary>
    /// Gives 0 for text that isn't a whole number or doesn't fit into an int, so "4.5" becomes 0.
    /// Spaces around the digits are accepted, and the player's language has no influence.
    /// </summary>
    private static int WholeNumber(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;

    /// <summary>If the value has another type, the field stays as it was.</summary>
    private static void Read(string key, ref bool field)
    {
        if (RemoteConfig.TryGetBoolean(key, out bool value))
            field = value;
    }

    private static void Read(string key, ref int field)
    {
        // The remote value is a long. One outside the range of int wraps around without an
        // exception: 4294967297 becomes 1.
        if (RemoteConfig.TryGetLong(key, out long value))
            field = unchecked((int)value);
    }

    /// <summary>If the text can't be used as this record, the field stays as it was. An empty field gets the built-in record.</summary>
    private static void Read<T>(string key, ref T? field, JsonTypeInfo<T> type)
        where T : class, IRemoteRecord
    {
        // Tries the remote text, then the record already in the field, then the built-in text.
        // Each step runs just if the one before gave null, so the defaults are looked up and
        // parsed only when nothing else is there.
        field = Parse(key, RemoteConfig.GetString(key), type) ?? field ?? Parse(key, (string)defaults[key], type);
    }

    /// <summary>
    /// Uses the same Parse as Read, so a text that passes this check can also be loaded later. A
    /// refused text is logged by Parse.
    /// </summary>
    private static bool IsSound<T>(string key, string text, JsonTypeInfo<T> type)
        where T : class, IRemoteRecord
        => Parse(key, text, type) != null;

    /// <summary>
    /// Returns a record that the game can use, or null after logging a warning. Callers treat null
    /// as a reason to fall back, not as an error.
    /// </summary>
    private static T? Parse<T>(string key, string text, JsonTypeInfo<T> type)
        where T : class, IRemoteRecord
    {
        try
        {
            T? record = JsonSerializer.Deserialize(text, type);
            // The JSON text null gives no record. The comparison with true refuses that case
            // together with a record that fails its own check.
            if (record?.IsSound() == true)
                return record;
            Log.Warn($"Remote configuration, {key}: the game can't be played with this.");
            return null;
        }
        catch (JsonException e)
        {
            Log.Warn($"Remote configuration, {key}: {e.Message}");
            return null;
        }
    }

    /// <summary>
    /// Names are relative to the documents folder and have no extension:
    /// LiveOps/LiveOpsConfigDefault reads documents/LiveOps/LiveOpsConfigDefault.json. The lambda
    /// hands the text on unchanged.
    /// </summary>
    private static string Document(string name) => SpareAssets.Read("documents/" + name + ".json", static text => text);
}
