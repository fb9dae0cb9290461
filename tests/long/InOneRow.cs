using Xunit;

// The game has static state, so only one test at a time can run in a process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
