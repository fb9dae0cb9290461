using System;
using System.Numerics;
using Engine;
using Quorvi.Localization;

/// <summary>The player's main action: a tap anywhere on the race.</summary>
public sealed partial class GUIController
{
    /// <summary>If the time between two taps is shorter than this, the second one doesn't raise the nitro gauge.</summary>
    private static readonly TimeSpan leastGap = TimeSpan.FromMilliseconds(5);

    public SoundSource? tapSource;
    public Transform tapTextParentTM = null!;

    public RewardBanner trophyReward = null!;

    private DateTime lastTapTime;
    private string tapText = "";
    private float tapTextValue = float.NaN;

    public void Tap()
    {
        ProgressBarController bar = ProgressBarController.instance;
        bar.lostBossTaps = GameManager.gameModeEnum == GameModeEnum.Farming ? bar.lostBossTaps + 1 : 0;
        if (TutorialController.GetStep() == TutorialStep.Turn)
            return;
        TapCounter.instance.Tap();
        AnalyticsCounters.instance.AddTap();
        DateTime now = ServerClock.Now;
        TimeSpan gap = now - lastTapTime;
        lastTapTime = now;
        // If the clock was set back, the gap is negative and says nothing: the tap counts.
        if (gap >= TimeSpan.Zero && gap < leastGap)
            return;
        DailyChallengeController.AddProgress(ChallengeType.tap_amount, 1);
        if (GameController.isBossBattle)
            DailyChallengeController.AddProgress(ChallengeType.tap_boss, 1);
        Quorvi.CameraManager.instance.ResetTapTime();
        Quorvi.CameraManager.instance.AddTapOffset();
        CarEngineController.instance.TapAction();
        PlayerDataController.tapCount.Value++;
        if (!NitroPanel.instance.NitroTapAction())
            CreateTapText(GearUpText(), TapTextType.GearUp);
        if (SkillsManager.IsRunning(SkillID.Skill_5))
            tapSource?.Play();
        TaskTutorialController.instance?.AddTaskProgress(1, TaskProgressType.TapScreen);
        TaskTutorialController.instance?.SetTaskProgress(TaskProgressType.ReachGsMultiplier);
    }

    /// <summary>Shows a rising text at the finger that touched the screen last.</summary>
    public void CreateTapText(string text, TapTextType type)
    {
        if (Input.TouchCount > 0)
            CreateTapText(text, type, GetUICamPos(Input.Touches[^1].Position));
    }

    public void CreateTapTextInRandomPlace(string text, TapTextType type) =>
        CreateTapText(text, type, GetUICamPos(new Vector2(Rng.Range(0, Screen.Width), Rng.Range(Math.Min(100, Screen.Height - 1), Screen.Height))));

    /// <summary>Converts a pixel of the screen into UI units.</summary>
    public static Vector2 GetUICamPos(Vector2 pixel) => pixel / Screen.PixelsPerUnit;

    public void CreateTapText(string text, TapTextType type, Vector2 place)
    {
        TapText tap = GamePrefabHolder.instance.GetTapText();
        tap.Object.Active = true;
        tap.Transform.SetParent(tapTextParentTM);
        tap.Transform.Position = new Vector3(place, 0f);
        tap.Set(text, type);
        tap.PlaySound(type);
    }

    public void TrophyRewardAnimation(string rewardText, int colorId) => trophyReward.Show(rewardText, colorId);

    /// <summary>The text of an ordinary tap, for example "+4%". It is only built again when the value changes.</summary>
    internal string GearUpText()
    {
        float value = StartParametersManager.GetGearChangeUpPerTap();
        if (value != tapTextValue)
        {
            tapTextValue = value;
            tapText = LocalizationManager.GetText("tap_gear_up", PercentText.Of("+" + NumberText.Of(value, "G7")));
        }
        return tapText;
    }
}
