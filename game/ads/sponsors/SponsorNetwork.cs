using System;
using System.Threading.Tasks;
using Engine;

namespace Quorvi.Sponsors;

/// <summary>
/// Brings breaks with a word from the game's own roadside. Like any network of ads it is asked for one, shows it, and calls back
/// from a thread of its own.
/// </summary>
public static class SponsorNetwork
{
    public static void Initialize(string appId) => Log.Info($"[Sponsors] Open for {appId}.");

    /// <summary>Calls a listener from another thread. Where time is stepped by hand the call is over before this one.</summary>
    internal static void Tell(Action news)
    {
        Task<bool> told = Workers.Run(() =>
        {
            news();
            return true;
        });
        if (Clock.IsByHand)
            _ = told.Result;
    }
}
