using System;

/// <summary>Picks and pays the rewards of the trophy and of videos, and counts the sessions of play.</summary>
public sealed partial class AdRewardController
{
    internal const string SessionKey = "Session";

    /// <summary>How often a reward is drawn again at most. After this many draws the table probably has no other reward.</summary>
    private const int MostDraws = 100;

    private static AdRewardController? instance;

    /// <summary>The reward for the last video that the trophy has offered.</summary>
    public RewardData? currentReward;

    private readonly Saved<int> sessionNumber = new(SessionKey, 0);

    public static AdRewardController Instance => instance ??= new AdRewardController();

    /// <summary>Called at each start of the race. Counts a new session, except after <see cref="BackFromPause"/>.</summary>
    public void Init()
    {
        SaveSessionNumber();
        AnalyticsCounters.instance.SessionsCount();
    }

    public void SaveSessionNumber() => sessionNumber.Value++;

    /// <summary>Called when the race restarts after an ascend or in another language. That isn't a new session.</summary>
    public void BackFromPause() => sessionNumber.Value--;

    public int GetSessionNumber() => sessionNumber.Value;

    /// <summary>What the next video pays: first the rewards meant for this session, then any.</summary>
    public RewardData GetReward() => AdRewardContainer.Instance.SessionRewardAvabile(GetSessionNumber())
        ? AdRewardContainer.Instance.GetReward(GetSessionNumber())
        : RandomAdReward();

    public RewardData RandomAdReward() => Draw(AdRewardContainer.Instance.GetRandomReward);

    /// <summary>Pays a reward that needs no video.</summary>
    public void NormalReward() => AddReward(Draw(AdRewardContainer.Instance.GetNormalReward), GameController.Instance.CashMultiplier);

    /// <summary>The reward of the video for doubled cash. It is always two hours: the amount isn't used.</summary>
    public RewardData CashMutiplerReward() => new(RewardType.CashMultipler, 4f);

    /// <summary>Draws again while the reward is a skill that can't be used now. Skill 1 is checked only offline, and skill 5 only online.</summary>
    private static RewardData Draw(Func<RewardData> draw)
    {
        bool noSkill1 = IsUseless(SkillID.Skill_1);
        bool noSkill5 = IsUseless(SkillID.Skill_5);
        RewardData reward = draw();
        for (int i = 0; i < MostDraws; i++)
        {
            bool online = ConnectivityManager.Instance.IsInternetConnected();
            if (!(noSkill1 && reward.type == RewardType.Skill1 && !online) && !(noSkill5 && reward.type == RewardType.Skill5 && online))
                break;
            reward = draw();
        }
        return reward;
    }

    private static bool IsUseless(SkillID skill) => SkillsManager.GetSkillLv((int)skill) < 1 || SkillsManager.GetSkillActive(skill);
}
