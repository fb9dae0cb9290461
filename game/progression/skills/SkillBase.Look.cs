/*
 * Turns the skill's state into what its button and sounds present. The run logic calls ShowStart
 * when a run begins, ShowRun on each step that shortens it, and ShowEnd once StopRun has cleared
 * the running flags. ShowPhase picks the look between runs.
 */
using System;
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <content>What the button shows and plays.</content>
public partial class SkillBase
{
    public SkillButton button = null!;
    public AudioFade soundController = null!;
    public SoundSource skillEndSound = null!;

    /// <summary>The full length of the skill's current run.</summary>
    private float maxDuration;

    /// <summary>
    /// Whole seconds now on the button; -1 matches no time from 0 up, so the next TimeDisplay must
    /// write its text.
    /// </summary>
    private int shownSeconds = -1;

    private void Report()
    {
        // The sum picks the challenge type, so those types must follow skill_usage_super_fuel in
        // skillID order.
        DailyChallengeController.AddProgress(ChallengeType.skill_usage_super_fuel + skillID, 1);
        PlayerDataController.skillUsedCount.Value++;
        if (TutorialController.tutorialFinished)
            Events.Log("skill_activated", "skill_activated_id", skillID + 1, LogTo.Both, isOneTimeEvent: false);
    }

    private void ShowStart()
    {
        button.Phase = SkillLook.Running;
        shownSeconds = -1;
        ShowRun();
        Motion.Swell(button, 0.16f);
        soundController.StartPlay();
    }

    private void ShowRun()
    {
        button.Share = maxDuration > 0f ? duration / maxDuration : 0f;
        TimeDisplay(duration);
    }

    private void ShowEnd()
    {
        soundController.EndPlay();
        Sounds.PlayInView(skillEndSound);
        ShowPhase();
    }

    private void ShowCooling()
    {
        float whole = GetMaxCooldownTime();
        // Fills up while a run's share drains: 30 of 120 seconds left gives 0.75.
        button.Share = whole > 0f ? 1f - (cooldown / whole) : 0f;
        TimeDisplay(cooldown);
    }

    private void ShowReady()
    {
        ShowPhase();
        Motion.Swell(button, 0.2f);
    }

    private void ShowPhase()
    {
        // ResetCooldown can come during a run, whose look must stay.
        if (IsRunning)
            return;
        shownSeconds = -1;
        button.Phase = cooldown > 0f ? SkillLook.Cooling : SkillLook.Ready;
        if (cooldown > 0f)
            ShowCooling();
    }

    /// <summary>Shows a time as 4:07, or as 12s in the last minute. The text is only set when it changes.</summary>
    private void TimeDisplay(float seconds)
    {
        // Rounds up, so 0.3 shows as 1 second and 59.2 as 1:00.
        int whole = (int)MathF.Ceiling(seconds);
        if (whole == shownSeconds)
            return;
        shownSeconds = whole;
        button.Text = whole < 60
            ? LocalizationManager.GetText("time_seconds", NumberText.Of(whole))
            : string.Create(CultureInfo.InvariantCulture, $"{whole / 60}:{whole % 60:00}");
    }
}
