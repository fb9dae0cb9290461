using System;
using System.Collections.Generic;
using Engine;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>
/// The way to say "again later" after a script was refused or lost. Each script has one wish that waits, the newest: two of them
/// would come too soon after each other for ever.
/// </summary>
public static class LaterCalls
{
    /// <summary>A line that has just failed gets a moment to mend.</summary>
    private const float Pause = 5f;
    private const float LookAgain = 0.5f;

    private static readonly Dictionary<string, Routine> waiting = [];

    /// <summary>Makes a call as soon as there is a way to the service and the gateway lets its script pass.</summary>
    /// <param name="script">The script that the call begins with.</param>
    /// <param name="call">Decides anew what is still wanted.</param>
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

    /// <summary>Makes a call that is answered in any case. One that only came too soon is no failure: it goes out in a moment.</summary>
    /// <param name="script">The script that it runs.</param>
    /// <param name="call">Takes what is to be told of a failure.</param>
    /// <param name="onFail">Also told when there is no way to the service.</param>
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
    /// Makes a call that has a price. As long as nobody knows whether it has arrived it goes out again, and the service answers it as it
    /// did the first time: so whoever pays with the answer pays once, and for what he got. What its caller has noted of it is on the disk
    /// before it leaves: the next run of a game that is killed knows of it.
    /// </summary>
    /// <param name="script">The script that it runs: one that knows a repeated call.</param>
    /// <param name="call">Takes what is to be told of a failure.</param>
    /// <param name="onFail">Told of a refusal only.</param>
    /// <param name="isRepeated">It may have gone out in an earlier run of the game.</param>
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

    /// <summary>The call has never left this computer.</summary>
    private static bool IsHeldBack(ErrorType kind) => kind is ErrorType.InternetNotReachable or ErrorType.PluginNotInitialized or ErrorType.UserNotLoggedIn
        or ErrorType.InvalidToken or ErrorType.ServiceNotAvailable;
}
