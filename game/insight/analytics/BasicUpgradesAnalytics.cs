using System;
using System.Globalization;
using Engine;

/// <summary>Reports when a car part is first bought and when it reaches certain levels, each once per installation.</summary>
public sealed class BasicUpgradesAnalytics : Component
{
    /// <summary>Level 1 is the first purchase.</summary>
    private static readonly (int Level, string Key)[] milestones =
    [
        (1, "isFirst"), (10, "is10"), (25, "is25"), (50, "is50"), (100, "is100"), (250, "is250"), (500, "is500"), (1000, "is1000"),
    ];

    /// <summary>What was sent: a row for each milestone, with a flag for each part.</summary>
    private static readonly bool[][] sent = new bool[milestones.Length][];

    /// <summary>How often the player has upgraded a part during the present warm-up. Sent with the event of the next boss fight.</summary>
    public static int upgradeAmount;

    public static void CheckAnalyticsEvent(int upgradeType, int upgradeLevel)
    {
        LoadStates();
        if (upgradeType >= 0 && upgradeType < PartKind.Count)
            CheckLevel(upgradeType, upgradeLevel);
        SaveStates();
    }

    protected override void OnCreated() => LoadStates();

    private static void CheckLevel(int type, int level)
    {
        string part = PartKind.Of((BasicUpgradeType)type).InReports;
        for (int i = 0; i < milestones.Length && level >= milestones[i].Level; i++)
        {
            if (sent[i][type])
                continue;
            sent[i][type] = true;
            if (i == 0)
                SendFirstEvents("first_buy_" + part);
            else
                SendNameEvents(string.Create(CultureInfo.InvariantCulture, $"{part}_milestone{milestones[i].Level}"));
        }
    }

    private static void SendFirstEvents(string eventName)
    {
        AnalyticsCounters counters = AnalyticsCounters.instance;
        AnalyticsCounters.Send(
            eventName,
            ("time_since_first_start", counters.timeSinceFirstStart),
            ("stages_since_first_start", counters.stagesSinceFirstStart),
            ("sessions_since_first_start", counters.sessionsSinceFirstStart));
    }

    private static void SendNameEvents(string eventName) => Events.Log(eventName, LogTo.Both, isOneTimeEvent: false);

    private static void LoadStates()
    {
        for (int i = 0; i < milestones.Length; i++)
        {
            bool[] flags = Settings.GetBools(milestones[i].Key, PartKind.Count);
            Array.Resize(ref flags, PartKind.Count);
            sent[i] = flags;
        }
    }

    private static void SaveStates()
    {
        for (int i = 0; i < milestones.Length; i++)
            Settings.SetBools(milestones[i].Key, sent[i]);
    }
}
