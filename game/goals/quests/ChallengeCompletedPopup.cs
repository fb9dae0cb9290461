using Engine;
using Quorvi.Localization;

/// <summary>A short message over the race: a quest is done. It waits until the player can see it.</summary>
public sealed class ChallengeCompletedPopup : Component
{
    /// <summary>
    /// Seconds of free road before a message that had to wait: long enough for a video that the player has just chosen to begin, and too short
    /// for <see cref="Doorbell"/> to open the next window.
    /// </summary>
    private const float Breath = 0.7f;

    private Toast toast = null!;

    /// <summary>Seconds for which nothing has covered the road. Full while no message waits, so that a new one comes at once.</summary>
    private float free;

    /// <summary>Whether a message is visible.</summary>
    public static bool IsShowing => World.One<ChallengeCompletedPopup>() is { toast.IsShowing: true };

    /// <summary>Whether something covers the road or the message's place. The bottom menu leaves room for it.</summary>
    private static bool IsCovered =>
        Doorbell.IsElsewhere || CardBoxController.IsListing || BlueprintAnimationContainer.IsBusy || GameController.Instance.blend is { IsTitleComing: true }
        || (GUIController.instance.NewestWindow is { } window && window != MenuPanel.instance.Object);

    public static ChallengeCompletedPopup Build(Transform parent)
    {
        Toast toast = Toast.Create(parent, "QuestDone");
        var popup = toast.Object.Add<ChallengeCompletedPopup>();
        popup.toast = toast;
        NotePlace.Keep(toast);
        return popup;
    }

    /// <summary>Runs after all steps, so that it knows of windows that have opened in this frame.</summary>
    protected override void OnAfterStep()
    {
        if (toast.IsShowing || DailyChallengeController.instance?.dailyChallenges.Find(static quest => quest.IsNews) is not { } done)
        {
            free = Breath;
            return;
        }
        free = IsCovered ? 0f : free + Time.unscaledDeltaTime;
        if (free < Breath)
            return;
        done.IsNews = false;
        Sounds.Play("quest_done");
        string reward = done.challenge?.reward.ToPrize().Line ?? "";
        toast.Show("list-checks", TileColor.Mint, LocalizationManager.GetText("challenge_daily_complete"), reward);
    }
}
