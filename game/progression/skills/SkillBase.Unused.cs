// Nothing in the game calls this yet.
public partial class SkillBase
{
    /// <summary>Sets the run and the cooldown back to their full length.</summary>
    public void SetSkill()
    {
        duration = maxDuration = GetMaxDurationTime();
        cooldown = GetMaxCooldownTime();
        SaveCooldown(running: isActive);
        ShowPhase();
    }
}
