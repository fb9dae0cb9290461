// Nothing in the game calls these yet.
using System;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

public static partial class PlayFabHelper
{
    /// <summary>How far the device's local clock is ahead of the service's; null until the service's date was fetched.</summary>
    public static TimeSpan? TimeDiffernce { get; private set; }

    /// <summary>The same difference, rounded to half hours like the difference between two time zones.</summary>
    public static TimeSpan? FullHourTimeDiffernce { get; private set; }

    /// <summary>Asks for the service's date, and notes how far it is from the device's.</summary>
    public static void SetTimeDiffernce(CustomDataResult? OnSuccess, CustomDataError? OnFail, object? customData)
    {
        Log("SetTimeDiffernce");
        DateTime asked = Clock.Now;
        PlayFabAuthentication.GetTime(
            told =>
            {
                TimeDiffernce = asked - told;
                FullHourTimeDiffernce = ToHalfHours(asked - told);
                OnSuccess?.Invoke(customData);
            },
            (kind, msg) => OnFail?.Invoke(kind, msg, kind == ErrorType.PlayFab ? customData : null));
    }

    /// <summary>Repeats a call after a pause that is longer each time. If the pause gets too long, the call fails.</summary>
    internal static void ExecuteCloudScriptAgain(ScriptCall call) => call.SendLonger();

    /// <summary>Rounds to half hours and leaves out whole days. Negative differences are rounded like positive ones.</summary>
    private static TimeSpan ToHalfHours(TimeSpan difference)
    {
        TimeSpan size = difference.Duration();
        TimeSpan rounded = size.Minutes switch
        {
            >= 45 => TimeSpan.FromHours(size.Hours + 1),
            >= 15 => TimeSpan.FromHours(size.Hours, 30),
            _ => TimeSpan.FromHours(size.Hours),
        };
        return difference < TimeSpan.Zero ? -rounded : rounded;
    }

    internal sealed partial class ScriptCall
    {
        /// <summary>The next pause is ten to the power of this, in seconds.</summary>
        private double exponent;

        public void SendLonger()
        {
            double pause = Math.Pow(10.0, exponent);
            if (pause > PlayFabPluginSettings.MaxRequestTime)
            {
                Fail(ErrorType.RequestRateLimitExceeded, "");
                return;
            }
            exponent += 0.2;
            PlayFabController.StartRoutine(SendLater((float)pause));
        }
    }
}
