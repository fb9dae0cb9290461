using Engine;

/// <summary>The list of tasks that leads a new player through the game; it does not exist yet.</summary>
public sealed class TaskTutorialController : Component
{
    public static TaskTutorialController? instance => null;

    /// <summary>The tasks take the place of the step tutorials.</summary>
    public static bool newTutorialEnabled => false;

    /// <summary>Its step with the doubled cash has been done.</summary>
    public static bool tutorialDoubleCashActivated { get; set; }

    /// <summary>The free pack of blueprints has been taken.</summary>
    public static bool tutorialFreeBpPackReceived { get; set; }

    /// <summary>The tasks have opened the card sets.</summary>
    public static bool SetTaskCompleted => true;

    /// <summary>The tasks have come to the offers.</summary>
    public static bool StarterPackUnlocked => false;

    /// <summary>The tasks have opened the crew.</summary>
    public static bool AscendUnlocked => false;

    public void AddTaskProgress(int amount, TaskProgressType taskProgressType)
    {
    }

    public void SetTaskProgress(TaskProgressType taskProgressType)
    {
    }

    public void CheckStarterPackUnlocked()
    {
    }
}
