// Nothing in the game calls this yet.
public partial class SkillBase
{
    /// <summary>The whole run and the whole rest lie ahead again.</summary>
    public void SetSkill()
    {
        duration = maxDuration = GetMaxDurationTime();
        cooldown = GetMaxCooldownTime();
        SaveCooldown(running: isActive);
        ShowPhase();
    }
}
