using System.Collections.Generic;
using Engine;

/// <summary>Fifty stages are won: the way to a new start, which the player takes whenever he likes.</summary>
public sealed class AscendTutorial : TutorialClass
{
    private const float Glance = 0.25f;

    public override void Steps()
    {
        SkillItemsController? skills = SkillItemsController.instance;
        switch (Step)
        {
            case TutorialStep.StartAscending:
                StartRoutine(AfterTitle());
                return;
            case TutorialStep.AscendAction:
                OpenMenu(MenuPanelEnum.SkillsMenu);
                skills?.scrollRect?.VerticalPosition = 0f;
                skills?.ascendButton.UnableButton();
                break;
            case TutorialStep.AscendInfoPopup:
                skills?.AscendReset(force: true);
                break;
            case TutorialStep.Finish:
                Gui.CloseAllWindows();
                return;
        }
        Teach();
    }

    /// <summary>The next stage is being laid out behind its title.</summary>
    private IEnumerator<Wait> AfterTitle()
    {
        BatterySavingController.instance.WakeUp();
        yield return StartRoutine(WaitForRoad(Glance));
        AnalyticsCounters.instance.BigEvent("won_league_tutorial");
        if (Step == TutorialStep.StartAscending)
            Teach();
    }
}
