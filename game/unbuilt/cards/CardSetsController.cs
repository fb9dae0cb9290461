using Engine;

/// <summary>The screen of the card sets; there is none yet.</summary>
public sealed class CardSetsController : Component
{
    public static bool SetsUnlocked() => false;
}
