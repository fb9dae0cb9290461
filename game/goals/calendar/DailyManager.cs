using System;
using System.Globalization;
using Quorvi.Localization;

/// <summary>The login calendar: one prize a day, in a loop of twenty. If the player misses a day, its prize waits.</summary>
public sealed class DailyManager
{
    public const int LoopDays = 20;
    public const string lastDailyLabel = "LastDaily";
    public const string lastDailyTimeLabel = "LastDailyTime";
    public const string notifId = "notifications_daily";
    public const string NotifTitleId = "notifications_title_daily";

    private const string LoopKey = "dailyLoop";
    private const int HoursBetweenNotices = 2;

    /// <summary>A calendar day begins at noon. So twelve hours are subtracted from the time to get its date.</summary>
    private static readonly TimeSpan noon = TimeSpan.FromHours(12);

    private static DailyManager? instance;

    private readonly Saved<int> lastDaily = new(lastDailyLabel, 0);
    private readonly Saved<string> lastClaim = new(lastDailyTimeLabel, "");

    private DateTime offeredOn;

    private DailyManager()
    {
    }

    public static DailyManager Instance => instance ??= new DailyManager();

    /// <summary>The local time at the last claim, less twelve hours.</summary>
    public DateTime lastDailyTime
    {
        get
        {
            if (StoredDate.ReadDay(lastClaim.Value) is not { } last)
                return Page.AddDays(-7);
            if (!ServerClock.RanAhead(last + noon))
                return last;
            // The claim was made while the clock was ahead. It counts as today's, so that the next prize comes tomorrow.
            lastClaim.Value = StoredDate.DayToText(Page);
            return Page;
        }
    }

    /// <summary>Whether the calendar may open by itself. After a restart, it may open again on the same day.</summary>
    public bool MayOffer => CanCollectDaily() && offeredOn != Page.Date;

    public int dailyLoop => Math.Max(Engine.Settings.GetInt(LoopKey), 1);

    private static DateTime Now => ServerClock.Local;

    private static DateTime Page => Now - noon;

    public void Init()
    {
        DailyContainer.Instance.Load();
        TellLoop();
    }

    public bool CanCollectDaily() => Page.Date > lastDailyTime.Date;

    /// <summary>The day whose prize can be claimed now, counted from 1; 0 if there is none.</summary>
    public int GetActiveDaily() => CanCollectDaily() ? GetLastDaily() + 1 : 0;

    public bool NewDaily() => GetActiveDaily() != 0;

    /// <summary>How many days of this loop are claimed.</summary>
    public int GetLastDaily() => Math.Clamp(lastDaily.Value, 0, LoopDays - 1);

    /// <summary>Notes that the calendar has opened by itself today.</summary>
    public void Offered() => offeredOn = Page.Date;

    /// <summary>The time until the next prize.</summary>
    public TimeSpan TimeLeft() => lastDailyTime.Date.AddDays(1) + noon - Now;

    /// <summary>Marks the day as claimed and pays its prize, in one write.</summary>
    public void CollectDaily()
    {
        int day = GetActiveDaily();
        if (day == 0)
            return;
        lastDaily.Value = day % LoopDays;
        if (day == LoopDays)
        {
            Engine.Settings.SetInt(LoopKey, dailyLoop + 1);
            TellLoop();
        }
        lastClaim.Value = StoredDate.DayToText(Page);
        DailyData prize = DailyContainer.Instance.Of(day);
        prize.Pay();
        PlayerPrefsController.SaveAll();
        string type = prize.rewardType.ToString();
        Events.Log("daily_reward", LogTo.Both, [new EventParameter("daily_reward_type", type), new EventParameter("daily_reward_day", (long)day)]);
    }

    /// <summary>Schedules a reminder for today's prize, unless it is claimed, and one for noon of the day after that.</summary>
    public void SetNotification()
    {
        DateTime now = Now;
        DateTime today = now.Date + noon;
        DateTime? first = now > today ? NewDaily() ? now.AddMinutes(30) : null
            : today - now <= TimeSpan.FromMinutes(30) ? now.AddMinutes(30)
            : today;
        string title = LocalizationManager.GetText(NotifTitleId);
        string content = LocalizationManager.GetText(notifId);
        if (first is { } soon)
            NotificationManager.Instance.CreateNotification(soon, title, content, HoursBetweenNotices);
        NotificationManager.Instance.CreateNotification((first ?? now).Date.AddDays(1) + noon, title, content, HoursBetweenNotices);
    }

    private void TellLoop() => PlatformAnalytics.SetUserProperty("DailyLoop", dailyLoop.ToString(CultureInfo.InvariantCulture));
}
