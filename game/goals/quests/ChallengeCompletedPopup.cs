using Engine;
using Quorvi.Localization;

/// <summary>A short message over the race: a quest is done.</summary>
public sealed class ChallengeCompletedPopup : Component
{
    private Toast toast = null!;

    public static ChallengeCompletedPopup Build(Transform parent)
    {
        Toast toast = Toast.Create(parent, "QuestDone");
        var popup = toast.Object.Add<ChallengeCompletedPopup>();
        popup.toast = toast;
        NotePlace.Keep(toast);
        return popup;
    }

    /// <summary>Shows the message. Players who can't open the quests yet don't get it, because it would distract them.</summary>
    public static void Show(DailyChallenge quest)
    {
        if (!ChallengeWindowController.challengesUnlocked)
            return;
        Sounds.Play("quest_done");
        string reward = quest.challenge?.reward.ToPrize().Line ?? "";
        World.One<ChallengeCompletedPopup>()?.toast.Show("list-checks", TileColor.Mint, LocalizationManager.GetText("challenge_daily_complete"), reward);
    }
}
