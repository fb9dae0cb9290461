using System;
using System.Threading.Tasks;
using Engine;

namespace Quorvi.Sponsors;

/// <summary>
/// The game's own ad network. Its breaks are for made-up sponsors. As with real ad networks, a break is loaded first and shown later, and the
/// events are raised on another thread.
/// </summary>
public static class SponsorNetwork
{
    public static void Initialize(string appId) => Log.Info($"[Sponsors] Open for {appId}.");

    /// <summary>Calls a listener on another thread. If time is stepped by hand, as in tests, this waits until the listener is done.</summary>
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
