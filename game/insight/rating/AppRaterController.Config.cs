/*
 * Loads the rating prompt's settings as pairs of strings and turns them into the static fields
 * that the asking logic reads. LoadInitialValues takes them from the build; DownloadConfig fetches
 * a JSON object, which SetConfig has checked by ReadWhole and stored by LoadValues. A refused
 * document leads back to the build's values, while a failed download leaves the loaded ones in
 * place. The build's values must come first, since they supply the address, further required keys
 * and the kinds that a document is checked against.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Json;
using Engine;
using Quorvi.ProjectPluginParameters;

namespace Quorvi.Rater.Controller;

/// <summary>The rating prompt's settings: those of the build, replaced by a downloaded document.</summary>
public static partial class AppRaterController
{
    private const string Prefix = "apprater_";
    private const string ConditionMark = "_cond_";

    /// <summary>
    /// Targets by full key, such as "apprater_cond_gamesession", each a bool, an int or a string as
    /// ReadTarget finds. The lambdas made in SetCondition read the value that is current when they
    /// are called.
    /// </summary>
    private static readonly Dictionary<string, IComparable> targetValues = [];

    /// <summary>If one of these is missing in a document, none of its values are used.</summary>
    private static readonly List<string> requiredKeys =
    [
        "apprater_config_id",
        "apprater_cond_gamesession",
        "apprater_cond_game_counter",
        "apprater_cond_minimum_game_balance",
        "apprater_cond_minimum_win_in_row",
        "apprater_trigger",
        "apprater_enabled",
        "apprater_config_url",
        "apprater_link",
    ];

    private static string raterTrigger = "";
    private static string jsonUrl = "";
    private static string jsonUrlOverride = "";
    private static bool raterEnabled = true;
    private static string currentConfigName = "";
    private static AnalyticsEvent? analyticsEventLater;
    private static AnalyticsEvent? analyticsEventLow;
    private static AnalyticsEvent? analyticsEventHigh;
    private static AnalyticsEvent? analyticsEventCameBackAfterHigh;
    private static int maxSkipsToDisable;
    private static bool? configReceived;
    /// <summary>
    /// Not only for debugging: together with a null configReceived it means that a download is
    /// under way, and CanShowRaterForTrigger then refuses.
    /// </summary>
    private static bool debugConfigDownloadAttempted;
    private static bool? debugConfigValid;

    /// <summary>Null before and during the download; false if it has failed.</summary>
    public static bool? ConfigReceived => configReceived;

    /// <summary>The page that opens after a high rating.</summary>
    public static string? ReviewUrl { get; private set; }

    /// <summary>Which of the two rating windows opens.</summary>
    public static int RaterWindowVariant { get; private set; }

    public static string? RaterFeedbackMail { get; private set; }

    /// <summary>After this many answers of "later" the player isn't asked again; 0 for no limit.</summary>
    public static int MaxSkips => maxSkipsToDisable;

    public static void SetConfigUrlOverride(string url) => jsonUrlOverride = url;

    public static AnalyticsEvent? GetAnalyticsEventFor(RaterResult result) => result switch
    {
        RaterResult.NotShown => null,
        RaterResult.Low => analyticsEventLow,
        RaterResult.High => analyticsEventHigh,
        RaterResult.CameBackAfterHigh => analyticsEventCameBackAfterHigh,
        _ => analyticsEventLater,
    };

    /// <summary>Uses the settings of a document if it is complete, otherwise those of the build.</summary>
    public static void SetConfig(string json, string configSource)
    {
        // Set even if the document is then refused, because it ends the wait for the download.
        configReceived = true;
        try
        {
            // ReadWhole checks the entire document before LoadValues changes a field, so a refused
            // one doesn't leave a mixture of old and new values.
            LoadValues(ReadWhole(json));
            debugConfigValid = true;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or KeyNotFoundException)
        {
            Log.Warn("[AppRaterController] The configuration was refused: " + e.Message);
            LoadInitialValues();
            debugConfigValid = false;
        }
    }

    private static Dictionary<string, string> ReadWhole(string json)
    {
        var values = new Dictionary<string, string>();
        using (JsonDocument document = JsonDocument.Parse(json))
        {
            // Values must be JSON strings: GetString throws InvalidOperationException for 5 or
            // true, which refuses the document. A JSON null becomes an empty text.
            foreach (JsonProperty member in document.RootElement.EnumerateObject())
                values[member.Name] = member.Value.GetString() ?? "";
        }
        foreach (string key in requiredKeys)
        {
            if (!values.TryGetValue(key, out string? value))
                throw new KeyNotFoundException("No required key in new config: " + key);
            if (value.Length == 0)
                throw new KeyNotFoundException("No value for required key in new config: " + key);
            // SetCondition casts targets to bool or int, so their kind must stay the same. If the
            // build has "5", a document with "10" passes, but "true" or "ten" is refused.
            if (targetValues.TryGetValue(key, out IComparable? target) && target.GetType() != ReadTarget(value).GetType())
                throw new InvalidOperationException("A value of another kind in new config: " + key);
        }
        return values;
    }

    private static void LoadInitialValues() =>
        LoadValues(ParameterManager.Instance.GetAll(static key => key.StartsWith(Prefix, StringComparison.Ordinal)));

    private static void LoadValues(Dictionary<string, string> vals)
    {
        foreach ((string key, string value) in vals)
        {
            if (!key.Contains(ConditionMark, StringComparison.Ordinal))
                continue;
            // Each condition loaded becomes required, so a document can't silently leave out one
            // that the build has.
            if (!requiredKeys.Contains(key))
                requiredKeys.Add(key);
            targetValues[key] = ReadTarget(value);
        }
        // The values read by index throw KeyNotFoundException if missing. ReadWhole has checked
        // them for a document, but the build's parameters must hold them too.
        currentConfigName = vals["apprater_config_id"];
        raterTrigger = vals["apprater_trigger"];
        jsonUrl = vals["apprater_config_url"];
        // Only these exact spellings enable the prompt; "True" or "1" turns it off.
        raterEnabled = vals["apprater_enabled"] is "true" or "YES";
        ReviewUrl = vals["apprater_link"];
        maxSkipsToDisable = Number("apprater_not_now_never_show");
        RaterWindowVariant = Number("apprater_kind");
        // A missing key keeps the former value here, whereas the numbers fall back to 0 and the
        // events to null.
        RaterFeedbackMail = vals.GetValueOrDefault("apprater_mail", RaterFeedbackMail!);
        analyticsEventLater = Event("apprater_analytics_later");
        analyticsEventLow = Event("apprater_analytics_1-3");
        analyticsEventHigh = Event("apprater_analytics_4-5");
        analyticsEventCameBackAfterHigh = Event("apprater_analytics_back-4-5");

        int Number(string key) => int.TryParse(vals.GetValueOrDefault(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : 0;
        AnalyticsEvent? Event(string key) => vals.TryGetValue(key, out string? value) ? AnalyticsEvent.Read(value) : null;
    }

    private static IComparable ReadTarget(string value)
    {
        if (value is "true" or "false")
            return value == "true";
        // "12" gives the int 12, while "1.5" and numbers beyond the range of int stay strings.
        return int.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : value;
    }

    private static void DownloadConfig()
    {
        configReceived = null;
        debugConfigValid = null;
        debugConfigDownloadAttempted = true;
        // The override wins, so it must be set before Init starts the download.
        string url = jsonUrlOverride.Length > 0 ? jsonUrlOverride : jsonUrl;
        if (url.Length == 0)
            ConfigDownloadFailure("No address");
        else
            DownloadManager.GetText(new WebRequest(url), static json => SetConfig(json, "web"), ConfigDownloadFailure);
    }

    /// <summary>
    /// False instead of null ends the wait, so the player can be asked under the values already
    /// loaded.
    /// </summary>
    private static void ConfigDownloadFailure(string error) => configReceived = false;

    /// <summary>The analytics event for an answer.</summary>
    public sealed record AnalyticsEvent(string category, string action)
    {
        /// <summary>Reads a text of the form "category|action".</summary>
        public static AnalyticsEvent Read(string value)
        {
            // "rate|later" gives category "rate" and action "later"; "rate" alone gives an empty
            // action, and pieces after the second are ignored.
            string[] pieces = value.Split('|');
            return new AnalyticsEvent(pieces[0], pieces.Length > 1 ? pieces[1] : "");
        }
    }
}
