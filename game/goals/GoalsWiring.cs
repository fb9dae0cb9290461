/*
 * Creates the goal screens in three stages, pausing after each of the first two, and stores them
 * where the GUI and the game look them up. The caller has to run the enumerator to its end,
 * because nothing is built until it is advanced.
 */
using System.Collections;
using Engine;

/// <summary>Builds quests, calendar, achievements, statistics and events.</summary>
internal static class GoalsWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        GUIController gui = parts.Gui;
        DailyChallengeController board = SceneObject.Ui("Quests", gui.Transform).Add<DailyChallengeController>();
        board.weeklyController = board.Object.Add<WeeklyChallengeController>();
        board.dailyPrefab = new Template<DailyChallenge>("Quest", DailyChallenge.Build);
        gui.rerollPopup = RerollButtonPopup.Build(parts.Popups);
        YesterdaysQuestsPopup.Build(parts.Popups);
        ChallengeCompletedPopup.Build(parts.OverRace);
        // Takes the finished quest board, so the board and its row template come first.
        gui.daily = ChallengeWindowController.Build(parts, board);
        yield return null;

        parts.Game.achievmentPane = gui.achievmentsPane = AchievmentPaneController.Build(parts);
        yield return null;

        // The options pane must exist by now, as it receives the statistics pane.
        gui.optionsPane.statisticsPane = StatisticsPane.Build(parts);
        LiveOpsController.Build(parts);
    }
}
