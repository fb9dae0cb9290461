using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Json;
using Engine;

/// <summary>Another kind of tutorial for the first hours: a list of small tasks with rewards.</summary>
/// <remarks>The remote configuration can give new players these tasks instead of the tutorials of <see cref="TutorialController"/>.</remarks>
public sealed partial class TaskTutorialController : Component
{
    /// <summary>The key of the player's saved list of tasks. After the first task, that list no longer changes.</summary>
    private const string ConfigKey = "taskConfigKey";

    private const int FlyingItems = 12;

    private static readonly Saved<int> currentId = new("taskTutCurrentId", 0);
    private static readonly Saved<bool> completed = new("taskTutCompl", false);
    private static readonly Saved<bool> doubleCash = new("tutorialDoubleCashActivated", false);
    private static readonly Saved<bool> freePack = new("tutorialFreeBpPackReceived", false);

    private static TaskTutorialConfig? config;

    public TaskTutorialPopup taskPopup = null!;

    /// <summary>Whether a task is running.</summary>
    public bool isActive;

    public static TaskTutorialController? instance => World.One<TaskTutorialController>();

    public static bool newTutorialEnabled => FirebaseRemoteHelper.TaskTutorialActive && !TutorialController.OldTutorialStarted();

    public static bool isCompleted => completed.Value;

    /// <summary>Whether the player has doubled their cash, as one of the tasks asks.</summary>
    public static bool tutorialDoubleCashActivated
    {
        get => doubleCash.Value;
        set => doubleCash.Value = value;
    }

    /// <summary>Whether the player has taken a free pack of blueprints.</summary>
    public static bool tutorialFreeBpPackReceived
    {
        get => freePack.Value;
        set => freePack.Value = value;
    }

    /// <summary>Whether the tasks have unlocked the card sets.</summary>
    public static bool SetTaskCompleted => IsRewarded(TaskRewardType.SetBoosterPack);

    /// <summary>Whether the tasks have unlocked the crew.</summary>
    public static bool AscendUnlocked => IsRewarded(TaskRewardType.AscendUnlock);

    /// <summary>Whether starter packs are offered in the player's present stage.</summary>
    public static bool StarterPackUnlocked => StagesDataController.LoadCurrentStageNumber() >= Config.stageToShowStarterPack;

    internal static TaskTutorialConfig Config => config ??= ReadConfig();

    private static TutorialTask[] Tasks => Config.tasks;

    public static void CheckStarterPackUnlocked()
    {
        if (FirebaseRemoteHelper.TaskTutorialActive && StarterPackUnlocked)
            GameController.Instance.starterPackManager?.Init();
    }

    public static TutorialTask? GetCurrentTask() => currentId.Value >= 0 && currentId.Value < Tasks.Length ? Tasks[currentId.Value] : null;

    /// <summary>Updates the current task's progress if the task is of this kind. <see cref="TaskProgressType.None"/> means any kind.</summary>
    public void SetTaskProgress(TaskProgressType taskProgressType)
    {
        if (!isActive || !newTutorialEnabled || GetCurrentTask() is not { Type: TutorialTaskType.Task, taskShowed: true } task)
            return;
        if (taskProgressType != TaskProgressType.None && taskProgressType != task.ProgressType)
            return;
        // What was done stays done, for example if the cash that the task asked for is spent before the reward is claimed.
        if (!task.IsDone)
            task.currentProgress = Sample(task);
        Refresh(task);
    }

    public void AddTaskProgress(int amount, TaskProgressType taskProgressType)
    {
        if (!isActive || !newTutorialEnabled || GetCurrentTask() is not { } task || task.ProgressType != taskProgressType)
            return;
        task.currentProgress += amount;
        Refresh(task);
    }

    /// <summary>Pays the current task, once, and goes on to the next.</summary>
    public void ClaimReward()
    {
        if (GetCurrentTask() is not { Type: TutorialTaskType.Task, taskShowed: true, IsDone: true } task)
            return;
        // The reward and the step to the next task are saved together, or not at all.
        if (!task.rewardClaimed)
        {
            task.rewardClaimed = true;
            Grant(task);
        }
        GoTo(currentId.Value + 1);
        PlayerPrefsController.SaveAll();
    }

    protected override void OnCreated()
    {
        PlayerPrefsController.Replaced += Forget;
        PlayerAmountController.Instance.Changed += CountCash;
    }

    protected override void OnDestroyed()
    {
        PlayerPrefsController.Replaced -= Forget;
        PlayerAmountController.Instance.Changed -= CountCash;
        // The tasks remember that they were started. Read them again, so that the next scene can start the current task.
        config = null;
    }

    private void CountCash(UnitType unit, BigNumber change)
    {
        if (unit == UnitType.Soft)
            SetTaskProgress(TaskProgressType.GetSoft);
    }

    protected override void OnStep()
    {
        if (!newTutorialEnabled)
            return;
        if (!isActive)
            TryStartTutorial();
        else if (GetCurrentTask() is { } task)
            UpdateTask(task);
        UpdateFingers();
    }

    private static void Forget() => config = null;

    private static TaskTutorialConfig ReadConfig()
    {
        string remote = FirebaseRemoteHelper.TaskTutConfig ?? Assets.Text("documents/TutorialConfigDefault.json");
        if (currentId.Value > 0 && Parse(Settings.GetString(ConfigKey)) is { } own)
            return own;
        Settings.SetString(ConfigKey, remote);
        return Parse(remote) ?? new TaskTutorialConfig();
    }

    private static TaskTutorialConfig? Parse(string text)
    {
        try
        {
            return text.Length > 0 && JsonSerializer.Deserialize(text, ConfigJson.Default.TaskTutorialConfig) is { } read && read.IsSound() ? read : null;
        }
        catch (JsonException fault)
        {
            Log.Warn("The list of tasks can't be read: " + fault.Message);
            return null;
        }
    }

    /// <summary>Whether the first task with this reward was paid; true if there is no such task.</summary>
    private static bool IsRewarded(TaskRewardType reward) =>
        isCompleted || (Array.Find(Tasks, task => task.RewardType == reward)?.rewardClaimed ?? true);

    private static float Sample(TutorialTask task)
    {
        return task.ProgressType switch
        {
            TaskProgressType.BeatEnemyId => StagesManager.GetLastDefeatedOpponent()?.id ?? 0,
            TaskProgressType.ReachGsMultiplier => NitroPanel.instance.GetNitroGrearScoreMultiplier(),
            TaskProgressType.ChangeCar => All(CarManager.Instance.GetCurrentCarID() >= 1),
            TaskProgressType.UpgradeCarPart => BasicUpgradeParametersManager.GetUpgradeLv((BasicUpgradeType)task.taskProgressAdditionalParam),
            TaskProgressType.GetSoft => MathF.Truncate((float)PlayerAmountController.Instance.SoftAmount.GetValue()),
            TaskProgressType.BuySkill => SkillsManager.GetSkillLv(task.taskProgressAdditionalParam),
            TaskProgressType.GetDoubleSoft => All(tutorialDoubleCashActivated),
            TaskProgressType.Ascend => PlayerDataController.AscendsCount,
            TaskProgressType.HireCrewMember => AscendManager.GetOwnedAscendsCount(),
            TaskProgressType.GetFreeBlueprintpack => All(tutorialFreeBpPackReceived),
            _ => task.currentProgress,
        };

        float All(bool isDone) => isDone ? task.progressNeeded : 0f;
    }

    private void TryStartTutorial()
    {
        if (isCompleted || GetCurrentTask() is not { } task)
            return;
        isActive = true;
        StartTask(task);
    }

    private void StartTask(TutorialTask task)
    {
        if (task.taskStarted)
            return;
        task.taskStarted = true;
        StartRoutine(ShowLater(task));
    }

    private IEnumerator<Wait> ShowLater(TutorialTask task)
    {
        yield return new WaitForSeconds(task.delayBeforeShow);
        task.taskShowed = true;
        taskPopup.Show(task);
        SetTaskProgress(TaskProgressType.None);
    }

    private void UpdateTask(TutorialTask task)
    {
        if (task.Type != TutorialTaskType.Message || !task.taskShowed)
            return;
        task.messageShowCounter += Time.deltaTime;
        if (task.messageShowCounter >= task.messageShowTime)
            GoTo(currentId.Value + 1);
    }

    private void Refresh(TutorialTask task)
    {
        if (task.taskShowed)
            taskPopup.SetProgressBar(task);
    }

    private void GoTo(int next)
    {
        Events.Log("tut_task" + currentId.Value.ToString(CultureInfo.InvariantCulture));
        taskPopup.Hide();
        if (next >= Tasks.Length)
        {
            Events.Log("tut_end");
            completed.Value = true;
            isActive = false;
            return;
        }
        currentId.Value = next;
        StartTask(Tasks[next]);
    }

    private static void Grant(TutorialTask task)
    {
        PlayerAmountController wallet = PlayerAmountController.Instance;
        switch (task.RewardType)
        {
            case TaskRewardType.Car1Blueprints:
                CarManager.Instance.AddBlueprints(1, CarContainer.Instance.GetBlueprint(1));
                PerkManager.Instance.Add(PerkType.CarChange, 1);
                BlueprintAnimationContainer.PlayAnimation();
                break;
            case TaskRewardType.Soft:
                wallet.forceUpdate = true;
                wallet.SoftAmount += CashOf(task);
                ProgressBarController.instance.PlayCashAnimation(FlyingItems);
                break;
            case TaskRewardType.TutorialBoosterPack:
                CardTutorial.OpenGift();
                break;
            case TaskRewardType.SetBoosterPack:
                CardSetTutorialController.OpenGoldBox();
                break;
            case TaskRewardType.AscendUnlock:
                MenuPanel.instance.SetLockers();
                break;
            case TaskRewardType.Ascend:
                wallet.AscendAmount += task.taskRewardAmount;
                ProgressBarController.instance.PlayAscendAnimation(FlyingItems);
                break;
        }
    }

    internal static BigNumber CashOf(TutorialTask task) => task.taskRewardAmount * Config.softPrizeMultiplier;
}
