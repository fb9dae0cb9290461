using System;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>The date by the service's clock.</summary>
/// <remarks>
/// It is the device's date, put right by what the service has said: so it also goes on while the computer sleeps, and the
/// evening is still the evening when the game hears of it only in the morning.
/// </remarks>
public sealed partial class PlayfabManager
{
    /// <summary>The local date and time by the server's clock.</summary>
    public DateTime ServerTime => ServerClock.Local;

    /// <summary>The same: it goes on behind a minimised window.</summary>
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
        // Said between question and answer: the clocks agree. Else it was said half way.
        ServerClock.Ahead = told >= asked && told <= now ? TimeSpan.Zero : told - asked - ((now - asked) / 2.0);
    }
}
