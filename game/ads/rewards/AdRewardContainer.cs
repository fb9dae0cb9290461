using System.Collections.Generic;
using Engine;

/// <summary>The tables of the rewards that the trophy and videos pay.</summary>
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
        ContentContainer.ReadRows(contentName[0], ContentManager.LoadLines(contentName[0]), ReadReward);
        ContentContainer.ReadRows(contentName[1], ContentManager.LoadLines(contentName[1]), ReadSessionReward);
    }

    /// <summary>What a trophy pays without a video.</summary>
    public RewardData GetNormalReward() => Draw(forNormal);

    public RewardData GetRandomReward() => Draw(forAd);

    public bool SessionRewardAvabile(int session) => Find(session) is { rewardsList.Count: > 0 };

    /// <summary>Takes the next reward that is meant for this session, or a random one if none is left.</summary>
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

    private void ReadReward(Cells row)
    {
        var reward = new RewardData(row.Text(1), row.Float(2));
        (row.Bool(3) ? forAd : forNormal).Add(reward);
    }

    private void ReadSessionReward(Cells row)
    {
        var reward = new RewardData(row.Text(1), row.Float(2));
        foreach (int session in row.Ints(3))
        {
            SessionRewardData? entry = Find(session);
            if (entry == null)
                forSession.Add(entry = new SessionRewardData(session));
            entry.rewardsList.Add(reward);
        }
    }

    private SessionRewardData? Find(int session) => forSession.Find(entry => entry.session == session);

    /// <summary>Draws a random reward. If the table has none, the player gets cash.</summary>
    private RewardData Draw(List<RewardData> rewards) =>
        rewards.Count > 0 ? rewards[GetRewardIndex(rewards.Count)] : new RewardData(RewardType.Soft, 1f);
}
