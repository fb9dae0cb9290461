/// <summary>The window of the seasonal pack; it never shows yet.</summary>
public static class ChristmasPacksPopup
{
    public static bool isShowing => false;
}
