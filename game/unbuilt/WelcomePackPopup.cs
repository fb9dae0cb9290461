/// <summary>The offer at the start of the game; there is none, so it has been dealt with.</summary>
public static class WelcomePackPopup
{
    public static bool isShowed => true;

    public static bool isActive => false;
}
