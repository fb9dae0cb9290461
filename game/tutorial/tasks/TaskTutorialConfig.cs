using System;
using System.Globalization;
using System.Text.Json.Serialization;

/// <summary>The list of tasks, as the remote configuration has it.</summary>
public sealed class TaskTutorialConfig : IRemoteRecord
{
    /// <summary>From this stage on, the player gets starter packs offered.</summary>
    public int stageToShowStarterPack;

    /// <summary>Factor on the cash that the tasks pay.</summary>
    public float softPrizeMultiplier;

    public TutorialTask[] tasks = [];

    public bool IsSound() => softPrizeMultiplier is >= 0f and < float.PositiveInfinity && tasks is { Length: > 0 }
        && Array.TrueForAll(tasks, static task => task?.IsSound() == true);
}

public enum TutorialTaskType
{
    /// <summary>Something to do, with a reward.</summary>
    Task = 0,

    /// <summary>Something to read, for some seconds.</summary>
    Message = 1,
}

/// <summary>A value that replaces a placeholder, such as {0}, in a task's text.</summary>
public sealed class MessageParam
{
    public string? text = "";
    public bool isTranslationId;
}

/// <summary>One task: what it asks for, what it pays, and how far the player is.</summary>
public sealed class TutorialTask
{
    public string taskType = "";
    public float messageShowTime;
    public bool showProgressBar;
    public float progressNeeded;
    public string taskProgressType = "";

    /// <summary>The number of the part or the skill that the task is about.</summary>
    public int taskProgressAdditionalParam;
    public bool showFinger;
    public string taskRewardType = "";
    public double taskRewardAmount;
    public string? messageTranslationId = "";
    public MessageParam?[]? messageParams = [];

    /// <summary>The task's progress, and whether its reward was claimed, are saved under this number.</summary>
    public int taskId;

    /// <summary>Real seconds before the task is shown.</summary>
    public int delayBeforeShow;

    [JsonIgnore]
    public float messageShowCounter;

    [JsonIgnore]
    public bool taskStarted;

    [JsonIgnore]
    public bool taskShowed;

    private Saved<float>? progress;
    private Saved<bool>? claimed;

    [JsonIgnore]
    public TutorialTaskType Type => Parse<TutorialTaskType>(taskType);

    [JsonIgnore]
    public TaskProgressType ProgressType => Parse<TaskProgressType>(taskProgressType);

    [JsonIgnore]
    public TaskRewardType RewardType => Parse<TaskRewardType>(taskRewardType);

    [JsonIgnore]
    public float currentProgress
    {
        get => Progress.Value;
        set
        {
            float kept = Math.Clamp(value, 0f, progressNeeded);
            if (kept != Progress.Value)
                Progress.Value = kept;
        }
    }

    [JsonIgnore]
    public bool rewardClaimed
    {
        get => Claimed.Value;
        set => Claimed.Value = value;
    }

    [JsonIgnore]
    public bool IsDone => currentProgress >= progressNeeded;

    private Saved<float> Progress => progress ??= new(string.Create(CultureInfo.InvariantCulture, $"tutTaskP{taskId}"), 0f);

    private Saved<bool> Claimed => claimed ??= new(string.Create(CultureInfo.InvariantCulture, $"TutTaskC{taskId}"), false);

    /// <summary>
    /// False if a word or number is unknown to the game: the player would never get past such a task. Also false if the reward would take something
    /// away.
    /// </summary>
    public bool IsSound()
    {
        if (!Enum.TryParse(taskType, ignoreCase: true, out TutorialTaskType type) || !Enum.IsDefined(type))
            return false;
        if (type == TutorialTaskType.Message)
            return true;
        return progressNeeded is >= 0f and < float.PositiveInfinity
            && taskRewardAmount is >= 0.0 and < double.PositiveInfinity
            && ProgressType switch
            {
                TaskProgressType.None => progressNeeded == 0f,
                TaskProgressType.UpgradeCarPart => Enum.IsDefined((BasicUpgradeType)taskProgressAdditionalParam),
                TaskProgressType.BuySkill => Enum.IsDefined((SkillID)taskProgressAdditionalParam),
                var known => Enum.IsDefined(known),
            };
    }

    /// <summary>The value with this name, or the default value if the name is unknown.</summary>
    private static T Parse<T>(string name)
        where T : struct, Enum => Enum.TryParse(name, ignoreCase: true, out T value) ? value : default;
}
