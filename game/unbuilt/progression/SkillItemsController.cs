using Engine;

/// <summary>The skills tab; there is none yet.</summary>
public sealed class SkillItemsController : Component
{
    public static SkillItemsController? instance => World.One<SkillItemsController>();

    public void Init()
    {
    }

    public void Show()
    {
    }

    public void Close()
    {
    }

    public void RefreshSkills()
    {
    }
}
