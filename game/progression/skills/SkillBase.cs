using System.Collections.Generic;
using Engine;

/// <summary>One race skill with its button: ready, running, or cooling down.</summary>
/// <remarks>
/// It has one phase at a time, and a run ends before the next begins, so that no bonus outlives its run. A press, a video and a
/// collectible differ in how long they run, in what they do to the cooldown, and in whether a race that stands still holds them.
/// </remarks>
public partial class SkillBase : Component
{
    /// <summary>What a collectible gives of the full time.</summary>
    private const float CollectibleShare = 0.5f;

    public int skillID;

    /// <summary>It runs from its button or from a collectible.</summary>
    public bool isActive;

    /// <summary>It runs from a video.</summary>
    public bool adActive;

    /// <summary>Seconds left of the run, whatever began it.</summary>
    public float duration;

    /// <summary>Seconds left until it is ready again. They pass while it cools and while a video's run lasts, otherwise they wait.</summary>
    public float cooldown;

    private Routine? action;

    private enum Start
    {
        Press,
        Video,
        Collectible,
    }

    /// <summary>A press would start it.</summary>
    public bool canRun => !IsRunning && cooldown <= 0f;

    public bool IsRunning => isActive || adActive;

    /// <summary>How long it runs, with crew and car.</summary>
    public float GetMaxDurationTime() => GetMaxDurationTime(SkillsManager.GetSkillLv(skillID));

    /// <summary>The same at another level.</summary>
    public float GetMaxDurationTime(int level)
    {
        float seconds = SkillsManager.GetSkillDuration(skillID, level) + AscendManager.GetAscendBonus((AscendType)((2 * skillID) + 2));
        return seconds + (seconds * CarManager.Instance.GetBonus(CarBonusType.LongerSkillDuration));
    }

    /// <summary>How long it cools down, with crew, car and card sets; never less than nothing.</summary>
    public float GetMaxCooldownTime()
    {
        float seconds = SkillsManager.GetSkillCooldown(skillID) + AscendManager.GetAscendBonus((AscendType)((2 * skillID) + 1));
        seconds -= seconds * CarManager.Instance.GetBonus(CarBonusType.skillCooldown);
        return float.Max(seconds - (seconds * CardSetsData.GetSetBonus(SetReward.cooldown_all)), 0f);
    }

    /// <summary>Takes up the cooldown where the saved moment puts it.</summary>
    public void Init()
    {
        cooldown = ReadCooldown();
        SaveVideo(running: false, 0f);
        ShowPhase();
    }

    /// <summary>A press of the button: only a ready skill answers.</summary>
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

    /// <summary>Ready again at once; a run goes on and needs no rest afterwards.</summary>
    public void ResetCooldown()
    {
        cooldown = 0f;
        SaveCooldown(running: false);
        ShowPhase();
    }

    /// <summary>Ends a run with the next step.</summary>
    public void ResetDuration() => duration = 0f;

    /// <summary>The next run begins with a rested skill.</summary>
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
        // A video was paid with the player's time: a race that stands still doesn't make it wait.
        if (adActive)
            cooldown = float.Max(cooldown - Time.deltaTime, 0f);
        else if (GameController.Instance.GameStop)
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
        // A run from the button or a collectible goes on where it stopped; everything else has cooled meanwhile.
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
        // The rest goes on beside a video's run, also one that was to follow a run from the button.
        if (adActive)
            SaveCooldown(running: false);
        SetFlame(true);
        ShowStart();
        action = StartRoutine(ActionCoroutine());
    }

    private void EndRun()
    {
        StopRun();
        // From now on the rest counts: the saved moment was that of the press.
        SaveCooldown(running: false);
        ShowEnd();
    }

    /// <summary>Takes back all that a run has set, whatever began it.</summary>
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

    /// <summary>The first skill sets the car on fire; no other one puts it out.</summary>
    private void SetFlame(bool burns)
    {
        if (skillID == (int)SkillID.Skill_1 && Life.Alive(PlayerCarController.instance.car))
            PlayerCarController.instance.SetNitroActive(burns, NitroType.skillNitro);
    }
}
