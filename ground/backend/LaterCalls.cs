using System;
using System.Collections.Generic;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>
/// Repeats script calls that were refused or lost, after a pause. Only the newest call of each script waits; older waiting calls are dropped.
/// </summary>
public static class LaterCalls
{
    /// <summary>Seconds before a call is sent again, so that a broken connection has time to recover.</summary>
    private const float Pause = 5f;
    private const float LookAgain = 0.5f;

    private static readonly Dictionary<string, Routine> waiting = [];

    /// <summary>Makes a call after a pause, as soon as the service can be reached and the script's rate limit allows it.</summary>
    /// <param name="script">The first script that the call runs.</param>
    /// <param name="call">Makes the call, if it is still needed by then.</param>
    public static void Add(string script, Action call)
    {
        After(new WaitForSeconds(Pause), script, Look);

        void Look()
        {
            if (PlayFabHelper.CheckAccess() != ErrorType.None || !PlayFabHelper.MayCall(script))
                After(new WaitForSeconds(LookAgain), script, Look);
            else
                call();
        }
    }

    /// <summary>
    /// Makes a call. If it is refused only because it came too soon, it doesn't fail, but is sent again later. While it waits,
    /// <see cref="Forget"/> or a newer waiting call of the same script removes it. Its caller then gets no answer.
    /// </summary>
    /// <param name="script">The script that it runs.</param>
    /// <param name="call">Makes the call. It gets the failure callback to pass on.</param>
    /// <param name="onFail">Also called if no call is possible now, for example without a connection.</param>
    public static void Send(string script, Action<Error> call, Action<ErrorType> onFail)
    {
        if (!PlayFabHelper.IsRefused(Fail))
            call(Fail);

        void Fail(ErrorType kind, string msg)
        {
            if (kind == ErrorType.RequestRateLimitExceeded)
                Add(script, () => Send(script, call, onFail));
            else
                onFail(kind);
        }
    }

    /// <summary>
    /// Makes a call that costs the player something. As long as it is unknown whether the call has arrived, it is sent again, and the
    /// service answers as it did the first time. So the player pays only once, and only for what they got. The settings are on the disk
    /// before the call is sent, so that after a restart the game still finds what the caller has saved about the call.
    /// </summary>
    /// <param name="script">The script that it runs. It must recognise a repeated call.</param>
    /// <param name="call">Makes the call. It gets the failure callback to pass on.</param>
    /// <param name="onFail">Called only if the call was refused, by the service or before it was ever sent.</param>
    /// <param name="isRepeated">True if the call may already have been sent, for example before a restart of the game.</param>
    public static void SendUntilAnswered(string script, Action<Error> call, Action<ErrorType> onFail, bool isRepeated = false)
    {
        bool isNoted = false;
        Settings.Flush(() => isNoted = true);
        After(new WaitUntil(() => isNoted), script, () => Send(script, call, Fail));

        void Fail(ErrorType kind)
        {
            if (kind is ErrorType.PlayFab or ErrorType.ServerScript || (isRepeated && IsHeldBack(kind)))
                Add(script, () => SendUntilAnswered(script, call, onFail, isRepeated: true));
            else
                onFail(kind);
        }
    }

    public static bool IsWaiting(string script) => waiting.ContainsKey(script);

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

    /// <summary>
    /// Whether the call was refused before its script ran: on this computer, without being sent, or by the service because of its signature.
    /// </summary>
    private static bool IsHeldBack(ErrorType kind) => kind is ErrorType.InternetNotReachable or ErrorType.PluginNotInitialized or ErrorType.UserNotLoggedIn
        or ErrorType.InvalidToken or ErrorType.ServiceNotAvailable;
}
