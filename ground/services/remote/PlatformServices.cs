using System;
using System.Threading.Tasks;
using Engine;

/// <summary>Checks whether the platform's services are available.</summary>
public static class PlatformServices
{
    public const int Available = 0;
    public const int Unavailable = 1;

    /// <summary>Asks the platform. On a desktop nothing is missing.</summary>
    public static Func<Task<int>> Check { get; set; } = static () =>
        // In tests and scripted runs, answer at once. Another thread could take a different number of frames each time.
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
