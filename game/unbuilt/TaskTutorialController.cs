using Engine;

/// <summary>The list of tasks that leads a new player through the game; it does not exist yet.</summary>
public sealed class TaskTutorialController : Component
{
    public static TaskTutorialController? instance => null;

    public void SetTaskProgress(TaskProgressType taskProgressType)
    {
    }
}
