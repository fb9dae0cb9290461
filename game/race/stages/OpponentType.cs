/// <summary>The kinds of opponents.</summary>
public enum OpponentType
{
    Normal = 0,

    /// <summary>The last opponent of a stage. The time to beat it is limited.</summary>
    Boss = 1,
}
