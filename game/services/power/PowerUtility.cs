using Engine;

/// <summary>The screen's brightness, the battery and the power-save mode; the brightness comes back with the player.</summary>
public sealed class PowerUtility : Component
{
    /// <summary>The game has changed the brightness.</summary>
    public static bool DimActive { get; set; }

    public static void SetBrightness(int screenBrightness)
    {
        DevicePower.SetBrightness(screenBrightness);
        DimActive = true;
    }

    public static void ResetBrightness()
    {
        DevicePower.ResetBrightness();
        DimActive = false;
    }

    public static int GetBrightness() => DevicePower.GetBrightness();

    public static int GetSystemBrightness() => DevicePower.GetSystemBrightness();

    public static int GetBatteryPercentage() => DevicePower.GetBatteryPercentage();

    public static bool IsPowerSaveMode() => DevicePower.IsPowerSaveMode();

    protected override void OnStart() => Object.Survive();

    protected override void OnFocus(bool focused)
    {
        if (focused)
            ResetBrightness();
    }

    protected override void OnPaused(bool paused)
    {
        if (!paused)
            ResetBrightness();
    }
}
