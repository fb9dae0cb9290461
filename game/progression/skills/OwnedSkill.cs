/// <summary>A skill as the player has it.</summary>
/// <param name="level">The levels bought; cards add to them.</param>
/// <param name="isActive">It runs from its button or from a roadside reward.</param>
/// <param name="isAdActive">It runs from a video.</param>
/// <param name="canRun">Its button would start it.</param>
public readonly record struct OwnedSkill(int level, bool isActive, bool isAdActive, bool canRun);
