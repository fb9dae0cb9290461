using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>The standings of the tournament that the player is in, or of the ended one whose prize waits.</summary>
public sealed partial class ActiveTournamentPopup : TournamentPopup
{
    private const float AskSeconds = 1f;

    private double currentScore;
    private int drivers;
    private float untilAsked;

    /// <summary>The player's place, from 0; -1 until the standings have arrived.</summary>
    public int currentPosition { get; private set; } = -1;

    protected override string TimeTextId => "tournament_active_timer";

    public void Show(Tournament tournament)
    {
        currentPosition = -1;
        pass.Text = tournament.rewarded ? "" : PrizeLines.OfNextPass(tournament.GetRewards(tournament.rangeValue));
        Fit();
        Open();
        Init(tournament, tournament.rewarded ? null : tournament.Ends);
        goal.Text = tournament.rewarded ? LocalizationManager.GetText("tournament_finish_description") : GoalOf("tournament_active_goal_", tournament.competitionKey);
        claim.Object.Active = tournament.rewarded;
        allPrizes.Object.Active = prizesWhen.Active = !tournament.rewarded;
        claim.Interactable = false;
        claim.IsWaiting = false;
        // Developers can open this window with a tournament that the service doesn't know. It has no name, and no standings.
        bool isHeld = tournament.name.Length > 0;
        SetLoading(isHeld);
        if (isHeld)
            TournamentManager.GetTournament(rows => GetTournamentResult(tournament, rows));
    }

    public void ShowRewards() => GUIController.instance.rewardsPanePopup.Show(Tournament, currentPosition);

    /// <summary>Called by the button that collects the prize.</summary>
    public void FinishTournament()
    {
        if (currentPosition < 0 || claim.IsWaiting || !Tournament.rewarded)
            return;
        if (WrongSessionTicketPopup.AskIfElsewhere())
        {
            Close();
            return;
        }
        claim.IsWaiting = true;
        Tournament ended = Tournament;
        Reward reward = ended.GetReward((int)ended.rangeValue, currentPosition) ?? new Reward(0, 0, []);
        (int place, double score, int count) = (currentPosition, currentScore, drivers);
        // The result window shows these prizes. If a new card changes the bonuses before the payment, the paid amounts are different.
        List<ShownPrize> prizes = TournamentPrizes.Show(reward);
        TournamentManager.CollectReward(place, paid =>
        {
            // If the player closes this window before the prize arrives, the result is shown later.
            bool isSeen = Life.Alive(this) && isActive && Tournament == ended;
            if (isSeen)
                claim.IsWaiting = false;
            if (paid && isSeen)
                Close();
            if (paid)
                ShowResult(isSeen);
            else if (isSeen)
                ShowFailure();
        });

        void ShowResult(bool atOnce)
        {
            if (atOnce)
                GUIController.instance.finishTournamentPopup.Show(ended, place, score, count, prizes);
            else
                Doorbell.Ring(Visitor.CupEnd, () => ShowResult(atOnce: true));
        }
    }

    /// <summary>The race goes on behind this window. If the player's score has risen, updates the standings, at most once a second.</summary>
    protected override void OnStep()
    {
        untilAsked -= Clock.UnscaledDeltaTime;
        if (untilAsked > 0f || !isActive || currentPosition < 0 || Tournament.rewarded || TournamentManager.OwnValue(Tournament) <= currentScore)
            return;
        untilAsked = AskSeconds;
        Tournament asked = Tournament;
        TournamentManager.GetTournament(rows => GetTournamentResult(asked, rows));
    }

    protected override void EntTimeAction()
    {
        TournamentManager.FinishTournament();
        Close();
    }

    private void GetTournamentResult(Tournament asked, List<UserLeaderboardData>? rows)
    {
        // The player may have closed the window, or opened it for another tournament.
        if (!isActive || asked != Tournament)
            return;
        if (rows != null)
            UpdateWindow(rows);
        else if (currentPosition < 0)
            ShowFailure();
    }

    private void ShowFailure()
    {
        if (WrongSessionTicketPopup.AskIfElsewhere())
            Close();
        else
            GUIController.instance.failPopup.Tell("connection_toserver_fail", Close);
    }

    /// <summary>
    /// Shows the first five rows of the standings. If the player's row comes later, shows the first three, the next better row and the player's.
    /// </summary>
    private void UpdateWindow(List<UserLeaderboardData> list)
    {
        int own = list.FindIndex(static row => row.playFabId == PlayFabAuthentication.PlayFabId);
        TournamentManager.playersAmount = drivers = list.Count;
        currentPosition = list[own].position;
        currentScore = list[own].value;
        claim.Interactable = true;
        SetLoading(false);
        bool isFar = own >= rows.Length;
        dots.Active = isFar;
        for (int i = 0; i < rows.Length; i++)
        {
            int at = !isFar || i < 3 ? i : i == 4 ? own : Ahead(list, own);
            rows[i].Object.Active = at < list.Count;
            if (at < list.Count)
                rows[i].Show(list[at], Tournament.competitionKey);
        }
        ShowNextPlace(list, own);
        ShowPrizes();
    }

    /// <summary>The row to show above the player's. Skips rows that share the player's place, unless no other row is left.</summary>
    private static int Ahead(List<UserLeaderboardData> list, int own)
    {
        for (int i = own - 1; i >= 3; i--)
        {
            if (list[i].position != list[own].position)
                return i;
        }
        return own - 1;
    }

    private void ShowNextPlace(List<UserLeaderboardData> list, int own)
    {
        int ahead = list.FindLastIndex(own, row => row.value > list[own].value);
        if (ahead < 0 || Tournament.rewarded)
        {
            nextPlace.Text = own == 0 ? LocalizationManager.GetText("tournament_leading") : "";
            return;
        }
        double missing = list[ahead].value - list[own].value;
        string needed = CupRow.ScoreText(Tournament.competitionKey == TournamentManager.softKey ? missing : Math.Ceiling(missing), Tournament.competitionKey);
        nextPlace.Text = LocalizationManager.GetText("tournament_next_place", needed, Label.Plain(list[ahead].displayName));
    }

    /// <summary>Shows three brackets of prizes: the player's and the next two better ones if possible, otherwise the best three.</summary>
    private void ShowPrizes()
    {
        List<Reward> brackets = Tournament.GetRewards((int)Tournament.rangeValue);
        int own = Tournament.GetRewardIndex((int)Tournament.rangeValue, currentPosition);
        int first = Math.Clamp(own - prizes.Length + 1, 0, Math.Max(0, brackets.Count - prizes.Length));
        for (int i = 0; i < prizes.Length; i++)
        {
            bool isThere = first + i < brackets.Count;
            prizes[i].Object.Active = isThere;
            if (isThere)
                prizes[i].Show(brackets[first + i], first + i, isOwn: first + i == own);
        }
    }
}
