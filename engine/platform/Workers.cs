using System;
using System.Threading.Tasks;

namespace Engine;

/// <summary>
/// Long work for other threads, such as building meshes. It takes at most half of the processor: the rest belongs to the
/// game itself, and to a graphics driver that draws with it.
/// </summary>
public static class Workers
{
    private static readonly TaskFactory factory = new(
        new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Math.Max(1, Environment.ProcessorCount / 2)).ConcurrentScheduler);

    /// <summary>Begins some work as soon as there is room for it, in the order in which it was given.</summary>
    public static Task<T> Run<T>(Func<T> work) => factory.StartNew(work);
}
