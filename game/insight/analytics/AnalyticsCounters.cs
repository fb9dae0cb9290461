using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text;
using Engine;

/// <summary>The player's lifetime counters for analytics, and the events that belong to a session.</summary>
public sealed class AnalyticsCounters : Component
{
    private const string InGuildKey = "inGuild";

    /// <summary>How often the first tutorial has reminded the player to tap. The count begins anew when the game loses the focus.</summary>
    public static int noTapPracticeMore;

    public double minimumTimeInSeconds = 10.0;
    public double timeoutTimeInMinutes = 30.0;
    public float tapsPerSession;
    public float tapsSinceFirstStart;
    public float sessionsSinceFirstStart;

    /// <summary>Stages won since the first start.</summary>
    public float stagesSinceFirstStart;

    public int stagesSinceStart;
    public float ascendCount;

    /// <summary>How often each car was chosen. The first entry is car 1.</summary>
    public int[] count_car_id = new int[18];

    public int car_id;
    public bool firstAfterUpdate = true;
    public long timeFirstStartTicks;
    public bool afterFirst24h;
    public long timeOutTicks;
    public long timeSessionStartTicks;

    /// <summary>"true" or "false".</summary>
    public string inGuild = "false";

    public bool noTapPracticeDone = true;

    private static AnalyticsCounters? made;

    // A double, since a float would soon be too inexact to add single frames.
    private double secondsPlayed;
    private bool loaded;

    public static AnalyticsCounters instance =>
        Life.Alive(made) ? made : made = SceneObject.With<AnalyticsCounters>();

    /// <summary>Seconds of play since the first start.</summary>
    public float timeSinceStart => (float)secondsPlayed;

    public string timeSinceFirstStart => ToClock(secondsPlayed);

    private static DateTime Now => ServerClock.Now;

    /// <summary>A time in hours, minutes and seconds, for events. Whole days are left out.</summary>
    public static string ToClock(double seconds) => TimeSpan.FromSeconds(seconds).ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);

    public void Init()
    {
        Object.Survive();
        tapsPerSession = 0f;
        noTapPracticeMore = 0;
        noTapPracticeDone = true;
        PlatformAnalytics.SetMinimumSessionDuration(TimeSpan.FromSeconds(minimumTimeInSeconds));
        PlatformAnalytics.SetSessionTimeoutDuration(TimeSpan.FromMinutes(timeoutTimeInMinutes));
        // If only the race is loaded again, keep the counters: the saved values are older.
        if (!loaded)
            LoadAnalyticsPrefs();
        tapsSinceFirstStart = PlayerDataController.tapCount.Value;
        ascendCount = PlayerDataController.AscendsCount;
        stagesSinceFirstStart = PlayerDataController.defeatedBosses.Value;
        stagesSinceStart = 0;
        timeSessionStartTicks = Now.Ticks;
        if (!afterFirst24h)
            ServerTimeChecker();
        UserProperty();
    }

    public void SessionsCount() => sessionsSinceFirstStart = AdRewardController.Instance.GetSessionNumber();

    public void AddTap()
    {
        tapsPerSession++;
        tapsSinceFirstStart = PlayerDataController.tapCount.Value;
    }

    public void IncreaseCountCarId(int id)
    {
        if (id >= 0 && id < count_car_id.Length)
            count_car_id[id]++;
    }

    public void UserProperty() =>
        PlatformAnalytics.SetUserProperty("ascend_count", ascendCount.ToString(CultureInfo.InvariantCulture));

    /// <summary>Sends an event with the taps, the time played, the sessions and the chosen cars since the first start.</summary>
    public void BigEvent(string eventName)
    {
        var cars = new StringBuilder();
        foreach (int count in count_car_id)
            cars.Append(CultureInfo.InvariantCulture, $"{count}, ");
        Send(
            eventName,
            ("taps_since_first_start", tapsSinceFirstStart),
            ("time_since_first_start", timeSinceFirstStart),
            ("sessions_since_first_start", sessionsSinceFirstStart),
            ("car_id", car_id),
            ("count_car_id", cars.ToString()));
    }

    /// <summary>Sends an event to both analytics services.</summary>
    internal static void Send(string eventName, params (string Name, object Value)[] values)
    {
        var map = new Dictionary<string, object>(values.Length);
        foreach ((string name, object value) in values)
            map[name] = value;
        EngineAnalytics.CustomEvent(eventName, map);
        PlatformAnalytics.LogEvent(eventName, Array.ConvertAll(values, static v => v.Value switch
        {
            float number => new PlatformAnalytics.Parameter(v.Name, (double)number),
            int number => new PlatformAnalytics.Parameter(v.Name, (long)number),
            _ => new PlatformAnalytics.Parameter(v.Name, (string)v.Value),
        }));
    }

    protected override void OnStep() => secondsPlayed += Clock.DeltaTime;

    protected override void OnFocus(bool focused)
    {
        if (!focused)
        {
            EndTapPractice();
            timeOutTicks = Now.Ticks;
            return;
        }
        // If the focus wasn't lost before, the player hasn't been away.
        if (timeOutTicks == 0)
            return;
        double minutesAway = TimeSpan.FromTicks(Now.Ticks - timeOutTicks).TotalMinutes;
        timeOutTicks = 0;
        if (minutesAway < timeoutTimeInMinutes)
            return;
        EndSessionAnalytics();
        tapsPerSession = 0f;
        timeSessionStartTicks = Now.Ticks;
        AdRewardController.Instance.SaveSessionNumber();
        SaveAnalyticsPrefs();
    }

    protected override void OnQuit()
    {
        EndTapPractice();
        EndSessionAnalytics();
        tapsPerSession = 0f;
        SaveAnalyticsPrefs();
    }

    private void EndTapPractice()
    {
        if (noTapPracticeDone)
            return;
        noTapPracticeMore = 0;
        noTapPracticeDone = true;
    }

    private void ServerTimeChecker()
    {
        long now = Now.Ticks;
        if (firstAfterUpdate)
        {
            timeFirstStartTicks = now;
            firstAfterUpdate = false;
        }
        if (now - timeFirstStartTicks < TimeSpan.TicksPerDay || afterFirst24h)
            return;
        Send("session_after_24h", ("sessions_since_first_start", sessionsSinceFirstStart));
        afterFirst24h = true;
    }

    private void EndSessionAnalytics()
    {
        if ((int)sessionsSinceFirstStart == 1)
            Send("first_session_duration", ("time_since_first_start", timeSinceFirstStart));
        if (tapsPerSession > 0f)
            Send("taps_per_session", ("taps_per_one_session", tapsPerSession), ("car_id", car_id), ("stages_since_start", stagesSinceStart));
    }

    /// <summary>Notes that the player has joined or left a guild.</summary>
    public void NoteGuild(bool isMember)
    {
        inGuild = isMember ? "true" : "false";
        Settings.SetString(InGuildKey, inGuild);
        PlatformAnalytics.SetUserProperty("PlayerInGuild", inGuild);
    }

    private void LoadAnalyticsPrefs()
    {
        loaded = true;
        secondsPlayed = Settings.GetFloat("timeSinceStart");
        tapsSinceFirstStart = Settings.GetFloat("tapsSinceFirstStart");
        sessionsSinceFirstStart = Settings.GetFloat("sessionsSinceFirstStart");
        stagesSinceFirstStart = Settings.GetFloat("stagesSinceFirstStart");
        ascendCount = Settings.GetFloat("ascendCount");
        firstAfterUpdate = Settings.GetBool("firstAfterUpdate", true);
        timeFirstStartTicks = Settings.GetLong("timeFirstStartTicks");
        inGuild = Settings.GetString(InGuildKey, inGuild);
        count_car_id = Settings.GetInts("count_car_id");
        int cars = CarContainer.Instance.GetCarsCount() - 1;
        if (count_car_id.Length < cars)
            Array.Resize(ref count_car_id, cars);
    }

    private void SaveAnalyticsPrefs()
    {
        Settings.SetFloat("timeSinceStart", timeSinceStart);
        Settings.SetFloat("tapsSinceFirstStart", tapsSinceFirstStart);
        Settings.SetFloat("sessionsSinceFirstStart", sessionsSinceFirstStart);
        Settings.SetFloat("stagesSinceFirstStart", stagesSinceFirstStart);
        Settings.SetFloat("ascendCount", ascendCount);
        Settings.SetInts("count_car_id", count_car_id);
        Settings.SetBool("firstAfterUpdate", firstAfterUpdate);
        Settings.SetLong("timeFirstStartTicks", timeFirstStartTicks);
    }
}
