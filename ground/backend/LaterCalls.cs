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
    /// <param name="needsAccount">
    /// Whether the call also waits while another device has the account. Otherwise the service refuses it then, and the caller learns that.
    /// </param>
    public static void Add(string script, Action call, bool needsAccount = false)
    {
        After(new WaitForSeconds(Pause), script, Look);

        void Look()
        {
            bool mustWait = PlayerPrefsManager.IsAway || (needsAccount && PlayFabHelper.IsElsewhere);
            if (mustWait || PlayFabHelper.CheckAccess() != ErrorType.None || !PlayFabHelper.MayCall(script))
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

    /// <summary>Makes a call that costs the player something, and repeats the call if the answer is lost.</summary>
    /// <param name="script">This script must recognise a repeated call, so that the player pays only once.</param>
    /// <param name="call">Makes the call, and passes on the given failure callback.</param>
    /// <param name="onFail">Called only if the call was refused or couldn't be sent.</param>
    /// <param name="mustArrive">
    /// True if the call must wait for a connection and not fail without one. It may already have been sent, for example before a restart.
    /// </param>
    public static void SendUntilAnswered(string script, Action<Error> call, Action<ErrorType> onFail, bool mustArrive = false)
    {
        bool isNoted = false;
        // The caller has saved what it needs to finish the purchase after a restart. That must be on disk before the call is sent.
        Settings.Flush(() => isNoted = true);
        After(new WaitUntil(() => isNoted), script, () => Send(script, call, Fail));

        void Fail(ErrorType kind)
        {
            // If a repeated call can't be sent, that isn't a failure yet: the earlier call may have reached the service.
            if (kind is ErrorType.PlayFab or ErrorType.ServerScript || (mustArrive && IsHeldBack(kind)))
                Add(script, () => SendUntilAnswered(script, call, onFail, mustArrive: true), needsAccount: true);
            else
                onFail(kind);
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

    /// <summary>Whether the call wasn't sent, or was refused because of its token or because another device has the account.</summary>
    private static bool IsHeldBack(ErrorType kind) => kind is ErrorType.InternetNotReachable or ErrorType.PluginNotInitialized or ErrorType.UserNotLoggedIn
        or ErrorType.InvalidToken or ErrorType.ServiceNotAvailable or ErrorType.WrongSessionTicket;
}
