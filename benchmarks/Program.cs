using System;
using System.Linq;
using Benchmarks;

// What the engine costs beside the bare calls. Name some to run only those.
(string Name, Action Run)[] all =
[
    ("steps", StepBenchmark.Run),
    ("meshes", MeshBenchmark.Run),
    ("ui", UiBenchmark.Run),
    ("frame", FrameBenchmark.Run),
    ("race", RaceBenchmark.Run),
    ("amounts", AmountBenchmark.Run),
    ("saving", SavedStateBenchmark.Run),
];
foreach ((string name, Action run) in all)
{
    if (args.Length == 0 || args.Contains(name))
        run();
}
