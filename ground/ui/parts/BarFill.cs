/// <summary>What a bar tells, by its colour.</summary>
public enum BarFill
{
    /// <summary>Strength of an opponent, or too little time.</summary>
    Coral,
    Amber,

    /// <summary>Progress that is not full yet.</summary>
    Ice,

    /// <summary>Full, or enough time.</summary>
    Mint,

    /// <summary>The guild's.</summary>
    Violet,
}
