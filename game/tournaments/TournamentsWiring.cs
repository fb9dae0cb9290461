using System.Collections;
using Engine;

/// <summary>Builds leagues and tournaments, and their entrances.</summary>
internal static class TournamentsWiring
{
    public static IEnumerator Build(IngameParts parts)
    {
        GUIController gui = parts.Gui;
        gui.competitionMenuView = MenuCompetitionController.Build(gui.menuButtonsGroup.Transform, out gui.tournamentProgress);
        gui.tournamentProgress!.praise = Praise.Create(parts.OverRace, "Division").Held(Align.Center, 0f, 230f, 480f, 70f);
        gui.tournamentProgress.praise.Label.FontSize = Look.Px(40f);
        gui.competition = CompetitionController.Build(parts.Windows);
        parts.Sides.Add(Side.Right, "medal", "hud_league", gui.ShowCompetition);
        yield break;
    }
}
