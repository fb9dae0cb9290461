/// <summary>The variants of the quests' tables. Each player gets the rows of one variant.</summary>
public enum ChallengeConfigType
{
    /// <summary>No variant.</summary>
    empty = 0,
    config_b = 1,
    config_a = 2,
    config_c = 3,
}
