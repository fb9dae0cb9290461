using System;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>The date by the service's clock. It is calculated from the device's date, which goes on while the computer sleeps.</summary>
public sealed partial class PlayfabManager
{
    /// <summary>The local date and time by the server's clock.</summary>
    public DateTime ServerTime => ServerClock.Local;

    /// <summary>The same as <see cref="ServerTime"/>. Both also go on while the window is minimised.</summary>
    public DateTime RealServerTime => ServerTime;

    protected override void OnPaused(bool paused)
    {
        if (paused)
            PlayerPrefsController.SaveAll();
        else if (PlayFabAuthentication.LoggedIn)
            // The device's date may have been changed meanwhile.
            FetchTime();
    }

    private void FetchTime()
    {
        DateTime asked = Clock.UtcNow;
        PlayFabAuthentication.GetTime(told => GetTimeSuccess(asked, told), null);
    }

    private void GetTimeSuccess(DateTime asked, DateTime told)
    {
        DateTime now = Clock.UtcNow;
        // If the told time lies between question and answer, the device's date is right, even if the answer was read late.
        // Otherwise assume that the time was told half way.
        ServerClock.Ahead = told >= asked && told <= now ? TimeSpan.Zero : told - asked - ((now - asked) / 2.0);
    }
}
