using System;
using System.Collections.Generic;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Repeats failed script calls after a pause. For each script, only the newest waiting call is kept.</summary>
public static class LaterCalls
{
    /// <summary>Seconds before a call is sent again, so that a broken connection has time to recover.</summary>
    private const float Pause = 5f;
    private const float LookAgain = 0.5f;

    private static readonly Dictionary<string, Routine> waiting = [];

    /// <summary>Makes a call after a pause, as soon as the call is allowed.</summary>
    /// <param name="script">The first script that the call runs.</param>
    /// <param name="call">Makes the call if it is still needed.</param>
    public static void Add(string script, Action call)
    {
        After(new WaitForSeconds(Pause), script, Look);

        void Look()
        {
            if (PlayerPrefsManager.IsAway || PlayFabHelper.CheckAccess() != ErrorType.None || !PlayFabHelper.MayCall(script))
                After(new WaitForSeconds(LookAgain), script, Look);
            else
                call();
        }
    }

    /// <summary>
    /// Makes a call, and delays it if it comes too soon. The delayed call gets no answer if a newer one replaces it, or if another player signs in.
    /// </summary>
    /// <param name="script">The script that the call runs.</param>
    /// <param name="call">Makes the call, and passes on the given failure callback.</param>
    /// <param name="onFail">Also called if no call is possible now.</param>
    public static void Send(string script, Action<Error> call, Action<ErrorType> onFail)
    {
        string? player = PlayFabAuthentication.PlayFabId;
        if (!PlayFabHelper.IsRefused(Fail))
            call(Fail);

        void Fail(ErrorType kind, string msg)
        {
            if (kind == ErrorType.RequestRateLimitExceeded)
                Add(script, SendAgain);
            else
                onFail(kind);
        }

        void SendAgain()
        {
            if (player == PlayFabAuthentication.PlayFabId)
                Send(script, call, onFail);
        }
    }

    public static bool IsWaiting(string script) => waiting.ContainsKey(script);

    /// <summary>Cancels a script's waiting call. None of its callbacks is called.</summary>
    public static void Forget(string script)
    {
        if (waiting.Remove(script, out Routine? routine))
            routine.Stop();
    }

    private static void After(Wait wait, string script, Action call)
    {
        Forget(script);
        waiting[script] = PlayFabHelper.PlayFabController.CallLater(
            () =>
            {
                waiting.Remove(script);
                call();
            },
            wait)!;
    }
}
