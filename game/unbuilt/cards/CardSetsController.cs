using Engine;

/// <summary>The screen of the card sets; there is none yet.</summary>
public sealed class CardSetsController : Component
{
    /// <summary>The sets have been looked at: no badge until another card comes.</summary>
    public static bool disableNotification;

    public static bool SetsUnlocked() => false;
}
