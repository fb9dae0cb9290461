using System;
using System.Collections.Generic;
using System.Globalization;
using Engine;

/// <summary>The tables of what the trophy and rewarded videos pay.</summary>
public sealed class AdRewardContainer
{
    private static readonly string[] contentName = ["collect_item_rewards", "collect_item_rewards_session"];

    private static AdRewardContainer? instance;

    private readonly List<RewardData> forNormal = [];
    private readonly List<RewardData> forAd = [];
    private readonly List<SessionRewardData> forSession = [];
    private bool init;

    public static AdRewardContainer Instance => instance ??= new AdRewardContainer();

    public void Load()
    {
        if (init)
            return;
        init = true;
        ReadRows(contentName[0], ReadReward);
        ReadRows(contentName[1], ReadSessionReward);
    }

    /// <summary>What a trophy pays without a video.</summary>
    public RewardData GetNormalReward() => Draw(forNormal);

    public RewardData GetRandomReward() => Draw(forAd);

    public bool SessionRewardAvabile(int session) => Find(session) is { rewardsList.Count: > 0 };

    /// <summary>Takes the next reward that is meant for a session; any other where there is none left.</summary>
    public RewardData GetReward(int session)
    {
        if (Find(session) is not { rewardsList: { Count: > 0 } rewards })
            return GetRandomReward();
        RewardData next = rewards[0];
        rewards.RemoveAt(0);
        return next;
    }

    public int GetSessions() => forSession.Count;

    public int GetRewardIndex(int max) => Rng.Range(0, max);

    private static void ReadRows(string table, Action<string[]> read)
    {
        string[] lines = ContentManager.LoadLines(table);
        for (int i = 1; i < lines.Length; i++)
        {
            try
            {
                read(lines[i].Split('\t'));
            }
            catch (Exception e) when (e is FormatException or IndexOutOfRangeException)
            {
                Log.Error($"Table {table}, row {i + 1}", e);
            }
        }
    }

    private void ReadReward(string[] cells)
    {
        var reward = new RewardData(cells[1], cells[2]);
        if (cells[3] == "0")
            forNormal.Add(reward);
        else if (cells[3] == "1")
            forAd.Add(reward);
    }

    private void ReadSessionReward(string[] cells)
    {
        var reward = new RewardData(cells[1], cells[2]);
        foreach (string part in cells[3].Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            int session = int.Parse(part, CultureInfo.InvariantCulture);
            SessionRewardData? entry = Find(session);
            if (entry == null)
                forSession.Add(entry = new SessionRewardData(session));
            entry.rewardsList.Add(reward);
        }
    }

    private SessionRewardData? Find(int session) => forSession.Find(entry => entry.session == session);

    /// <summary>A table without rows must not take the trophy's pay away.</summary>
    private RewardData Draw(List<RewardData> rewards) =>
        rewards.Count > 0 ? rewards[GetRewardIndex(rewards.Count)] : new RewardData(RewardType.Soft, 1f);
}
