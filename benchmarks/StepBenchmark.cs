/*
 * Creates 100,000 components that only count, and times the engine's step over them against a loop
 * that calls OnStep on the same objects.
 */
using Engine;

namespace Benchmarks;

/// <summary>Compares the frame steps of many components with plain virtual calls.</summary>
internal static class StepBenchmark
{
    private const int Count = 100_000;

    public static void Run()
    {
        Headless.Start();
        var counters = new Counter[Count];
        for (int i = 0; i < Count; i++)
            counters[i] = new SceneObject("Counter").Add<Counter>();
        Headless.Frames(2);
        Pair.Compare(
            "100,000 component steps",
            3.0,
            "engine",
            World.RunSteps,
            "virtual calls",
            () =>
            {
                foreach (Counter counter in counters)
                    counter.OnStep();
            });
    }

    /// <summary>
    /// Not sealed: sealing would let the JIT call OnStep directly in the plain loop, which stands
    /// for virtual calls.
    /// </summary>
    private class Counter : Component
    {
        private int steps;

        protected internal override void OnStep() => steps++;
    }
}
