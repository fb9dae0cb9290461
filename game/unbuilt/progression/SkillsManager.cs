using System;

/// <summary>The player's race skills; none is owned yet.</summary>
public static class SkillsManager
{
    public static event Action? ActivateSkillAction
    {
        add { }
        remove { }
    }

    /// <summary>0 for a skill that is not owned.</summary>
    public static int GetSkillLv(int id) => 0;

    public static bool GetSkillActive(SkillID id) => false;

    public static bool GetSkillAdActive(SkillID id) => false;

    public static float GetSkillBonus(SkillID id) => 0f;

    public static void Init()
    {
    }

    public static BigNumber GetSkillUpgradeCost(int id) => 0;
}
