using System;
using System.Globalization;
using System.IO;
using Engine;
using static SDL.SDL3;

/// <summary>Brightness and battery of the player's machine. <see cref="SetBrightness"/> darkens only the game's picture, not the screen.</summary>
public static class DevicePower
{
    private const int Full = 100;
    private const int VeilOrder = 1000;

    /// <summary>Opacity of the black layer at brightness 0. The picture can still be recognised.</summary>
    private const float DarkestVeil = 0.8f;

    private static int brightness = Full;
    private static Shape? veil;

    public static void SetBrightness(int screenBrightness)
    {
        brightness = Math.Clamp(screenBrightness, 0, Full);
        if (!Life.Alive(veil))
            veil = MakeVeil();
        veil.Object.Active = brightness < Full;
        veil.Color = Color.White.Fade(DarkestVeil * (Full - brightness) / Full);
    }

    public static void ResetBrightness()
    {
        brightness = Full;
        veil?.Object.Active = false;
    }

    public static int GetBrightness() => brightness;

    /// <summary>The setting of the screen's backlight in percent; 100 if the system doesn't tell it.</summary>
    public static int GetSystemBrightness()
    {
        const string Lamps = "/sys/class/backlight";
        if (!Directory.Exists(Lamps))
            return Full;
        foreach (string lamp in Directory.GetDirectories(Lamps))
        {
            if (ReadNumber(lamp + "/brightness") is { } now && ReadNumber(lamp + "/max_brightness") is > 0 and { } most)
                return Full * now / most;
        }
        return Full;
    }

    /// <summary>In percent; 100 for a machine without a battery.</summary>
    public static unsafe int GetBatteryPercentage()
    {
        int percent;
        SDL_GetPowerInfo(null, &percent);
        return percent < 0 ? Full : percent;
    }

    public static bool IsPowerSaveMode()
    {
        const string Profile = "/sys/firmware/acpi/platform_profile";
        return File.Exists(Profile) && File.ReadAllText(Profile).Trim() is "low-power" or "quiet";
    }

    private static int? ReadNumber(string file) =>
        File.Exists(file) && int.TryParse(File.ReadAllText(file), NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null;

    private static Shape MakeVeil()
    {
        SceneObject root = SceneObject.Ui("Brightness");
        root.Survive();
        root.Rect.Fill();
        root.Add<UiRoot>().SortOrder = VeilOrder;
        Shape shape = root.Add<Shape>();
        shape.Surface = new Surface { Fill = [Color.Hex(0x000000)] };
        return shape;
    }
}
