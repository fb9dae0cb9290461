using System.Collections.Generic;
using Engine;

/// <summary>Comes after fifty stages and shows how to ascend. The player decides when to do it.</summary>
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

    /// <summary>Waits until the title of the next stage is gone and the player sees the road.</summary>
    private IEnumerator<Wait> AfterTitle()
    {
        BatterySavingController.instance.WakeUp();
        yield return StartRoutine(WaitForRoad(Glance));
        AnalyticsCounters.instance.BigEvent("won_league_tutorial");
        if (Step == TutorialStep.StartAscending)
            Teach();
    }
}
