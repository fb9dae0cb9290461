/*
 * Looks for a locked skill that the player can afford, in an endless routine that pauses a second
 * after each pass. The loop counts with the field skillId because Condition reads it.
 */
using System.Collections.Generic;
using Engine;

/// <summary>The badge of the skills tab, shown while the player can pay for a locked skill.</summary>
public sealed class SkillNotificationController : IngameNotificationController
{
    /// <summary>The skill that is being checked.</summary>
    public int skillId;

    /// <summary>
    /// The badge stays hidden while its own tab is open.
    /// </summary>
    public override void SetNotification(bool on) =>
        base.SetNotification(on && MenuPanel.instance.menuPanelEnum != MenuPanelEnum.SkillsMenu);

    protected override bool Condition() =>
        TutorialController.GetSkillTutorialFinish() && SkillsManager.GetSkillLv(skillId) == 0
        && SkillsManager.CanUpgradeSkillBecauseOfSkillLv(skillId) && SkillsManager.CanUpgradeSkillBySoft(skillId);

    protected override IEnumerator<Wait> CheckCondition()
    {
        SetNotification(false);
        while (true)
        {
            bool found = false;
            for (skillId = 0; skillId < SkillsDataContainer.Instance.GetSkillsCount(); skillId++)
            {
                found = Condition();
                if (found)
                    break;
                // Spreads the checks over frames, one skill in each; the badge changes only after
                // the pass, so it doesn't flicker.
                yield return null;
            }
            SetNotification(found);
            yield return new WaitForSeconds(1f);
        }
    }
}
