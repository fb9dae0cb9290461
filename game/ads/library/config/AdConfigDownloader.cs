/*
 * Provides the ad rules at once from storage and replaces them if a newer document arrives in
 * time. Init loads the saved document or the built-in one, then starts DownloadNewConfig, unless
 * the parameters say to wait until the address is set and StartDownloadNewConfig is called. The
 * routine polls the request, counts down the time limit and passes the text to Take. IsFinished
 * tells others to stop waiting. AdConfigHandler holds its own reference to the document, so it
 * sees a new one only after its RefreshConfig.
 */
using System.Collections.Generic;
using System.Text.Json;
using Engine;

namespace Quorvi.Ads.Internal;

/// <summary>Loads the saved or built-in ad configuration, then downloads a newer one. A late download is used from the next start on.</summary>
public sealed class AdConfigDownloader : Component
{
    private const string ConfigKey = "AdConfig";
    private const string LocalConfigResourcePath = "documents/AdConfig.json";
    private const string Tag = "[AdConfigDownloader] ";

    /// <summary>The most seconds that a download may take.</summary>
    private const double RequestPatience = 10.0;

    /// <summary>If set, it is used instead of <see cref="AdConfig.remoteConfigUrl"/>.</summary>
    public string? configUrl;

    private bool remoteTimeoutStarted;
    private bool isDownloadingConfig;
    private bool hasDownloadedConfig;
    private bool configDownloadTimedOut;

    /// <summary>Where a configuration came from.</summary>
    public enum ConfigSource
    {
        /// <summary>
        /// The default value, so currentConfigSource has it until a document is loaded and
        /// IsConfigValid is false.
        /// </summary>
        Unspecified = 0,
        Local = 1,
        Saved = 2,
        Remote = 3,
    }

    public AdConfig currentConfig { get; private set; } = new();

    public ConfigSource currentConfigSource { get; private set; }

    public bool IsConfigValid => currentConfigSource != ConfigSource.Unspecified;

    /// <summary>The download has succeeded, failed or taken too long: there is no need to wait any longer.</summary>
    public bool IsFinished { get; private set; }

    public float RemoteTimeoutLeft { get; private set; }

    public static AdConfigDownloader Create(Transform? parent) => SceneObject.With<AdConfigDownloader>(parent);

    public static bool IsInternetAvailable() => AdHelper.IsConnected();

    public void Init()
    {
        LoadConfig();
        if (!AdParameters.current.waitForConfigUrl)
            StartDownloadNewConfig();
    }

    public void LoadConfig()
    {
        string saved = Settings.GetString(ConfigKey);
        if (saved.Length > 0 && Read(saved, ConfigSource.Saved) is { } config)
            (currentConfig, currentConfigSource) = (config, ConfigSource.Saved);
        else
            LoadLocalConfig();
    }

    public void LoadLocalConfig()
    {
        currentConfig = SpareAssets.Read(LocalConfigResourcePath, AdConfig.FromJson);
        currentConfigSource = ConfigSource.Local;
    }

    public void StartDownloadNewConfig() => StartRoutine(DownloadNewConfig());

    /// <summary>Called when the race is loaded. From then on, the library waits only a limited time for the download.</summary>
    public void StartRemoteTimeout()
    {
        // A second start would refill RemoteTimeoutLeft and make the library wait longer than the
        // document allows.
        if (remoteTimeoutStarted)
        {
            Logger.LogWarning(Tag, "Trying to start remote timeout again");
            return;
        }
        remoteTimeoutStarted = true;
        RemoteTimeoutLeft = currentConfig.remoteTimeout;
    }

    /// <summary>
    /// Also called when there is no address or no connection, so that nobody waits for a download
    /// that never began.
    /// </summary>
    public void MarkAsTimedOut() => IsFinished = configDownloadTimedOut = true;

    public void SaveConfig(AdConfig config)
    {
        // Stores the parsed document written out anew, not the downloaded text: fields that
        // AdConfig doesn't know are lost, and missing ones are saved with their defaults.
        Settings.SetString(ConfigKey, config.ToJson(pretty: false));
        Settings.Flush();
    }

    public string GetDebugString() =>
        $"\nIs waiting for url: {AdParameters.current.waitForConfigUrl}\nUrl override: {configUrl}\nIs downloading config: {isDownloadingConfig}"
        + $"\nHas downloaded config: {hasDownloadedConfig}\nDownload timed out: {configDownloadTimedOut}\nCurrent config source: {currentConfigSource}"
        + $"\nIs finished: {IsFinished}\nIs valid: {IsConfigValid}\nCurrent config id: {currentConfig.id}";

    private IEnumerator<Wait> DownloadNewConfig()
    {
        hasDownloadedConfig = false;
        // Without an override, the address comes from the document in use, so a saved download
        // also decides where the next start looks.
        string? address = string.IsNullOrEmpty(configUrl) ? currentConfig.remoteConfigUrl : configUrl;
        if (string.IsNullOrEmpty(address) || !IsInternetAvailable())
        {
            MarkAsTimedOut();
            yield break;
        }
        isDownloadingConfig = true;
        configDownloadTimedOut = false;
        WebRequest request = new WebRequest(address) { Timeout = RequestPatience }.Send();
        // Polls once per frame because the countdown has to run during the request. Running out of
        // time doesn't cancel the request: with a remoteTimeout of 5, waiting ends after 5
        // seconds, but a text that arrives after 7 still reaches Take.
        while (!request.IsDone)
        {
            if (remoteTimeoutStarted)
            {
                RemoteTimeoutLeft -= Time.deltaTime;
                if (!IsFinished && RemoteTimeoutLeft <= 0f)
                    MarkAsTimedOut();
            }
            yield return null;
        }
        isDownloadingConfig = false;
        if (request.Succeeded && request.Text.Length > 0)
            Take(request.Text);
        else
            Logger.LogWarning(Tag, "Error downloading config: " + (request.Error ?? "it is empty"));
        // Set after Take, so whoever sees it on a download in time finds the new document already
        // in currentConfig.
        IsFinished = true;
    }

    private void Take(string downloaded)
    {
        hasDownloadedConfig = true;
        if (Read(downloaded, ConfigSource.Remote) is not { } config)
            return;
        // After a timeout the current document stays and the new one is only saved; the next
        // LoadConfig then reads it as Saved. An invalid text has already returned above and leaves
        // the saved document untouched.
        if (!configDownloadTimedOut)
            (currentConfig, currentConfigSource) = (config, ConfigSource.Remote);
        SaveConfig(config);
    }

    private static AdConfig? Read(string text, ConfigSource source)
    {
        try
        {
            return AdConfig.FromJson(text);
        }
        catch (JsonException e)
        {
            Log.Warn($"{Tag}The {source} document is invalid: {e.Message}");
            return null;
        }
    }
}
