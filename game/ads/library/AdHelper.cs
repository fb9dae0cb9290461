using System;
using System.Collections.Generic;
using System.Globalization;
using Engine;

namespace Quorvi.Ads;

/// <summary>The library's saved settings, and the limits that the player's age sets for ads.</summary>
public static partial class AdHelper
{
    private const string SourceKey = "mediationSource";
    private const string FilteringKey = "adContentFiltering";
    private const string VersionsKey = "appVersionNoAds";

    /// <summary>The age that is used if <see cref="AgeTagConfig"/> has an unknown rule. Ads for this age suit everybody.</summary>
    private const int SafeAge = 3;

    /// <summary>Whether requests contain the ids of the test devices.</summary>
    public static bool testModeEnabled;

    /// <summary>Whether this version of the game shows no ads.</summary>
    public static bool currentAppVersionNoAds;

    /// <summary>The ids by which the ad network knows the testers' devices.</summary>
    public static readonly List<string> testDevices = [];

    private static AdContentFiltering filtering;

    public enum MediationSource
    {
        heyzap = 0,
        adMob = 1,
    }

    /// <summary>The highest rating that an ad may have.</summary>
    public enum AdContentFiltering
    {
        None = 0,
        G = 1,
        PG = 2,
        T = 3,
        MA = 4,
    }

    public static MediationSource MediationSrc
    {
        get => Settings.GetString(SourceKey) == nameof(MediationSource.heyzap) ? MediationSource.heyzap : MediationSource.adMob;
        set => Store(SourceKey, value.ToString());
    }

    public static AdContentFiltering AdContentFilteringVal
    {
        get
        {
            string stored = Settings.GetString(FilteringKey);
            foreach (AdContentFiltering value in Enum.GetValues<AdContentFiltering>())
            {
                if (stored.Equals(value.ToString(), StringComparison.OrdinalIgnoreCase))
                    filtering = value;
            }
            return filtering;
        }
        set
        {
            filtering = value;
            Store(FilteringKey, value.ToString());
        }
    }

    /// <summary>The numbers of the versions that show no ads. After them comes a 0, which isn't a version.</summary>
    public static int[] AppVersionNoAds
    {
        get => Array.ConvertAll(
            Settings.GetString(VersionsKey).Split(','),
            static piece => piece.Length == 0 ? 0 : int.Parse(piece, CultureInfo.InvariantCulture));
        set => Store(VersionsKey, string.Concat(Array.ConvertAll(value, static version => version.ToString(CultureInfo.InvariantCulture) + ",")));
    }

    public static bool IsConnected() => AdParameters.current.isConnected?.Invoke() ?? false;

    /// <summary>Whether the player is to be treated as a child; null if <see cref="AgeTagConfig"/> doesn't ask for that.</summary>
    public static bool? GetTagForChildDirectedTreatmentVal() => IsUpTo(AgeTagManager.currentConfig?.TagForChildDirectedTreatment);

    /// <summary>Whether the player is too young to consent; null if <see cref="AgeTagConfig"/> doesn't ask for that.</summary>
    public static bool? Gettag_for_under_age_of_consentVal() => IsUpTo(AgeTagManager.currentConfig?.tag_for_under_age_of_consent);

    /// <summary>Saves the player's age, and limits the ads to those that suit it and the game's rating.</summary>
    public static void SetAgeFilter(DateTime birthDate)
    {
        int age = DateToAge(birthDate);
        AgeTagManager.SetAge(age);
        int rating = AgeTagManager.esrbToAge.GetValueOrDefault(AdParameters.current.applicationContentRating ?? "");
        string relation = age < rating ? "age<rating" : age > rating ? "age>rating" : "age=rating";
        string rule = AgeTagManager.currentConfig?.Scenarios.GetValueOrDefault(relation) ?? "";
        AdContentFilteringVal = AgeToAdmobFilter(AgeSelector(rule, age));
    }

    /// <summary>The age in whole years.</summary>
    public static int DateToAge(DateTime date)
    {
        DateTime today = Clock.Now;
        bool isBefore = today.Month < date.Month || (today.Month == date.Month && today.Day < date.Day);
        return today.Year - date.Year - (isBefore ? 1 : 0);
    }

    public static int AgeSelector(string rule, int age) => rule switch
    {
        "user_age" => age,
        "content_rating" => AgeTagManager.esrbToAge.GetValueOrDefault(AdParameters.current.applicationContentRating ?? ""),
        "custom_age" => AgeTagManager.currentConfig?.DefaultAge ?? SafeAge,
        _ => SafeAge,
    };

    public static AdContentFiltering AgeToAdmobFilter(int age) => age switch
    {
        <= 6 => AdContentFiltering.G,
        <= 11 => AdContentFiltering.PG,
        <= 15 => AdContentFiltering.T,
        _ => AdContentFiltering.MA,
    };

    private static bool? IsUpTo(int? limit) =>
        limit is null or -1 || !AgeTagManager.currentConfig!.SystemEnabled ? null : AgeTagManager.GetAgeFromPrefs() <= limit;

    private static void Store(string key, string value)
    {
        Settings.SetString(key, value);
        Settings.Flush();
    }
}
