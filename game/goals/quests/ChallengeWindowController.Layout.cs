/*
 * Builds the daily window and keeps its quest tab in step with the board. Build creates the tabs,
 * hands the calendar tab to DailyController and subscribes Refresh to the board and its weekly
 * controller. Refresh then chooses between the quest list and the locked message, fills the streak
 * cards and the week, and ends with the times and badges. RefreshTimes is separate because
 * countdowns also change when no quest does, so OnStep repeats it while the window is open.
 */
using Engine;
using Quorvi.Localization;

/// <content>The view of the quests.</content>
public sealed partial class ChallengeWindowController
{
    private SceneObject questList = null!;
    private Label locked = null!;
    private ListRow newDailyTimer = null!;
    private StreakCard daily = null!;
    private StreakCard special = null!;
    private WeekRoad week = null!;
    private Label weekTitle = null!;
    private Label weekLeft = null!;
    private Label subtitle = null!;

    internal static ChallengeWindowController Build(IngameParts parts, DailyChallengeController board)
    {
        var pane = Make<ChallengeWindowController>(parts.Windows, "daily_title");
        // BuildQuests reads the board for the claim handlers and the week, so it has to be set
        // before that call.
        pane.board = board;
        pane.AddDiamonds();
        pane.subtitle = pane.AddLine();
        NightHills.Create(pane.window);
        pane.AddTabs("list-checks:daily_quests", "calendar-dots:daily_calendar");
        pane.BuildQuests(pane.tabsMenus[Quests].Transform);
        pane.calendar = DailyController.Build(pane.tabsMenus[Calendar].Transform, pane);
        pane.entrance = parts.Sides.Add(Side.Left, "side-daily", "hud_daily", pane.DailyButton, static () => TutorialController.tutorialFinished);
        parts.Gui.dailyButton = pane.entrance.Object;
        parts.Gui.dailyButton.Active = false;
        board.Changed += pane.Refresh;
        board.weeklyController.Changed += pane.Refresh;
        // The subtitle depends on the chosen tab, while the quest cards don't, so a switch needs
        // only the times.
        pane.Tabs.Changed += _ => pane.RefreshTimes();
        return pane;
    }

    private void BuildQuests(Transform view)
    {
        ScrollView scroll = ScrollList.Create(view, top: 10f);
        questList = scroll.Object;
        Transform list = scroll.Content!;
        Column quests = SceneObject.Ui("Quests", list).Add<Column>();
        quests.Spacing = Look.Px(10f);
        quests.StretchesAcross = quests.FitsContent = true;
        // The board gets this column as the parent for quest rows. RefreshTimes counts its
        // children, so anything else placed here would be taken for a quest.
        board.dailyPinParent = quests.Transform;
        newDailyTimer = ListRow.Create(list, "check-fat", TileColor.Dim, "", "", 70f);
        newDailyTimer.Name.Localize("challenge_next_title");

        Heading(list, "challenge_streak");
        SceneObject streaks = SceneObject.Ui("Streaks", list);
        streaks.Rect.Size = Look.Px(516f, StreakCard.Height);
        daily = Half(StreakCard.Create(streaks.Transform, "Streak", board.ClaimAllDailyReward), 0f);
        special = Half(StreakCard.Create(streaks.Transform, "SpecialStreak", board.ClaimSpecialDailyReward), 0.5f);
        (weekTitle, weekLeft) = Heading(list, "challenge_week");
        week = WeekRoad.Create(list, board.weeklyController);
        CashWatch.On(scroll, Refresh);

        // Attached to the view and not to the list, so that it stays visible when Refresh switches
        // questList off.
        locked = Texts.Paragraph(view, "", Look.Name, Palette.Text2, Align.Center, "Locked").Filling(50f, 40f, 50f, 200f);
    }

    private static StreakCard Half(StreakCard card, float from)
    {
        card.Rect.AnchorMin = new(from, 0f);
        card.Rect.AnchorMax = new(from + 0.5f, 1f);
        card.Rect.SizeDelta = Look.Px(-5f, 0f);
        card.Rect.AnchoredPosition = Look.Px(from == 0f ? -2.5f : 2.5f, 0f);
        return card;
    }

    /// <summary>A heading with room for a remark on its right.</summary>
    private static (Label Title, Label Remark) Heading(Transform list, string textId)
    {
        SceneObject line = SceneObject.Ui(textId, list);
        line.Rect.Size = Look.Px(516f, 34f);
        Label title = Texts.Section(line.Transform).Filling(4f, 6f, 250f);
        title.Localize(textId);
        return (title, Texts.Add(line.Transform, "", Look.Second, Palette.Text2, Align.Right, "Remark").Filling(200f, 6f, 4f));
    }

    private void Refresh()
    {
        // A closed window skips the work. Nothing is lost, because Show calls Refresh after it has
        // opened the window.
        if (!isActive)
            return;
        questList.Active = challengesUnlocked;
        locked.Object.Active = !challengesUnlocked;
        if (!challengesUnlocked)
        {
            locked.Text = LocalizationManager.GetText("challenge_locked", NumberText.Of(stageToUnlockChallenge));
        }
        else
        {
            daily.Refresh("challenge_all_today", board.dailyProgress, DailyChallengeController.DailyCount, DailyStreaksData.GetActualReward(), board.IsClaimedReward());
            special.Refresh("challenge_special", board.specialDailyProgress, DailyChallengeController.SpecialDailyCount, DailyStreaksData.GetSpecialReward(), board.IsClaimedSpecialReward());
            week.Refresh();
            int days = board.weeklyController.weeklyCount;
            weekTitle.Localize(days == 7 ? "challenge_week" : "challenge_days", NumberText.Of(days));
            // With 7 days and a progress of 5, the remark says that 2 are left. At 0 or below it
            // shows the claimed mark, or stays empty until the reward is claimed.
            int left = days - board.weeklyController.weeklyProgress;
            weekLeft.Text = left > 0 ? LocalizationManager.GetText("challenge_week_left", NumberText.Of(left))
                : board.weeklyController.isClaimed() ? "<icon=check-circle> " + LocalizationManager.GetText("challenge_claimed") : "";
        }
        RefreshTimes();
        RefreshBadges();
    }

    private void RefreshTimes()
    {
        // The countdown to the next quest shows only while the column has fewer rows than
        // DailyCount, so a full board hides it.
        newDailyTimer.Object.Active = board.dailyPinParent.ChildCount < DailyChallengeController.DailyCount;
        newDailyTimer.Line.Text = LocalizationManager.GetText("challenge_next", Left(DailyChallengeController.TimeToNextOneDaily()));
        subtitle.Text = Tabs.Chosen == Quests && challengesUnlocked
            ? LocalizationManager.GetText("daily_reset_timer", Left(DailyChallengeController.TimeToNextDaily()))
            : LocalizationManager.GetText("daily_gift_hint");
    }

    /// <summary>
    /// Mirrors the two board subscriptions in Build and is called from OnDestroyed. Without it the
    /// board would go on calling a destroyed window.
    /// </summary>
    private void Unsubscribe()
    {
        board.Changed -= Refresh;
        board.weeklyController.Changed -= Refresh;
    }

    /// <summary>
    /// A tick is 100 nanoseconds, so 36,000,000,000 ticks become 3,600 seconds.
    /// </summary>
    private static string Left(long ticks) => TimeText.Of(new System.TimeSpan(ticks).TotalSeconds);
}
