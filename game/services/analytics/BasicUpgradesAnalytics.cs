using System;
using System.Globalization;
using Engine;

/// <summary>Reports the first purchase of each car part and the levels that it reaches, each once per installation.</summary>
public sealed class BasicUpgradesAnalytics : Component
{
    /// <summary>The parts by number, in the words that the reports know them by.</summary>
    private static readonly string[] partWords =
    [
        "steering_wheel", "engine", "gears", "breaks", "wheels", "tires", "rims", "suspension", "intercooler", "muffler",
        "clutch", "flywheel", "intake_system", "accelerator", "electronics", "injector", "exhaust_system", "aerodynamics",
        "spoiler", "alternator", "battery_cables", "weight_reduction", "pistons", "abs", "turbocharger",
    ];

    /// <summary>Level 1 is the first purchase.</summary>
    private static readonly (int Level, string Key)[] milestones =
    [
        (1, "isFirst"), (10, "is10"), (25, "is25"), (50, "is50"), (100, "is100"), (250, "is250"), (500, "is500"), (1000, "is1000"),
    ];

    /// <summary>What was sent: a row a milestone, a flag a part.</summary>
    private static readonly bool[][] sent = new bool[milestones.Length][];

    /// <summary>Levels bought while a boss stands in the way.</summary>
    public static int upgradeAmount;

    public static void CheckAnalyticsEvent(int upgradeType, int upgradeLevel)
    {
        LoadStates();
        if (upgradeType >= 0 && upgradeType < partWords.Length)
            CheckLevel(upgradeType, upgradeLevel);
        SaveStates();
    }

    protected override void OnCreated() => LoadStates();

    private static void CheckLevel(int type, int level)
    {
        for (int i = 0; i < milestones.Length && level >= milestones[i].Level; i++)
        {
            if (sent[i][type])
                continue;
            sent[i][type] = true;
            if (i == 0)
                SendFirstEvents("first_buy_" + partWords[type]);
            else
                Events.Log(string.Create(CultureInfo.InvariantCulture, $"{partWords[type]}_milestone{milestones[i].Level}"), LogTo.Both, isOneTimeEvent: false);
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

    private static void LoadStates()
    {
        for (int i = 0; i < milestones.Length; i++)
        {
            bool[] flags = Settings.GetBools(milestones[i].Key, partWords.Length);
            Array.Resize(ref flags, partWords.Length);
            sent[i] = flags;
        }
    }

    private static void SaveStates()
    {
        for (int i = 0; i < milestones.Length; i++)
            Settings.SetBools(milestones[i].Key, sent[i]);
    }
}
