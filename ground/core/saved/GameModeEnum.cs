/// <summary>What the race is about right now.</summary>
public enum GameModeEnum
{
    /// <summary>Never set: a save without a mode counts as <see cref="Normal"/>.</summary>
    Null = 0,

    /// <summary>The player races through the stage to its boss.</summary>
    Normal = 1,

    /// <summary>A warm-up: the last beaten opponent comes again and again, until the player is ready for the boss.</summary>
    Farming = 2,
}
