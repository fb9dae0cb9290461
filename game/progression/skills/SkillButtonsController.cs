using Engine;

/// <summary>The skill buttons over the race: one for each skill that the player has.</summary>
public sealed class SkillButtonsController : Component
{
    /// <summary>All skills, in the order of <see cref="SkillID"/>.</summary>
    public SkillBase[] skills = [];

    public void RefreshButtons()
    {
        for (int id = 0; id < skills.Length; id++)
            skills[id].Object.Active = SkillsManager.GetSkillLv(id) > 0;
    }

    /// <summary>Sets the time left of all running skills and cooldowns to 0.</summary>
    public void ResetSkills()
    {
        foreach (SkillBase skill in skills)
            skill.duration = skill.cooldown = 0f;
    }

    /// <summary>Ends all running skills and cooldowns, because the player ascends.</summary>
    public void AscendReset()
    {
        foreach (SkillBase skill in skills)
            skill.AscendReset();
    }

    protected override void OnCreated()
    {
        SkillsManager.UpgradeAction += RefreshButtons;
        SkillsManager.ActivateSkillAction += RefreshButtons;
    }

    protected override void OnStart()
    {
        RefreshButtons();
        foreach (SkillBase skill in skills)
            skill.Init();
    }

    protected override void OnDestroyed()
    {
        SkillsManager.UpgradeAction -= RefreshButtons;
        SkillsManager.ActivateSkillAction -= RefreshButtons;
    }
}
