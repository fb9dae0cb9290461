using System.Collections.Generic;
using Engine;

/// <summary>The skill that taps by itself. Its taps fill the nitro gauge, but aren't counted as the player's taps.</summary>
public sealed class TapSkill : SkillBase
{
    public override IEnumerator<Wait> ActionCoroutine()
    {
        yield return default;
        double due = Clock.UnscaledTimeAsDouble;
        while (isActive || adActive)
        {
            while (GameController.Instance.Waits)
                yield return default;
            GUIController gui = GUIController.instance;
            if (!NitroPanel.instance.NitroTapAction())
                gui.CreateTapTextInRandomPlace(gui.GearUpText(), TapTextType.GearUp);
            // The skill's bonus is the number of taps in a second.
            double pause = 1.0 / SkillsManager.GetSkillBonus(SkillID.Skill_2);
            double now = Clock.UnscaledTimeAsDouble;
            // A tap waits for the next frame, so count from when it was due. Taps that were missed during a long wait aren't made up for.
            due = (now - due < pause ? due : now) + pause;
            yield return Wait.Unscaled(due - now);
        }
    }
}
