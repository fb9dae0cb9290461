using System.Collections.Generic;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Invites to a tournament: what counts, what the podium wins, and what joining costs.</summary>
public sealed partial class StartTournamentPopup : TournamentPopup
{
    private bool tournamentOpen;

    /// <summary>How often the player has thought better of it since the last join.</summary>
    private int notYetClicked;

    protected override string TimeTextId => tournamentOpen ? "tournament_start_timer" : "tournament_inactive_timer";

    /// <param name="tournament">The one that can be joined, or the next one.</param>
    /// <param name="isOpen">Whether it can be joined now.</param>
    public void Show(Tournament tournament, bool isOpen)
    {
        tournamentOpen = isOpen;
        Fit();
        if (Open())
            stage = CupStage.Create(picture, finish: false);
        Init(tournament, isOpen ? tournament.JoinEnds : tournament.NextStarts);
        goal.Text = GoalOf("tournament_start_description_goal_", tournament.competitionKey);
        TournamentManager.NoteGoal(tournament.competitionKey);
        List<Reward> rewards = tournament.GetRewards(TournamentManager.RangeOf(tournament));
        for (int i = 0; i < podium.Length; i++)
            podium[i].Show(rewards.Find(reward => reward.placeFrom == i), tournament.GetRewardIndex(TournamentManager.RangeOf(tournament), i));
        string pay = AscendManager.CalculateAscendRewardByStages(AscendManager.StagesWon).GetAmount();
        price.Text = LocalizationManager.GetText("tournament_join_price", pay);
        join.Interactable = isOpen;
    }

    public void ShowAllRewards() => GUIController.instance.rewardsPanePopup.Show(Tournament, place: -1);

    /// <summary>The join button. Joining gives up the run: that is asked once more.</summary>
    public void StartTournament()
    {
        if (!tournamentOpen)
            return;
        notYetClicked++;
        GUIController.instance.yesNoPopup.Ask(LocalizationManager.GetText("tournament_join_question"), Ascend);
    }

    /// <summary>The player is sure.</summary>
    public void Ascend()
    {
        notYetClicked--;
        Close();
        // While the question was open the cup may have closed and another one opened: the player didn't agree to that one.
        if (TournamentManager.Current?.name != Tournament.name)
        {
            TournamentManager.JoinTournamentFail(ErrorType.TournamentNotOpened, "");
            return;
        }
        SendAnalytics();
        TournamentManager.StartTournament();
    }

    protected override void OnClosed()
    {
        stage?.Object.Destroy();
        stage = null;
    }

    private void SendAnalytics()
    {
        AnalyticsCounters counters = AnalyticsCounters.instance;
        List<EventParameter> values = [new("tournament_not_yet", (long)notYetClicked), new("car_id", (long)counters.car_id)];
        if (Tournament.type == TournamentType.Premium)
            values.Add(new EventParameter("collector_amount", PlayerAmountController.Instance.CollectAmount.GetValue()));
        if (TournamentManager.EventName("start", Tournament.type) is { } name)
            Events.Log(name, LogTo.Both, [.. values]);
        notYetClicked = 0;
        TournamentManager.NoteStart();
    }
}
