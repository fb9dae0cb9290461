using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Runtime.InteropServices;
using System.Threading;
using System.Threading.Tasks;

namespace Engine;

/// <summary>Runs long work, such as building meshes, on threads with a lower priority than the game.</summary>
public static partial class Workers
{
    /// <summary>On Linux <see cref="Thread.Priority"/> has no effect. This "nice" value gives a thread a third of the usual processor time.</summary>
    private const int Niceness = 5;

    /// <summary>How long the end of the process waits for running work. Work that takes longer probably hangs.</summary>
    private const int PatienceMilliseconds = 5000;

    private static readonly TaskFactory factory = new(new Crew(Math.Max(1, Environment.ProcessorCount / 2)));

    /// <summary>Starts the work as soon as a thread is free, in the order of the calls.</summary>
    public static Task<T> Run<T>(Func<T> work) => factory.StartNew(work);

    public static Task Run(Action work) => factory.StartNew(work);

    /// <summary>Use it for work that never ends, or that must not wait for other work.</summary>
    public static void RunAlone(string name, Action work) => new Thread(() =>
    {
        if (OperatingSystem.IsLinux())
            _ = StepBack(Niceness);
        work();
    })
    { Name = name, IsBackground = true, Priority = ThreadPriority.BelowNormal }.UnsafeStart();

    /// <summary>On Linux this only changes the calling thread.</summary>
    [LibraryImport("libc", EntryPoint = "nice")]
    private static partial int StepBack(int by);

    private sealed class Crew : TaskScheduler
    {
        private readonly BlockingCollection<Task> waiting = [];
        private readonly ReaderWriterLockSlim working = new();

        public Crew(int size)
        {
            // When the process ends, libraries free data that work may still read. Let running work finish, and start no new work.
            AppDomain.CurrentDomain.ProcessExit += (_, _) => working.TryEnterWriteLock(PatienceMilliseconds);
            for (int i = 0; i < size; i++)
                RunAlone("Worker", Work);
        }

        protected override void QueueTask(Task task) => waiting.Add(task);

        /// <summary>If a thread waits for work that hasn't begun, it does this work itself.</summary>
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
