/// <summary>The variants of the quests' tables; a player sees the rows of one.</summary>
public enum ChallengeConfigType
{
    /// <summary>None chosen yet.</summary>
    empty = 0,
    config_b = 1,
    config_a = 2,
    config_c = 3,
}
