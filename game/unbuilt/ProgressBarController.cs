using Engine;

/// <summary>The race heads-up display; there is none yet.</summary>
public sealed class ProgressBarController : Component
{
    public static ProgressBarController? instance => null;

    public void PlayPremiumAnim(int amount)
    {
    }

    public void PlayCollectAnim(int amount)
    {
    }
}
