using System;
using System.Linq;
using Benchmarks;

// Arguments name the benchmarks to run; without any, all run.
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
