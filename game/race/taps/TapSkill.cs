using System.Collections.Generic;
using Engine;

/// <summary>The skill that taps by itself. Its taps fill the nitro gauge, but aren't counted as the player's taps.</summary>
public sealed class TapSkill : SkillBase
{
    public override IEnumerator<Wait> ActionCoroutine()
    {
        yield return default;
        while (isActive || adActive)
        {
            while (GameController.Instance.Waits)
                yield return default;
            GUIController gui = GUIController.instance;
            if (!NitroPanel.instance.NitroTapAction())
                gui.CreateTapTextInRandomPlace(gui.GearUpText(), TapTextType.GearUp);
            // The skill's bonus is the number of taps in a second.
            yield return new WaitForSeconds(1f / SkillsManager.GetSkillBonus(SkillID.Skill_2));
        }
    }
}
