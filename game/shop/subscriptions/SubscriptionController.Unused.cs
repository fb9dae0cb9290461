// Nothing in the game calls these yet: the popup that they ask for never opens.
public sealed partial class SubscriptionController
{
    private const string SessionsKey = "showSubSession";

    /// <summary>Stages that were completed since the popup was last asked for.</summary>
    public static int showPopupStageCounter;

    public SubscriptionsPopup? subscriptionsPopup;

    /// <summary>Starts of the game since the popup was last asked for.</summary>
    public static int showPopupSessionCounter
    {
        get => PlayerPrefsController.GetInt(SessionsKey, Config.SubSessionCount);
        set => PlayerPrefsController.SetInt(SessionsKey, value);
    }

    private static SubscriptionsConfig Config => FirebaseRemoteHelper.subConfig ?? new SubscriptionsConfig();

    /// <summary>Asks for the popup once in every <see cref="SubscriptionsConfig.SubSessionCount"/> starts of the game.</summary>
    public void ShowPopupOnGameStart()
    {
        if (!TutorialController.GetCardTutorialFinish() || !Config.WelcomePackSub)
            return;
        if (showPopupSessionCounter >= Config.SubSessionCount)
        {
            ShowSubscriptionsPopup();
            showPopupSessionCounter = 0;
        }
        showPopupSessionCounter++;
    }

    /// <summary>
    /// Asks for the popup once in every <see cref="SubscriptionsConfig.SubStageCount"/> completed stages, but waits while
    /// <paramref name="canShow"/> is false.
    /// </summary>
    public static void AddStageCompleted(bool canShow)
    {
        if (instance is not { } tiers)
            return;
        showPopupStageCounter++;
        if (!canShow || showPopupStageCounter < Config.SubStageCount)
            return;
        showPopupStageCounter = 0;
        tiers.ShowSubscriptionsPopup();
    }

    public void ShowSubscriptionsPopup() => subscriptionsPopup?.Show();
}
