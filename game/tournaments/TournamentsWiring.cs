/*
 * Builds the league and tournament windows and stores them in GUIController, whose methods the
 * side buttons call. Build is an iterator: it does nothing until it is stepped, and it hands back
 * control twice, which spreads the work over three steps. Fields of a later step stay unset until
 * that step has run.
 */
using System.Collections;
using Engine;

/// <summary>Builds the windows of leagues and tournaments, and the buttons that open them.</summary>
internal static class TournamentsWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        GUIController gui = parts.Gui;
        gui.competitionMenuView = MenuCompetitionController.Build(gui.menuButtonsGroup.Transform, out gui.tournamentProgress);
        gui.tournamentProgress!.praise = Praise.Create(parts.Calls, "Division").Held(Align.Center, 0f, 62f, 480f, 70f);
        gui.tournamentProgress.praise.Label.FontSize = Look.Px(40f);
        // ShowCompetition reads gui.competition at the click, so the button can be made before the
        // window, which needs the button itself.
        SideButton ladder = parts.Sides.Add(Side.Right, "side-league", "hud_league", gui.ShowCompetition, static () => !Sides.IsFirstStage);
        gui.competition = CompetitionController.Build(parts.Windows, ladder);
        yield return null;

        SideButton cup = parts.Sides.Add(Side.Right, "side-cup", "hud_cup", gui.OpenTournament, static () => TournamentButtonController.IsOpen);
        gui.tournamentButton = TournamentButtonController.Add(cup);
        gui.startTournamentPopup = StartTournamentPopup.Build(parts.Popups);
        gui.activeTournamentPopup = ActiveTournamentPopup.Build(parts.Popups);
        yield return null;

        gui.finishTournamentPopup = FinishTournamentPopup.Build(parts.Popups);
        gui.rewardsPanePopup = RewardsPanePopup.Build(parts.Popups);
        OnlineTournaments.Build(parts.Popups);
    }
}
