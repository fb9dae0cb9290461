using Engine;

/// <summary>Covers the race while it is set up anew, and plays the boss's entry; the screen stays clear as yet.</summary>
public sealed class BlendController : Component
{
    public void ShowBlend()
    {
    }

    public void HideBlend()
    {
    }

    public void PlayBossAnim()
    {
    }
}
