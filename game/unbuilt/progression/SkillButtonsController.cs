using Engine;

/// <summary>The buttons of the race skills; there are none yet.</summary>
public sealed class SkillButtonsController : Component
{
    public void RefreshButtons()
    {
    }

    public void AscendReset()
    {
    }

    public void ResetSkills()
    {
    }
}
