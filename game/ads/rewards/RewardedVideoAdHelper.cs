using System;
using System.Collections.Generic;
using Engine;

/// <summary>Shows a rewarded video. The game may ask for the player's location first, but doesn't need it.</summary>
public static class RewardedVideoAdHelper
{
    private const string MayAskKey = "canAskForLocPerm";
    private const string DeniedKey = "userDeniedLocPermission";
    private const float ShowDelay = 0.5f;

    private static bool MayAsk =>
        FirebaseRemoteHelper.locationPermissionConfig is { canAskForPermission: true } config
        && !SystemPermissions.IsGranted(SystemPermissions.FineLocation)
        && Settings.GetInt(MayAskKey, 1) == 1
        && (config.canAskIfUserDenied || Settings.GetInt(DeniedKey) != 1);

    /// <param name="noVideo">Called if no video is ready to be shown.</param>
    public static void TryShowAd(Action noVideo)
    {
        if (!MayAsk)
        {
            ShowAd(noVideo);
            return;
        }
        void AskSystem() => SystemPermissions.Request(SystemPermissions.FineLocation, answer => Answered(answer, noVideo));
        GUIController.instance.ShowLocationPermissionPopup(AskSystem, () => Answered(SystemPermissions.Answer.Denied, noVideo), AskSystem);
    }

    private static void Answered(SystemPermissions.Answer answer, Action noVideo)
    {
        if (answer == SystemPermissions.Answer.Denied)
            Settings.SetInt(DeniedKey, 1);
        else if (answer == SystemPermissions.Answer.DeniedForGood)
            Settings.SetInt(MayAskKey, 0);
        Settings.Flush();
        ShowAd(noVideo);
        // Restart the ad library after the video: the network may choose better ads if it knows the location.
        if (answer == SystemPermissions.Answer.Granted)
            AdManager.Instance.ForceReinit();
    }

    private static void ShowAd(Action noVideo) => GUIController.instance.StartRoutine(ShowSoon(noVideo));

    private static IEnumerator<Wait> ShowSoon(Action noVideo)
    {
        yield return new WaitForSeconds(ShowDelay);
        if (AdManager.Instance.IsRewardedVideoReady())
            AdManager.Instance.ShowRewardedVideo();
        else
            noVideo();
    }
}
