using System.Collections.Generic;
using Engine;

/// <summary>The first skill: the player buys it in the menu and tries it on the road.</summary>
public sealed class SkillTutorial : TutorialClass
{
    public override void Steps()
    {
        switch (Step)
        {
            case TutorialStep.OpenSkillMenu:
                UnlockMenuAndStartTut(MenuPanelEnum.SkillsMenu.Place());
                return;
            case TutorialStep.UnlockSkill:
                OpenMenu(MenuPanelEnum.SkillsMenu);
                break;
            case TutorialStep.CloseSkill:
                TutorialController.KnowsSkills();
                SkillItemsController.instance?.GetSkillItem(0).buyButton.Click();
                break;
            case TutorialStep.SkillEnd:
                Gui.CloseAllWindows();
                StartRoutine(GoOn());
                return;
            case TutorialStep.EndPopup:
                Race.ActivateSkill(0);
                break;
        }
        Teach();
    }

    /// <summary>Waits until the menu has closed and the road can be seen again.</summary>
    private IEnumerator<Wait> GoOn()
    {
        view.fade.Block();
        yield return new WaitForSeconds(0.5f);
        TutorialController.ChangeStep(TutorialType.Skills);
    }
}
