using System.Globalization;
using Engine;
using Xunit;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Game.Tests;

/// <summary>Starts each test with a game that was never played.</summary>
public abstract class GameTest
{
    protected GameTest()
    {
        // Amounts are written as the machine's language does: the tests expect points.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Headless.Start(typeof(Time).Assembly);
        Rng.Seed(1);
        Log.Echo = false;
    }
}
