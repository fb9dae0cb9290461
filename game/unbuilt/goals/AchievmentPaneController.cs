using Engine;

/// <summary>The list of achievements; there is none yet.</summary>
public sealed class AchievmentPaneController : Component
{
    public void Show()
    {
    }

    public void Init()
    {
    }

    public void Refresh(bool force)
    {
    }
}
