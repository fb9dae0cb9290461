using System;
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>One of the day's quests. The keys of its saved values end with its <see cref="id"/>.</summary>
public sealed partial class DailyChallenge : Component
{
    private const string ProgressKey = "DailyChallengeProgress";
    private const string GoalKey = "DailyChallengeProgressMax";
    private const string CategoryKey = "DailyChallengeCategory";
    private const string TypeKey = "challengeType";
    private const string CompletedKey = "DailyChallengeCompleted";
    private const string ClaimedKey = "DailyChallengeClaimed";
    private const string NewsKey = "DailyChallengeNews";

    public DailyChallengeController dailyController = null!;

    private bool isUnsaved;
    private bool isRetired;

    public int id { get; private set; }

    public ChallengeCategory challengeCategory { get; private set; }

    public ChallengeType challengeType { get; private set; }

    public Challenge? challenge { get; private set; }

    public BigNumber progress { get; private set; }

    public BigNumber progressMax { get; private set; }

    /// <summary>Whether the player hasn't been told yet that the quest is done. It is saved, because an ascend loads the race again.</summary>
    public bool IsNews
    {
        get;
        set
        {
            field = value;
            Settings.SetInt(NewsKey + Number(id), value ? 1 : 0);
        }
    }

    public static bool IsClaimed(int id) => Settings.GetInt(ClaimedKey + Number(id)) == 1;

    public static void SetClaimed(int id)
    {
        Settings.SetInt(ClaimedKey + Number(id), 1);
        Settings.Flush();
    }

    /// <summary>Deletes the saved values of a quest, so that a new one is drawn for its place.</summary>
    public static void ResetPrefs(int id)
    {
        foreach (string key in (ReadOnlySpan<string>)[CompletedKey, ProgressKey, GoalKey, CategoryKey, TypeKey, ClaimedKey, NewsKey])
            Settings.Delete(key + Number(id));
    }

    /// <summary>Pays the reward of a quest and marks the quest as claimed. Both are saved together.</summary>
    public static void Claim(int id)
    {
        if (Words.Read<ChallengeType>(Settings.GetString(TypeKey + Number(id))) is { } type)
            DailyChallengeData.ClaimReward(type);
        SetClaimed(id);
    }

    /// <summary>Marks a completed quest as claimed, without any animation. Returns the reward, which the caller has to pay.</summary>
    public static ChallengeReward? SilentClaimReward(int id)
    {
        if (Settings.GetInt(CompletedKey + Number(id)) != 1 || IsClaimed(id))
            return null;
        SetClaimed(id);
        return Words.Read<ChallengeType>(Settings.GetString(TypeKey + Number(id))) is { } type ? DailyChallengeData.GetReward(type) : null;
    }

    /// <summary>Shows the quest that is saved for this place on the board, or a new one.</summary>
    public void SetActive(int place)
    {
        id = place;
        LoadProgress(isReroll: false);
        Object.Active = true;
        AnimateShow();
    }

    /// <summary>Removes the row as soon as it is hidden. A visible row stays, so that the buttons below don't move.</summary>
    public void Retire()
    {
        isRetired = Object.ActiveInTree;
        if (!isRetired)
            Object.Destroy();
    }

    public bool IsCompleted() => Settings.GetInt(CompletedKey + Number(id)) == 1;

    public bool IsClaimedReward() => IsClaimed(id);

    public void AddProgress(double progressToAdd)
    {
        progress += progressToAdd;
        isUnsaved = true;
        RefreshState();
    }

    /// <summary>For quests that count the best value instead of a sum.</summary>
    public void SetBestProgress(BigNumber best)
    {
        if (best <= progress)
            return;
        progress = best;
        isUnsaved = true;
        RefreshState();
    }

    /// <summary>Saves the progress. It runs when the game saves, not with each change, because taps change it many times a second.</summary>
    public void SaveProgress()
    {
        if (!isUnsaved)
            return;
        isUnsaved = false;
        Write(ProgressKey, progress.ToString());
        Write(GoalKey, progressMax.ToString());
        Write(CategoryKey, challengeCategory.ToString());
        Write(TypeKey, challengeType.ToString());
    }

    public void ClaimReward()
    {
        if (IsClaimedReward() || !IsCompleted())
            return;
        ShownPrize? prize = challenge?.reward.ToPrize();
        LiveOpsConfigController.AddProgress(LiveOpsTaskType.daily, 0);
        Claim(id);
        IsNews = false;
        Sounds.Play("claim");
        if (prize != null)
            PrizeFlight.Fly(prize, claimButton);
        RefreshState();
        dailyController.QuestClaimed(this);
    }

    /// <summary>Offers another quest in place of this one, for diamonds.</summary>
    public void RerollChallenge()
    {
        int cost = challenge?.rerollCost ?? 0;
        if (PlayerAmountController.Instance.PremiumAmount >= cost)
            GUIController.instance.rerollPopup.Show(RerollAction, Describe(), cost);
        else
            GUIController.instance.buyDiamondsPopup?.Show(cost);
    }

    /// <summary>Replaces the quest after the player has pressed "yes". The quest may be completed or gone by then.</summary>
    private void RerollAction()
    {
        int cost = challenge?.rerollCost ?? 0;
        if (!Life.Alive(this) || IsCompleted() || PlayerAmountController.Instance.PremiumAmount < cost)
            return;
        PlayerAmountController.Instance.PremiumAmount -= cost;
        ResetPrefs(id);
        LoadProgress(isReroll: true);
        AnimateReroll();
    }

    private void LoadProgress(bool isReroll)
    {
        ChallengeCategory before = challengeCategory;
        ReadOrDraw();
        dailyController.challengeTypes.Remove(challengeCategory);
        if (isReroll)
            dailyController.challengeTypes.Add(before);
        SaveProgress();
        Settings.Flush();
        RefreshState();
    }

    private void ReadOrDraw()
    {
        progress = Amount(ProgressKey) ?? 0;
        // Older versions of the game don't delete this value with its quest.
        IsNews = Settings.GetInt(NewsKey + Number(id)) == 1 && IsCompleted();
        bool isKept = Words.Read<ChallengeCategory>(Read(CategoryKey)) is not null;
        challengeCategory = Words.Read<ChallengeCategory>(Read(CategoryKey)) ?? CategoryDraw.Next(dailyController.challengeTypes) ?? challengeCategory;
        ChallengeType? type = Words.Read<ChallengeType>(Read(TypeKey));
        if (type == null || !isKept)
            type = DailyChallengeData.RandomChallengeFromCategory(challengeCategory);
        challengeType = type ?? ChallengeType.money_making;
        challenge = DailyChallengeData.GetChallengeByType(challengeType);
        progressMax = Amount(GoalKey) is { } goal && goal > 0 ? goal : challenge?.NewGoal() ?? 1;
        if (challenge?.Record is { } record && record > progress)
            progress = record;
        isUnsaved = true;
    }

    /// <summary>Checks whether the quest is completed, and shows its progress.</summary>
    private void RefreshState()
    {
        if (progress >= progressMax && !IsCompleted())
        {
            Settings.SetInt(CompletedKey + Number(id), 1);
            SaveProgress();
            dailyController.QuestCompleted(this);
        }
        if (Object.ActiveInTree)
            ShowState();
    }

    /// <summary>The text of the quest. It names a stage by its league, its division and its number in the division.</summary>
    private string Describe()
    {
        string textId = "challenge_" + challengeType;
        if (challengeType != ChallengeType.beat_stage)
            return LocalizationManager.GetText(textId, progressMax.GetAmountInSentence());
        League goal = League.Of((int)progressMax.GetValue());
        return LocalizationManager.GetText(
            textId, NumberText.Of(goal.StageInDivision + 1), NumberText.Of(goal.Division + 1), LocalizationManager.GetText(goal.TitleId));
    }

    private static string Number(int number) => number.ToString(CultureInfo.InvariantCulture);

    private string Read(string key) => Settings.GetString(key + Number(id));

    private void Write(string key, string value) => Settings.SetString(key + Number(id), value);

    private BigNumber? Amount(string key) =>
        double.TryParse(Read(key), NumberStyles.Float, CultureInfo.InvariantCulture, out double amount) && double.IsFinite(amount) ? amount : null;
}
