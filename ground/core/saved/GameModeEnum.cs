/// <summary>What the race is about right now.</summary>
public enum GameModeEnum
{
    /// <summary>The mode hasn't been read from the save yet.</summary>
    Null = 0,

    /// <summary>The player races through the stage to its boss.</summary>
    Normal = 1,

    /// <summary>A warm-up: the last beaten opponent comes again and again, until the player is ready for the boss.</summary>
    Farming = 2,
}
