/// <summary>The state of one of the player's skills.</summary>
/// <param name="level">The bought levels, without those that cards add.</param>
/// <param name="isActive">True during a run that the button or a collectible began.</param>
/// <param name="isAdActive">Whether it runs as the reward of a video.</param>
/// <param name="canRun">Often out of date: use <see cref="SkillBase.canRun"/> instead.</param>
public readonly record struct OwnedSkill(int level, bool isActive, bool isAdActive, bool canRun);
