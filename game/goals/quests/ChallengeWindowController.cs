using Engine;

/// <summary>The daily window. One tab shows the quests and their prizes, the other the login calendar.</summary>
public sealed partial class ChallengeWindowController : FullScreenMenu
{
    private const string ShowedKey = "dailyChallengesShowed";
    private const float CheckSeconds = 2f;
    private const int Quests = 0;
    private const int Calendar = 1;

    /// <summary>The stage that a developer has set instead of the configured one. It isn't saved.</summary>
    private static int? stageByHand;

    private SideButton entrance = null!;
    private DailyChallengeController board = null!;
    private DailyController calendar = null!;
    private float counter;

    public static ChallengeWindowController? instance => World.One<ChallengeWindowController>();

    /// <summary>The stage that unlocks the quests; 0 for never.</summary>
    public static int stageToUnlockChallenge
    {
        get => stageByHand ?? (int)RemoteConfig.GetLong("stageToUnlockChallenges");
        set => stageByHand = value;
    }

    public static bool challengesUnlocked =>
        stageToUnlockChallenge > 0 && TutorialController.tutorialFinished
        && (PlayerDataController.AscendsCount > 0 || StagesDataController.LoadCurrentStageNumber() >= stageToUnlockChallenge);

    /// <summary>Whether the player has opened this window since the quests were unlocked.</summary>
    public static bool dailyChallengesShowed
    {
        get => Settings.GetInt(ShowedKey) == 1;
        set
        {
            Settings.SetInt(ShowedKey, value ? 1 : 0);
            Settings.Flush();
        }
    }

    /// <summary>Called by the button in the race. Opens the calendar or the quests.</summary>
    public void DailyButton()
    {
        if (!NetworkState.IsConnected())
        {
            GUIController.instance.failPopup.Tell("gang_menu_open_fail");
            return;
        }
        GUIController.instance.CloseAllWindows();
        if (DailyManager.Instance.CanCollectDaily() || !challengesUnlocked)
            ShowDailyRewards();
        else
            ShowChallenges();
    }

    public void ShowChallenges() => Show(Quests);

    public void ShowDailyRewards() => Show(Calendar);

    /// <summary>Cancels the delayed call with which the calendar closes this window. A reopened window must stay open.</summary>
    public override void OnHide() => calendar.StopAllRoutines();

    protected override void OnStep()
    {
        counter += Time.unscaledDeltaTime;
        if (counter < CheckSeconds)
            return;
        RefreshBadges();
        if (isActive)
            RefreshTimes();
    }

    protected override void OnDestroyed() => Unsubscribe();

    private void Show(int tab)
    {
        tabActiveOnOpen = tab;
        if (challengesUnlocked)
            dailyChallengesShowed = true;
        base.Show();
        Refresh();
        RefreshBadges();
    }

    /// <summary>Shows on the race's button and on both tabs how many rewards can be claimed.</summary>
    public void RefreshBadges()
    {
        counter = 0f;
        int quests = challengesUnlocked ? board.CountClaimable() : 0;
        int days = DailyManager.Instance.CanCollectDaily() ? 1 : 0;
        Tabs.BadgeOf(Quests).Count = quests;
        Tabs.BadgeOf(Calendar).Count = days;
        bool isNews = challengesUnlocked && !dailyChallengesShowed;
        entrance.Badge.Count = quests + days > 0 ? quests + days : isNews ? Badge.Dot : 0;
    }
}
