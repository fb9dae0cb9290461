/*
 * Wraps the device's power functions in static methods that can be called from anywhere, and
 * tracks in DimActive whether a brightness set by the game is in force. The component part resets
 * the brightness on return to the game, so that reset needs an instance in the scene. It also
 * draws a row of developer buttons for trying the functions.
 */
using Engine;

/// <summary>Brightness, battery and power-save mode. The brightness is reset when the player comes back to the game.</summary>
public sealed class PowerUtility : Component
{
    private const float ButtonSide = 100f;

    private static readonly Color saving = Color.Hex(0xc03a3a);
    private static readonly Color notSaving = Color.Hex(0x2f8f4e);

    /// <summary>Whether the game has changed the brightness.</summary>
    public static bool DimActive { get; set; }

    public static void SetBrightness(int screenBrightness)
    {
        // The flag changes only after the device call, so an exception there leaves DimActive as
        // it was.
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

    protected override void OnDevGui()
    {
        if (Button(0, "Set dim\nbrightness"))
            SetBrightness(0);
        if (Button(1, "Set 50%\nbrightness"))
            SetBrightness(50);
        if (Button(2, "Set default\nbrightness"))
            ResetBrightness();
        Button(3, "Get current\nbrightness");
        Button(4, "Get system\nbrightness");
        Button(5, "Get battery\npercentage");
        if (IsPowerSaveMode())
            Button(6, "Power save\nmodeis ON", saving);
        else
            Button(6, "Power save\nmode is OFF", notSaving);
    }

    protected override void OnFocus(bool focused)
    {
        // Runs on gaining focus, not on losing it, and without checking DimActive, so a brightness
        // set earlier doesn't outlast a switch to another window.
        if (focused)
            ResetBrightness();
    }

    protected override void OnPaused(bool paused)
    {
        // Covers a return from pause in the same way; a second reset after the one for focus just
        // repeats the same calls.
        if (!paused)
            ResetBrightness();
    }

    /// <summary>
    /// Places count from 0 at the left edge: place 3 spans 300 to 400 across.
    /// </summary>
    private static bool Button(int place, string caption, Color? ground = null) =>
        DevGui.Button(new System.Drawing.RectangleF(place * ButtonSide, 0f, ButtonSide, ButtonSide), caption, ground);
}
