/*
 * Passes flames to the car in the colour of their cause: ActiveNitroParticles reports only changes
 * of critical nitro, and SetNitroActive decides which cause wins.
 */
using Engine;

/// <content>The flames behind the car. A skill's flames replace those of critical nitro.</content>
public sealed partial class PlayerCarController
{
    public Color criticalNitroColor = Color.Hex(0xa020ff);
    public Color skillNitroColor = Color.Hex(0x1478ff);
    public bool nitroParticlesActive;

    public void SetNitroActive(bool value, NitroType type)
    {
        if (type == NitroType.criticalNitro && SkillsManager.IsRunning(SkillID.Skill_1))
            return;
        // The end of a skill brings critical flames back while that gauge isn't empty.
        // ActiveNitroParticles wouldn't ask again, because its flag was set even if the skill
        // blocked the request.
        if (type == NitroType.skillNitro && !value && NitroPanel.instance.nitroCritAmount > 0f)
        {
            value = true;
            type = NitroType.criticalNitro;
        }
        if (value)
            DailyChallengeController.AddProgress(ChallengeType.critical_amount, 1);
        car.SetNitroActive(value, type == NitroType.skillNitro ? skillNitroColor : criticalNitroColor);
    }

    private void ActiveNitroParticles(bool critical)
    {
        if (critical == nitroParticlesActive || !Life.Alive(car))
            return;
        nitroParticlesActive = critical;
        SetNitroActive(critical, NitroType.criticalNitro);
    }
}
