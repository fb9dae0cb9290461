using System;
using Engine;

namespace Quorvi.Ads.Internal;

/// <summary>Finds the part of the ad configuration that applies to this player, by their country and the counters.</summary>
public sealed partial class AdConfigHandler : Component
{
    public const string defaultCountryGroupLocale = "all";

    /// <summary>Counts all starts of the game.</summary>
    internal const string SessionCounter = "session";

    /// <summary>Counts the seconds of play.</summary>
    internal const string SessionTimeCounter = "session_time";

    private const string CounterPrefsKey = "AdM_Counters";
    private const string Tag = "[AdConfigHandler] ";

    /// <summary>The most seconds that one frame adds to the time of play. A longer frame was a pause.</summary>
    private const float LongestFrame = 1f;

    private readonly SessionDurationInfo sessionDurationInfo = new();
    private AdCounterStatus counterStatus = new();
    private AdConfig.CountryGroup? currentCountryGroup;
    private AdConfig.SubConfig? currentSubConfig;
    private bool alreadyIncrementedSessionCounter;
    private bool prefsLoaded;
    private Action<string, string>? customSaveDelegate;
    private Func<string, string>? customLoadDelegate;

    public AdConfigDownloader downloader { get; private set; } = null!;

    public AdConfig config { get; private set; } = new();

    /// <summary>Such as "de-AT".</summary>
    public string currentLocale { get; set; } = "";

    /// <summary>
    /// Once an interstitial was shown during the game, the counters are compared with <see cref="AdConfig.Counter.counter"/> instead of
    /// <see cref="AdConfig.Counter.firstCounter"/>.
    /// </summary>
    public bool firstGameInterstitialShown { get; set; }

    /// <summary>Whether the race is loaded. From then on the time of play is counted.</summary>
    public bool firstSceneLoaded { get; set; }

    /// <summary>Whether the counters may be read and written.</summary>
    public bool prefsReady { get; set; } = true;

    public static AdConfigHandler Create(Transform? parent)
    {
        AdConfigHandler handler = SceneObject.With<AdConfigHandler>(parent);
        handler.downloader = AdConfigDownloader.Create(parent);
        handler.downloader.Init();
        handler.RefreshConfig();
        return handler;
    }

    public static bool IsConditionSatisfied(int value, string? comparison, int number)
    {
        switch (comparison)
        {
            case ">": return value > number;
            case ">=": return value >= number;
            case "<=": return value <= number;
            case "==": return value == number;
            case "!=": return value != number;
            case "<": return value < number;
            default:
                Logger.LogError(Tag, "Unsupported op: " + comparison);
                return false;
        }
    }

    public void StartDownloader() => downloader.StartDownloadNewConfig();

    public void SetConfigUrl(string url) => downloader.configUrl = url;

    public void RefreshConfig() => config = downloader.currentConfig;

    /// <summary>Lets the game save the counters itself. The game has to set <see cref="prefsReady"/> when it can read them.</summary>
    public void SetCustomPrefsMethods(Action<string, string>? save, Func<string, string>? load)
    {
        (customSaveDelegate, customLoadDelegate) = (save, load);
        prefsReady = false;
    }

    public void SetSessionDurationEnabled(bool enabled) => Enabled = enabled;

    public void SetSessionDurationTimings(float incrementTime, float refreshTime, float saveTime) =>
        sessionDurationInfo.SetTimings(incrementTime, refreshTime, saveTime);

    public bool IsConfigReady() => currentSubConfig != null;

    public bool IsConfigDownloaded() => downloader is { IsFinished: true };

    public bool IsEntryInterstitialEnabled() => currentSubConfig is { entryEnabled: true };

    public bool AreAnyIngameInterstitialsActive() => currentSubConfig is { showTriggers.Length: > 0 };

    public bool IsIngameInterstitialActive(string trigger) => currentSubConfig != null && Array.IndexOf(currentSubConfig.showTriggers, trigger) >= 0;

    public bool CanShowIngameInterstitial(string trigger) => IsIngameInterstitialActive(trigger) && AreAllCountersSatisfied();

    public bool AreAllCountersSatisfied() => currentSubConfig != null && currentSubConfig.counters.TrueForAll(counter => !counter.enabled || IsCounterSatisfied(counter));

    public bool IsCounterSatisfied(AdConfig.Counter counter) =>
        IsConditionSatisfied(GetCounterValue(counter.name), counter.comparison, firstGameInterstitialShown ? counter.counter : counter.firstCounter);

    public int GetCounterValue(string name) => counterStatus.GetCounter(name, false)?.value ?? 0;

    /// <summary>Chooses again which part of the configuration applies: the first whose conditions are met, or else the default.</summary>
    public void RefreshSubConfig()
    {
        if (FindCountryGroup() is not { } group)
        {
            Logger.LogError(Tag, "Subconfig refresh error: Unsupported country and no fallback: " + currentLocale);
            return;
        }
        currentCountryGroup = group;
        currentSubConfig = group.subconfigs.Find(IsEligible) ?? (group.defaultConfig is { } usual && CanCount(usual) ? usual : null);
        if (currentSubConfig == null)
        {
            Logger.LogError(Tag, $"Subconfig refresh error: No matching subconfig and no {(group.defaultConfig == null ? "" : "valid ")}default for country: {currentLocale}");
            return;
        }
        bool isNew = false;
        foreach (AdConfig.Counter counter in currentSubConfig.counters)
        {
            if (!counter.enabled || counterStatus.CounterExists(counter.name))
                continue;
            counterStatus.EnsureCounterCreated(counter.name, counter.sessionOnly);
            isNew = true;
        }
        if (isNew && prefsLoaded)
            SaveAdPrefs();
    }

    protected override void OnStep()
    {
        if (!firstSceneLoaded)
            return;
        SessionDurationInfo times = sessionDurationInfo;
        float seconds = MathF.Min(Time.unscaledDeltaTime, LongestFrame);
        if ((times.timeUntilIncrement -= seconds) <= 0f)
        {
            IncrementSessionTimeCounter(times.timeUnitsToIncrement);
            times.timeUntilIncrement += times.incrementTime;
        }
        if ((times.timeUntilSave -= seconds) <= 0f)
        {
            SaveAdPrefs();
            times.timeUntilSave += times.saveTime;
        }
        if ((times.timeUntilRefresh -= seconds) <= 0f)
        {
            RefreshSubConfig();
            times.timeUntilRefresh += times.configRefreshTime;
        }
    }

    private AdConfig.CountryGroup? FindCountryGroup()
    {
        static bool ServesAll(AdConfig.CountryGroup group) => group.countries.Contains(defaultCountryGroupLocale);
        if (currentLocale.Length != 5 || currentLocale[2] != '-')
        {
            Logger.LogWarning(Tag, $"User locale is not in a correct format: {currentLocale} (expecting xx-XX)");
            return config.countryGroups.Find(ServesAll);
        }
        // Without an exact match, take the first group for everybody or for this country in another language.
        string country = currentLocale[2..];
        return config.countryGroups.Find(group => group.countries.Contains(currentLocale))
            ?? config.countryGroups.Find(group => ServesAll(group) || group.countries.Exists(locale => locale.EndsWith(country, StringComparison.Ordinal)));
    }

    private bool IsEligible(AdConfig.SubConfig candidate) =>
        candidate.requiredCounters.TrueForAll(needed => IsConditionSatisfied(GetCounterValue(needed.counterName), needed.condition, needed.value)) && CanCount(candidate);

    /// <summary>Whether the candidate's counters fit the saved ones: <see cref="AdCounterStatus.AdCounter.sessionOnly"/> must not change.</summary>
    private bool CanCount(AdConfig.SubConfig candidate)
    {
        AdConfig.Counter? wrong = candidate.counters.Find(counter => !counterStatus.CounterExistsOrCanBeCreated(counter.name, counter.sessionOnly));
        if (wrong != null)
            Logger.LogWarning(Tag, $"Skipping {(candidate == currentCountryGroup?.defaultConfig ? "default " : "")}config: Defined counter ({wrong.name} session: {wrong.sessionOnly} ) is invalid with saved state: {counterStatus.GetCounter(wrong.name, false)}");
        return wrong == null;
    }
}
