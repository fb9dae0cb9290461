/*
 * Keeps a list of cups, and an event row below them, up to date while the window is open. Build
 * makes one row for each entry of kinds, and the index of an entry is also the tournament type,
 * the row, and the number passed to TournamentManager. Show opens the window, refreshes it at once
 * and logs the cups that can be joined. After that OnStep calls UpdateTimers about once a second,
 * which sets texts, buttons, states and the window's height.
 */
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Lists the kinds of tournaments, with the state of each. The masters cup is only listed for advanced players.</summary>
public sealed class OnlineTournaments : Popup
{
    private const float RefreshSeconds = 1f;
    private const float RowHeight = 76f;
    private const float RowStep = RowHeight + 8f;

    /// <summary>
    /// The order matters: the index is cast to TournamentType, and the last entry is the one hidden
    /// from players who aren't advanced.
    /// </summary>
    private static readonly (string Icon, TileColor Color, string Event)[] kinds =
    [
        ("goal-world", TileColor.Violet, "world_tournament_open"), ("goal-race", TileColor.Coral, "regional_tournament_open"), ("gold-crown", TileColor.Blue, "vip_tournament_open"),
    ];

    private readonly ListRow[] rows = new ListRow[kinds.Length];
    private ListRow liveOpsMenuIcon = null!;
    /// <summary>
    /// Starts at 0, so the first step refreshes without waiting.
    /// </summary>
    private float untilRefreshed;

    public static OnlineTournaments? instance => World.One<OnlineTournaments>();

    public static OnlineTournaments Build(Transform parent)
    {
        var popup = Make<OnlineTournaments>(parent, "tournament_menu_title", 500f, 64f + (kinds.Length * RowStep));
        for (int i = 0; i < kinds.Length; i++)
        {
            ListRow row = popup.rows[i] = ListRow.Create(popup.frame.Frame.Transform, kinds[i].Icon, kinds[i].Color, "", "", RowHeight);
            row.Held(Align.Top, 0f, 44f + (i * RowStep), 472f, RowHeight);
            row.Name.Localize(TournamentPopup.TitleOf((TournamentType)i));
            // Every cup's button calls the same handler, which isn't told the row.
            row.AddAction("", ButtonKind.Step, 104f, "OpenTournament" + i).Clicked += popup.Choose;
            row.Action!.Label.Localize("tournament_menu_open");
        }
        // Gets no position here, because its place depends on how many cups are visible. ShowEvent
        // sets it.
        popup.liveOpsMenuIcon = ListRow.Create(popup.frame.Frame.Transform, "confetti", TileColor.Violet, "", "", RowHeight);
        popup.liveOpsMenuIcon.AddAction("", ButtonKind.Neutral, 104f, "OpenEvent").Clicked += popup.OpenEvent;
        popup.liveOpsMenuIcon.Action!.Label.Localize("tournament_menu_open");
        popup.AddCross();
        return popup;
    }

    public void Show()
    {
        GUIController.instance.CloseAllWindows();
        Open();
        // The rows are built with empty lines, so they are filled now and not only at the next
        // step.
        UpdateTimers();
        for (int i = 0; i < kinds.Length; i++)
        {
            // A cup that can't be joined has its fired mark reset, so that its next opening can be
            // logged again.
            if (TournamentManager.GetTournamentStatus(i) == TournamentStatus.Available)
                Events.Log(kinds[i].Event);
            else
                Events.ResetIsFired(kinds[i].Event);
        }
    }

    public void UpdateTimers()
    {
        int shown = TournamentManager.isPlayerWhale() ? rows.Length : rows.Length - 1;
        // ShowEvent also places or hides the event row, so this call is needed for more than the
        // height. Two cups and an event give 64 + 3 * 84 = 316 units; without the event it is 232.
        frame.Frame.Rect.Height = Look.Px(64f + ((shown + (ShowEvent(shown) ? 1 : 0)) * RowStep));
        bool isOnline = ConnectivityManager.Instance.IsInternetConnected();
        for (int i = 0; i < rows.Length; i++)
        {
            TournamentStatus status = TournamentManager.GetTournamentStatus(i);
            string time = TournamentManager.GetTimeText(TournamentManager.GetTime(i));
            rows[i].Object.Active = i < shown;
            // The order of the checks decides: being offline hides the other reasons, and closed
            // tournaments hide the status of the single cup.
            rows[i].Line.Text = !isOnline ? LocalizationManager.GetText("maintenance_in_progress")
                : !TournamentButtonController.IsOpen ? LocalizationManager.GetText("tournament_start_participate_descritpion")
                : status switch
                {
                    TournamentStatus.RewardReady => LocalizationManager.GetText("tournament_finish_description"),
                    TournamentStatus.Available => LocalizationManager.GetText("tournament_start_timer", time),
                    TournamentStatus.InTournament => LocalizationManager.GetText("tournament_active_timer", time),
                    _ => LocalizationManager.GetText("tournament_inactive_timer", time),
                };
            bool isOpen = isOnline && TournamentButtonController.IsOpen && status != TournamentStatus.NotAvailable;
            rows[i].Action!.Object.Active = isOpen;
            // Locked comes first, so a waiting reward isn't highlighted while its button is
            // hidden.
            rows[i].State = !isOpen ? RowState.Locked : status == TournamentStatus.RewardReady ? RowState.Ready : RowState.Normal;
        }
    }

    protected override void OnStep()
    {
        // Unscaled time keeps the countdowns going when the game's time is slowed or stopped.
        untilRefreshed -= Time.unscaledDeltaTime;
        if (untilRefreshed > 0f)
            return;
        untilRefreshed = RefreshSeconds;
        UpdateTimers();
    }

    /// <summary>Shows the current event below the cups, because cups can bring event points. Returns false if there is no event.</summary>
    private bool ShowEvent(int place)
    {
        bool isShown = LiveOpsController.IsShown;
        liveOpsMenuIcon.Object.Active = isShown;
        if (!isShown)
            return false;
        // Relies on the config being there whenever the event is shown.
        LiveOpsConfigData looks = LiveOpsController.currentConfigData!;
        // The place is the number of visible cups: with 2 of them the row starts at 44 + 2 * 84 =
        // 212, right below the second.
        liveOpsMenuIcon.Held(Align.Top, 0f, 44f + (place * RowStep), 472f, RowHeight);
        liveOpsMenuIcon.Tile.SetIcon(looks.currencyIcon);
        liveOpsMenuIcon.Name.Text = LocalizationManager.GetText(looks.titleTranslationId);
        liveOpsMenuIcon.Line.Text = LiveOpsController.TimeLeft is { } left
            ? LiveOpsController.TimeText(TimeText.DaysAndClock(left.TotalSeconds))
            : LocalizationManager.GetText("event_finished");
        return true;
    }

    private void OpenEvent()
    {
        Close();
        LiveOpsController.instance!.OpenLiveOpsButton();
    }

    /// <summary>Called by the button of a cup. Only one cup at a time has a visible button, and that cup opens.</summary>
    private void Choose()
    {
        Close();
        GUIController.instance.OpenTournament();
    }
}
