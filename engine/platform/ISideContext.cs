namespace Engine;

/// <summary>A context for a thread beside the game's.</summary>
internal interface ISideContext
{
    /// <summary>Whether the processor draws, for want of a graphics card.</summary>
    bool IsSoftware { get; }

    /// <summary>There once it is claimed.</summary>
    Graphics Graphics { get; }

    /// <summary>Makes this thread the one that draws.</summary>
    void Claim();

    /// <summary>Ends it without a further word to the driver, which takes all that was made on it along.</summary>
    void Abandon();
}
