/// <summary>What stands in the player's way.</summary>
public enum OpponentType
{
    Normal = 0,

    /// <summary>The last of a stage, to be beaten against the clock.</summary>
    Boss = 1,
}
