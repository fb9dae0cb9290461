/// <summary>The state of one of the player's skills.</summary>
/// <param name="level">The levels bought; cards add to them.</param>
/// <param name="isActive">True while it runs because the player pressed its button or took a collectible.</param>
/// <param name="isAdActive">Whether it runs as the reward of a video.</param>
/// <param name="canRun">Only updated when a run begins or ends. <see cref="SkillBase.canRun"/> tells whether the skill is ready now.</param>
public readonly record struct OwnedSkill(int level, bool isActive, bool isAdActive, bool canRun);
