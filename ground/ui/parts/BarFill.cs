/// <summary>The colour of a bar, and what it usually means.</summary>
public enum BarFill
{
    /// <summary>Strength of an opponent, or too little time.</summary>
    Coral,
    Amber,

    /// <summary>Progress that is not full yet.</summary>
    Ice,

    /// <summary>Full, or enough time.</summary>
    Mint,

    /// <summary>For guilds.</summary>
    Violet,
}
