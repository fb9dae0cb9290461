// Nothing in the game calls these yet.
public sealed partial class AdManager
{
    private const float RestartDelay = 1f;

    public static void LoadBanner() => Instance.CreateStandardBanner();

    public void HideBanner() => DestroyBanner();

    public void ForceTestMode() => SetTestMode(!IsTestMode());

    /// <summary>Restarts the game after a second, with the same options except --restore.</summary>
    public void HardRestartApp() => CallLater(DesktopShell.RestartApp, RestartDelay);

    /// <summary>Meant to be called when a rewarded video was closed. It does nothing.</summary>
    public void RewardedVideoClosed(string reward)
    {
    }
}
