using Xunit;

// All games of a process share its static state.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
