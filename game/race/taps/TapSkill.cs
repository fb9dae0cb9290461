using System.Collections.Generic;
using Engine;

/// <summary>The race skill that taps by itself. Its taps only fill the gauge: they are not the player's.</summary>
public sealed class TapSkill : SkillBase
{
    public override IEnumerator<Wait> ActionCoroutine()
    {
        // The run counts as active only after it has begun.
        yield return default;
        while (isActive || adActive)
        {
            GUIController gui = GUIController.instance;
            if (!NitroPanel.instance.NitroTapAction())
                gui.CreateTapTextInRandomPlace(gui.GearUpText(), TapTextType.GearUp);
            // The bonus is a number of taps a second.
            yield return new WaitForSeconds(1f / SkillsManager.GetSkillBonus(SkillID.Skill_2));
        }
    }
}
