// Nothing in the game calls these yet.
public sealed partial class AdManager
{
    private const float RestartDelay = 1f;

    public static void LoadBanner() => Instance.CreateStandardBanner();

    public void HideBanner() => DestroyBanner();

    public void ForceTestMode() => SetTestMode(!IsTestMode());

    /// <summary>Ends the game in a second and starts it anew, with the same options.</summary>
    public void HardRestartApp() => CallLater(DesktopShell.RestartApp, RestartDelay);

    /// <summary>A scene may tell of a closed video here; nothing follows from it.</summary>
    public void RewardedVideoClosed(string reward)
    {
    }
}
