using System;
using System.Threading.Tasks;
using Engine;

/// <summary>The mobile services platform as a whole: whether everything that it needs is there.</summary>
public static class PlatformServices
{
    public const int Available = 0;
    public const int Unavailable = 1;

    /// <summary>Asks the platform. On a desktop nothing is missing.</summary>
    public static Func<Task<int>> Check { get; set; } = static () =>
        // With a stepped clock, the answer must always come in the same frame, so it doesn't come from another thread.
        Clock.IsByHand ? Task.FromResult(Available) : Task.Run(static () => Available);

    /// <summary>Begins the check; its answer may come on another thread.</summary>
    public static DependencyCheck CheckAndFixDependencies()
    {
        var check = new DependencyCheck();
        Check().ContinueWith(check.Take, default, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
        return check;
    }

    /// <summary>A check under way. The main thread polls it; the platform's thread only writes its answer.</summary>
    public sealed class DependencyCheck
    {
        private volatile int status = Unavailable;
        private volatile bool answered;

        public int Status => status;

        public bool HasFailed => answered && status != Available;

        internal void Take(Task<int> answer)
        {
            status = answer.IsCompletedSuccessfully ? answer.Result : Unavailable;
            answered = true;
        }
    }
}
