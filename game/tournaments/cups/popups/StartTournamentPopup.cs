using System.Collections.Generic;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Invites the player to a tournament. Shows its goal, the prizes for the first three places, and that joining means ascending.</summary>
public sealed partial class StartTournamentPopup : TournamentPopup
{
    private bool tournamentOpen;

    /// <summary>How often the player has pressed the join button and then said no. Starts again from 0 when they join.</summary>
    private int notYetClicked;

    protected override string TimeTextId => tournamentOpen ? "tournament_start_timer" : "tournament_inactive_timer";

    /// <param name="tournament">The tournament that can be joined, or the next one.</param>
    /// <param name="isOpen">Whether it can be joined now.</param>
    public void Show(Tournament tournament, bool isOpen)
    {
        tournamentOpen = isOpen;
        Fit();
        Open();
        Init(tournament, isOpen ? tournament.JoinEnds : tournament.NextStarts);
        goal.Text = GoalOf("tournament_start_description_goal_", tournament.competitionKey);
        TournamentManager.NoteGoal(tournament.competitionKey);
        List<Reward> rewards = tournament.GetRewards(TournamentManager.RangeOf(tournament));
        for (int i = 0; i < podium.Length; i++)
            podium[i].Show(rewards.Find(reward => reward.placeFrom == i), tournament.GetRewardIndex(TournamentManager.RangeOf(tournament), i));
        price.Text = LocalizationManager.GetText("tournament_join_price", AscendManager.RewardNow.GetAmount());
        join.Interactable = isOpen;
    }

    public void ShowAllRewards() => GUIController.instance.rewardsPanePopup.Show(Tournament, place: -1);

    /// <summary>Called by the join button. Asks the player first, because joining ends their run.</summary>
    public void StartTournament()
    {
        if (!tournamentOpen)
            return;
        notYetClicked++;
        GUIController.instance.yesNoPopup.Ask(LocalizationManager.GetText("tournament_join_question"), Ascend);
    }

    /// <summary>Called when the player has confirmed that they want to join.</summary>
    public void Ascend()
    {
        notYetClicked--;
        Close();
        // While the question was open, the tournament may have closed and another one opened. The player didn't agree to that one.
        if (TournamentManager.Current?.name != Tournament.name)
        {
            TournamentManager.JoinTournamentFail(ErrorType.TournamentNotOpened, "");
            return;
        }
        SendAnalytics();
        TournamentManager.StartTournament();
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
