using Engine;

/// <summary>The offer at the start of the game; there is none, so it has been dealt with.</summary>
public sealed class WelcomePackPopup : Component
{
    public static bool isShowed => true;
}
