using System;
using System.Threading.Tasks;
using Engine;

namespace Quorvi.Sponsors;

/// <summary>The game's own ad network, with made-up sponsors. Its events are raised on another thread.</summary>
public static class SponsorNetwork
{
    public static void Initialize(string appId) => Log.Info($"[Sponsors] Open for {appId}.");

    /// <summary>Calls a listener on another thread. If time is stepped by hand, this waits for the listener.</summary>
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
