using System.Collections.Generic;
using Engine;

/// <summary>One race skill with its button: ready, running, or cooling down.</summary>
/// <remarks>A press, a video or a collectible starts a run, each with its own rules. A new run first ends the old one.</remarks>
public partial class SkillBase : Component
{
    /// <summary>The share of the full time that a collectible gives.</summary>
    private const float CollectibleShare = 0.5f;

    public int skillID;

    /// <summary>True during a run that the button or a collectible began.</summary>
    public bool isActive;

    /// <summary>Whether it runs as the reward of a video.</summary>
    public bool adActive;

    /// <summary>Seconds left of the run, whatever began it.</summary>
    public float duration;

    /// <summary>Seconds left of the cooldown. It goes on during a run from a video, but waits during any other run.</summary>
    public float cooldown;

    private Routine? action;

    private enum Start
    {
        Press,
        Video,
        Collectible,
    }

    /// <summary>Whether a press would start it.</summary>
    public bool canRun => !IsRunning && cooldown <= 0f;

    public bool IsRunning => isActive || adActive;

    /// <summary>How long the skill runs, with the bonuses of crew and car.</summary>
    public float GetMaxDurationTime() => GetMaxDurationTime(SkillsManager.GetSkillLv(skillID));

    /// <summary>How long the skill would run at another level, with the bonuses of crew and car.</summary>
    public float GetMaxDurationTime(int level)
    {
        float seconds = SkillsManager.GetSkillDuration(skillID, level) + AscendManager.GetAscendBonus((AscendType)((2 * skillID) + 2));
        return seconds + (seconds * CarManager.Instance.GetBonus(CarBonusType.LongerSkillDuration));
    }

    /// <summary>How long the skill cools down, with the bonuses of crew, car and card sets; never less than 0.</summary>
    public float GetMaxCooldownTime()
    {
        float seconds = SkillsManager.GetSkillCooldown(skillID) + AscendManager.GetAscendBonus((AscendType)((2 * skillID) + 1));
        seconds -= seconds * CarManager.Instance.GetBonus(CarBonusType.skillCooldown);
        return float.Max(seconds - (seconds * CardSetsData.GetSetBonus(SetReward.cooldown_all)), 0f);
    }

    /// <summary>Continues the cooldown, which ends at the saved time.</summary>
    public void Init()
    {
        cooldown = ReadCooldown();
        SaveVideo(running: false, 0f);
        ShowPhase();
    }

    /// <summary>A press of the button: starts the skill if it is ready.</summary>
    public void Run()
    {
        if (!canRun)
            return;
        Report();
        cooldown = GetMaxCooldownTime();
        Begin(Start.Press);
        SaveCooldown(running: true);
    }

    /// <summary>The reward of a video: the full time, also for a skill that cools or runs already.</summary>
    public void AdRun() => Begin(Start.Video);

    /// <summary>The reward of a collectible: half the time, or what is left of a run if that is more.</summary>
    public void TapRewardRun() => Begin(Start.Collectible);

    /// <summary>Ends the cooldown at once. A run goes on, and no cooldown follows it.</summary>
    public void ResetCooldown()
    {
        cooldown = 0f;
        SaveCooldown(running: false);
        ShowPhase();
    }

    /// <summary>The run ends at the next <see cref="OnStep"/>.</summary>
    public void ResetDuration() => duration = 0f;

    /// <summary>Ends the run and the cooldown, because the player ascends.</summary>
    public void AscendReset()
    {
        StopRun();
        cooldown = 0f;
        ForgetCooldown();
        ShowPhase();
    }

    /// <summary>What the skill does by itself while it runs.</summary>
    public virtual IEnumerator<Wait> ActionCoroutine()
    {
        yield return default;
    }

    protected override void OnStep()
    {
        if (!IsRunning)
        {
            if (cooldown > 0f)
                Cool(Time.deltaTime);
            return;
        }
        if (duration <= 0f)
        {
            EndRun();
            return;
        }
        // The player has paid for a video's run with their time, so it also goes on while the race is stopped.
        if (adActive)
            cooldown = float.Max(cooldown - Time.deltaTime, 0f);
        else if (GameController.Instance.GameStop)
            return;
        // While a boss waits for a window to close, no run goes on: it would end without any use.
        if (GameController.Instance.Waits)
            return;
        duration -= Time.deltaTime;
        ShowRun();
    }

    protected override void OnPaused(bool paused)
    {
        if (paused)
        {
            if (adActive)
                SaveVideo(running: true, duration);
            return;
        }
        // A run from the button or a collectible, and its cooldown, waited during the pause.
        if (isActive)
            return;
        if (adActive)
            duration = ReadVideo();
        cooldown = ReadCooldown();
        ShowPhase();
    }

    private void Begin(Start start)
    {
        float left = IsRunning ? duration : 0f;
        StopRun();
        duration = maxDuration = start == Start.Collectible ? float.Max(GetMaxDurationTime() * CollectibleShare, left) : GetMaxDurationTime();
        isActive = start != Start.Video;
        adActive = start == Start.Video;
        if (isActive)
            SkillsManager.ActiveSkill(skillID, true, canRun: false);
        else
            SkillsManager.ActiveAdSkill(skillID, true);
        // The cooldown may have waited during the previous run, so save the cooldown's new end.
        if (adActive)
            SaveCooldown(running: false);
        SetFlame(true);
        ShowStart();
        action = StartRoutine(ActionCoroutine());
    }

    private void EndRun()
    {
        StopRun();
        // If the cooldown waited during the run, it ends later than saved.
        SaveCooldown(running: false);
        ShowEnd();
    }

    /// <summary>Ends the run with its action, its bonus and its flames. The caller updates the button and the sound.</summary>
    private void StopRun()
    {
        action?.Stop();
        action = null;
        duration = 0f;
        if (!IsRunning)
            return;
        bool wasVideo = adActive;
        isActive = adActive = false;
        if (wasVideo)
            SkillsManager.ActiveAdSkill(skillID, false);
        else
            SkillsManager.ActiveSkill(skillID, false, canRun);
        SetFlame(false);
    }

    private void Cool(float seconds)
    {
        cooldown -= seconds;
        if (cooldown > 0f)
        {
            ShowCooling();
            return;
        }
        cooldown = 0f;
        ShowReady();
    }

    /// <summary>The flames at the car belong to the first skill, so the others must not turn them off.</summary>
    private void SetFlame(bool burns)
    {
        if (skillID == (int)SkillID.Skill_1 && Life.Alive(PlayerCarController.instance.car))
            PlayerCarController.instance.SetNitroActive(burns, NitroType.skillNitro);
    }
}
