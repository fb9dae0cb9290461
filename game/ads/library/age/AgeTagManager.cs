/*
 * Supplies the age settings for ads and stores the player's age. DownloadAndSetConfig starts the
 * Download routine if there is a connection and an address, and otherwise goes straight to
 * LoadCached. Download hands a received text to Take, and a failed request ends in LoadCached too.
 * The document and isConfigSet are static and so shared by all instances; the age is kept apart
 * from them in Settings.
 */
using System;
using System.Collections.Generic;
using Engine;
using Quorvi.ProjectPluginParameters;

namespace Quorvi.Ads;

/// <summary>Loads the <see cref="AgeTagConfig"/> from the web. If that fails, uses the last download or the built-in document.</summary>
public sealed class AgeTagManager : Component
{
    private const string AgeKey = "UserAge";
    private const string CacheFile = "AgeConfig/AgeConfig.txt";
    private const double Patience = 10.0;

    /// <summary>The age in years that each rating stands for.</summary>
    public static readonly IReadOnlyDictionary<string, int> esrbToAge = new Dictionary<string, int> { ["E"] = 0, ["E10+"] = 10, ["T"] = 13, ["M17+"] = 17, ["AO"] = 18 };

    /// <summary>A downloaded document was read. The value tells whether there is a valid document now.</summary>
    public static event Action<bool>? ConfigurationFinished;

    public static event Action? NoInternetConnection;

    public static AgeTagConfig? currentConfig { get; private set; }

    public static bool isConfigSet { get; private set; }

    public static AgeTagConfig? GetCurrentConfig() => currentConfig;

    public static int GetAgeFromPrefs() => Settings.GetInt(AgeKey, -1);

    public static void SetAge(int age)
    {
        Settings.SetInt(AgeKey, age);
        Settings.Flush();
    }

    public int GetAge() => GetAgeFromPrefs();

    public void DownloadAndSetConfig(Func<bool> isConnected)
    {
        string address = ParameterManager.Instance.Get("url_ad_tag_config");
        bool isOnline = isConnected();
        if (!isOnline)
            NoInternetConnection?.Invoke();
        if (isOnline && address.Length > 0)
            StartRoutine(Download(address));
        else
            LoadCached();
    }

    internal static void Take(string downloaded)
    {
        if (AgeTagConfig.Read(downloaded) is { } read)
        {
            currentConfig = read;
            // Only a text that Read has accepted replaces the cache, so an invalid download leaves
            // the last good one in place.
            DataFolder.KeepText(CacheFile, downloaded);
        }
        // Comes before the fallback below, so false means that currentConfig is still null while
        // the listeners run. If the download is invalid but an older document is in place, the
        // value is true.
        ConfigurationFinished?.Invoke(currentConfig != null);
        if (currentConfig == null)
            LoadCached();
        isConfigSet = true;
    }

    private static IEnumerator<Wait> Download(string address)
    {
        WebRequest request = new WebRequest(address) { Timeout = Patience }.Send();
        yield return request;
        if (request.Succeeded)
            Take(request.Text);
        else
            LoadCached();
    }

    private static void LoadCached()
    {
        // Read returns null for text that isn't valid JSON, and BuiltIn then steps in, so
        // currentConfig is not null afterwards.
        currentConfig = AgeTagConfig.Read(DataFolder.ReadText(CacheFile)) ?? AgeTagConfig.BuiltIn;
        isConfigSet = true;
    }
}
