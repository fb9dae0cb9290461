using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Runtime.InteropServices;
using System.Threading;
using System.Threading.Tasks;

namespace Engine;

/// <summary>
/// Long work for other threads, such as building meshes. It takes at most half of the processor, and steps back for the game
/// itself and for a graphics driver that draws with the processor.
/// </summary>
public static partial class Workers
{
    /// <summary>A third of the usual claim on Linux, which knows nothing of <see cref="Thread.Priority"/>.</summary>
    private const int Niceness = 5;

    /// <summary>Whoever takes longer hangs, and keeps no process from its end.</summary>
    private const int PatienceMilliseconds = 5000;

    private static readonly TaskFactory factory = new(new Crew(Math.Max(1, Environment.ProcessorCount / 2)));

    /// <summary>Begins some work as soon as there is room for it, in the order in which it was given.</summary>
    public static Task<T> Run<T>(Func<T> work) => factory.StartNew(work);

    public static Task Run(Action work) => factory.StartNew(work);

    /// <summary>Work without end, or that must not wait for the others: it gets a thread to itself, which steps back like theirs.</summary>
    public static void RunAlone(string name, Action work) => new Thread(() =>
    {
        if (OperatingSystem.IsLinux())
            _ = StepBack(Niceness);
        work();
    }) { Name = name, IsBackground = true, Priority = ThreadPriority.BelowNormal }.UnsafeStart();

    /// <summary>On Linux it counts for the calling thread alone.</summary>
    [LibraryImport("libc", EntryPoint = "nice")]
    private static partial int StepBack(int by);

    private sealed class Crew : TaskScheduler
    {
        private readonly BlockingCollection<Task> waiting = [];
        private readonly ReaderWriterLockSlim working = new();

        public Crew(int size)
        {
            // The end of a process takes down what its libraries hold, and whoever still reads a font then crashes. So everybody
            // finishes what is in hand, and begins nothing more.
            AppDomain.CurrentDomain.ProcessExit += (_, _) => working.TryEnterWriteLock(PatienceMilliseconds);
            for (int i = 0; i < size; i++)
                RunAlone("Worker", Work);
        }

        protected override void QueueTask(Task task) => waiting.Add(task);

        /// <summary>Whoever can't go on without a result makes it himself, instead of waiting for all that was given earlier.</summary>
        protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) => TryExecuteTask(task);

        protected override IEnumerable<Task> GetScheduledTasks() => waiting.ToArray();

        private void Work()
        {
            foreach (Task task in waiting.GetConsumingEnumerable())
            {
                working.EnterReadLock();
                TryExecuteTask(task);
                working.ExitReadLock();
            }
        }
    }
}
