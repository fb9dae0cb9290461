/// <summary>What the race is about right now.</summary>
public enum GameModeEnum
{
    /// <summary>Not read from the save yet.</summary>
    Null = 0,

    /// <summary>Through the stage to its boss.</summary>
    Normal = 1,

    /// <summary>Wave after wave of the last opponent beaten, until the player is ready for the boss.</summary>
    Farming = 2,
}
