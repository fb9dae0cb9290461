using System.Collections.Generic;
using Engine;

/// <summary>One race skill with its button; none can run yet.</summary>
public class SkillBase : Component
{
    public bool isActive;
    public bool adActive;
    public float cooldown;

    /// <summary>It may run again at once.</summary>
    public void ResetCooldown() => cooldown = 0f;

    /// <summary>Runs it as bought.</summary>
    public virtual void Run()
    {
    }

    /// <summary>Runs it as the reward of a video.</summary>
    public virtual void AdRun()
    {
    }

    /// <summary>Runs it as the reward of a roadside collectible.</summary>
    public virtual void TapRewardRun()
    {
    }

    /// <summary>What the skill does by itself while it runs.</summary>
    public virtual IEnumerator<Wait> ActionCoroutine()
    {
        yield return default;
    }
}
