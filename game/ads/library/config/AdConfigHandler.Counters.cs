/*
 * Keeps the counts that decide which subconfig applies and whether an interstitial may come. Most
 * moments of the game go through Change, which picks counters of the current subconfig, alters
 * them, saves if needed and chooses the subconfig again. Loading and saving use the game's own
 * delegates if set, otherwise Settings, and both refuse to work until prefsReady is true.
 * LoadAdPrefs has to run before IncrementSessionCounter, which saves at once and would otherwise
 * overwrite the stored counts with fresh ones.
 */
using System;
using System.Collections.Generic;
using System.Text;
using System.Text.Json;
using Engine;

namespace Quorvi.Ads.Internal;

/// <content>Changes the counters, and loads and saves them.</content>
public sealed partial class AdConfigHandler
{
    /// <summary>Takes over the counters of the previous handler when the library starts again during a session.</summary>
    public void ContinueFrom(AdConfigHandler last)
    {
        (counterStatus, prefsReady, prefsLoaded) = (last.counterStatus, last.prefsReady, last.prefsLoaded);
        (customSaveDelegate, customLoadDelegate) = (last.customSaveDelegate, last.customLoadDelegate);
        (alreadyIncrementedSessionCounter, firstGameInterstitialShown) = (last.alreadyIncrementedSessionCounter, last.firstGameInterstitialShown);
        // Uses this handler's own currentLocale and config, which aren't taken over, so they have
        // to be set before.
        RefreshSubConfig();
    }

    /// <summary>Counts this start of the game, once.</summary>
    public void IncrementSessionCounter()
    {
        if (alreadyIncrementedSessionCounter)
            return;
        alreadyIncrementedSessionCounter = true;
        // The session counter may be missing from the current subconfig, so it is created here. It
        // must not be sessionOnly, and AdConfig refuses documents that say otherwise.
        counterStatus.EnsureCounterCreated(SessionCounter, sessionOnly: false);
        counterStatus.IncrementCounter(SessionCounter, 1);
        SaveAdPrefs();
        RefreshSubConfig();
    }

    /// <summary>
    /// Neither saves nor refreshes, because OnStep does both on timers of their own.
    /// </summary>
    public void IncrementSessionTimeCounter(int count) => counterStatus.IncrementCounter(SessionTimeCounter, count);

    /// <summary>Increases the counters that count this kind of moment in the game.</summary>
    public void IncrementCountersForTrigger(string trigger, int amount) =>
        Change(counter => counter.enabled && Array.IndexOf(counter.triggers, trigger) >= 0, name => counterStatus.IncrementCounter(name, amount));

    public void DecrementCountersOnVideoShow() =>
        Change(static counter => counter.decrementedByRewardedVideo, name => counterStatus.DecrementCounter(name, 1));

    /// <summary>
    /// Resets disabled counters too, since the filter looks only at resetOnEntryShow.
    /// </summary>
    public void ResetCountersOnEntryShow() => Change(static counter => counter.resetOnEntryShow, counterStatus.ResetCounter);

    public void ResetCountersOnIngameShow() => Change(static counter => counter.resetOnShow, counterStatus.ResetCounter);

    public void LoadAdPrefs()
    {
        if (!prefsReady)
        {
            Logger.LogError(Tag, "The counters can't be read yet.");
            return;
        }
        // Settings is read if the game set no delegate, and also if its delegate returns null.
        string text = customLoadDelegate?.Invoke(CounterPrefsKey) ?? Settings.GetString(CounterPrefsKey);
        try
        {
            counterStatus = AdCounterStatus.FromJson(text) ?? new AdCounterStatus();
        }
        catch (JsonException e)
        {
            Log.Warn($"{Tag}The counters begin anew: {e.Message}");
            counterStatus = new AdCounterStatus();
        }
        counterStatus.ResetAllSessionCounters();
        // Must be set before the refresh, which saves newly created counters only if this is true.
        // That keeps a refresh before loading from overwriting the stored counts.
        prefsLoaded = true;
        RefreshSubConfig();
    }

    public void SaveAdPrefs()
    {
        // SetCustomPrefsMethods clears prefsReady until the game sets it again; saving earlier
        // could replace counts that were never read.
        if (!prefsReady)
        {
            Logger.LogError(Tag, "The counters can't be written yet.");
            return;
        }
        if (customSaveDelegate != null)
        {
            customSaveDelegate(CounterPrefsKey, counterStatus.ToJson());
            return;
        }
        Settings.SetString(CounterPrefsKey, counterStatus.ToJson());
        Settings.Flush();
    }

    public string GetDebugString()
    {
        var text = new StringBuilder();
        if (currentCountryGroup is { } group)
        {
            text.Append("Subconfig locale: ").AppendJoin(',', group.countries).Append('\n');
            for (int i = 0; i < group.subconfigs.Count; i++)
            {
                AdConfig.SubConfig candidate = group.subconfigs[i];
                // Compares references, which works because RefreshSubConfig takes the current
                // subconfig out of this same group.
                bool isCurrent = candidate == currentSubConfig;
                text.Append(isCurrent ? "<color=#EE4422>" : "").Append($"Subconfig {i}{(isCurrent ? " [Current]" : "")}\n");
                foreach (AdConfig.SubConfigCondition condition in candidate.requiredCounters)
                    text.Append($"\\- {condition}\n");
                text.Append(candidate.requiredCounters.Count == 0 ? "(No counters)\n" : "").Append(isCurrent ? "</color>" : "");
            }
            if (currentSubConfig != null && currentSubConfig == group.defaultConfig)
                text.Append("<color=#EE4422>Default [Current]</color>\n");
            text.Append("--------\n");
        }
        if (currentSubConfig is not { } current)
            return text.ToString();
        text.Append($"Entry enabled: {current.entryEnabled}\nShow triggers: ");
        text.Append(current.showTriggers.Length == 0 ? "None" : "\n  " + string.Join("\n  ", current.showTriggers)).Append("\nCurrent ingame conditions:\n");
        foreach (AdConfig.Counter counter in current.counters)
        {
            // The same choice as in IsCounterSatisfied. With firstCounter 3, counter 5 and ">=", a
            // value of 4 is enough for the first ingame interstitial but not for later ones.
            int number = firstGameInterstitialShown ? counter.counter : counter.firstCounter;
            text.Append($"{(counter.sessionOnly ? "[s]" : "[g]")}{(counter.enabled ? "[e]" : "[!e]")}{counter.name} {GetCounterValue(counter.name)}");
            // The result is shown for disabled counters too, although AreAllCountersSatisfied
            // skips them: False beside [!e] holds nothing back.
            text.Append($"{counter.comparison}{number} -> {IsCounterSatisfied(counter)}\n  Triggers: {string.Join(',', counter.triggers)}\n");
        }
        List<AdCounterStatus.AdCounter> unused = [.. counterStatus.counters.Values];
        // Works on a copy of the list, so nothing is removed from counterStatus. Other subconfigs
        // may still use the counters listed here.
        unused.RemoveAll(counter => current.counters.Exists(used => used.name == counter.name) || current.requiredCounters.Exists(used => used.counterName == counter.name));
        if (unused.Count > 0)
            text.Append("Unused counters:\n");
        foreach (AdCounterStatus.AdCounter counter in unused)
            text.Append($"{(counter.sessionOnly ? "[s]" : "[g]")}{counter.name} {counter.value}\n");
        return text.ToString();
    }

    private void Change(Predicate<AdConfig.Counter> which, Action<string> change)
    {
        if (currentSubConfig?.counters.FindAll(which) is not { Count: > 0 } changed)
            return;
        changed.ForEach(counter => change(counter.name));
        // Counters that are sessionOnly begin anew with each session, so a change to them alone
        // isn't worth a write.
        if (changed.Exists(static counter => !counter.sessionOnly))
            SaveAdPrefs();
        // Runs once, after all the changes. If a subconfig requires a counter to be >= 3, the step
        // from 2 to 3 can make it the current one here.
        RefreshSubConfig();
    }
}
