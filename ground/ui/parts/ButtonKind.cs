/// <summary>What a button is for; each kind has its colour.</summary>
public enum ButtonKind
{
    /// <summary>Mint: a step you can take now.</summary>
    Step,

    /// <summary>Amber: the one main thing on a screen.</summary>
    Main,

    /// <summary>Violet: costs diamonds or play money.</summary>
    Diamonds,

    /// <summary>Coral: leaves or loses something.</summary>
    Danger,

    /// <summary>Blue: everything else.</summary>
    Neutral,
}
