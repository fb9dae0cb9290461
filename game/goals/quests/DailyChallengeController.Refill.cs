using System;
using System.Collections.Generic;
using Engine;

/// <content>Puts new quests in the places of claimed ones.</content>
public sealed partial class DailyChallengeController
{
    private const string RefillKey = "TimeToNextOneDaily";

    /// <summary>Each time this has passed, one empty place gets a new quest.</summary>
    private static TimeSpan RefillTime => TimeSpan.FromMinutes(Math.Max(FirebaseRemoteHelper.resetOneDailyTimer, 1));

    /// <summary>When the next quest comes.</summary>
    private static DateTime Refill
    {
        get
        {
            DateTime latest = ServerClock.Now + RefillTime;
            // Don't use a saved time that is too late: the clock may have been ahead when it was saved.
            if (StoredDate.Read(Settings.GetString(RefillKey)) is { } saved && saved <= latest)
                return saved;
            Settings.SetString(RefillKey, StoredDate.ToText(latest));
            return latest;
        }

        set
        {
            Settings.SetString(RefillKey, StoredDate.ToText(value));
            Settings.Flush();
        }
    }

    /// <summary>The ticks until the next quest takes an empty place.</summary>
    public static long TimeToNextOneDaily() => Math.Max((Refill - ServerClock.Now).Ticks, 0);

    private void SpawnDailyQuests()
    {
        for (int id = 0; id < DailyCount; id++)
        {
            if (!DailyChallenge.IsClaimed(id))
                Spawn(id);
        }
        Changed?.Invoke();
    }

    private void Spawn(int id)
    {
        DailyChallenge quest = dailyPrefab.Create(dailyPinParent);
        quest.dailyController = this;
        dailyChallenges.Add(quest);
        quest.SetActive(id);
    }

    /// <summary>Fills one empty place if it is time.</summary>
    private void RefillBoard()
    {
        if (dailyChallenges.Count >= DailyCount || TimeToNextOneDaily() > 0)
            return;
        int id = FreePlace();
        DailyChallenge.ResetPrefs(id);
        Refill += RefillTime;
        Spawn(id);
        Changed?.Invoke();
    }

    private int FreePlace()
    {
        int id = 0;
        while (dailyChallenges.Exists(quest => quest.id == id))
            id++;
        return id;
    }

    private IEnumerator<Wait> HideAndDestroy(DailyChallenge quest)
    {
        Changed?.Invoke();
        yield return quest.AnimateClaim();
        // A new day may have cleared the board meanwhile.
        if (!dailyChallenges.Remove(quest))
            yield break;
        challengeTypes.Add(quest.challengeCategory);
        quest.Retire();
        Changed?.Invoke();
    }
}
