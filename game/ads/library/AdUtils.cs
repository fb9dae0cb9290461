using System;
using Engine;

namespace Quorvi.Ads.Internal;

/// <summary>What the ad library needs to know about the device.</summary>
public static class AdUtils
{
    private const string Tag = "[AdUtils] ";
    private const float UsualDpi = 170f;
    private const float TabletInches = 6f;

    /// <summary>The width of a tablet's banner in pixels.</summary>
    private const int TabletBannerWidth = 728;

    public static void CheckPlatform()
    {
        if (!OperatingSystem.IsAndroid() && !OperatingSystem.IsIOS())
            Logger.Log(Tag, "No network has videos for this platform; there are only those of the game itself.");
    }

    public static void SetDebugAdsSettings() => AdHelper.testModeEnabled = AdParameters.current.debugAdsEnabled;

    /// <summary>Turns on the log of the ad network that <see cref="ModuleManager"/> has loaded, if that network is in use.</summary>
    public static void SetLogSettings()
    {
        if (!AdParameters.current.logsEnabled || AdHelper.MediationSrc != AdHelper.MediationSource.heyzap)
            return;
        ModuleManager.RunMethod("Heyzap.HeyzapAds", "ShowDebugLogs");
        ModuleManager.RunMethod("Heyzap.HeyzapAds", "ShowThirdPartyDebugLogs");
    }

    /// <summary>The screen's diagonal.</summary>
    public static float GetScreenInchSize()
    {
        float dpi = MathF.Abs(Screen.Dpi) < 0.001f ? UsualDpi : Screen.Dpi;
        return MathF.Sqrt((Screen.Width / dpi * (Screen.Width / dpi)) + (Screen.Height / dpi * (Screen.Height / dpi)));
    }

    public static bool CanFitTabletBanner() => Screen.Width > TabletBannerWidth;

    public static bool IsTablet() => GetScreenInchSize() > TabletInches && CanFitTabletBanner();
}
