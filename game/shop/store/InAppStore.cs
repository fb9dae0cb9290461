/// <summary>The store that this build of the game sells through.</summary>
public static class InAppStore
{
    private static IStore? current;

    public static IStore Current
    {
        get => current ??= new BudgetStore();
        set => current = value;
    }

    public static bool IsReady => Current.IsReady;

    /// <summary>Lets the store ask the player to pay.</summary>
    /// <returns>False if the player is offline or has to sign in first.</returns>
    public static bool Buy(string productId)
    {
        if (!CanBuy())
            return false;
        Current.Purchase(productId);
        return true;
    }

    /// <summary>Whether a purchase can begin. If not, this also tells the player that they are offline, or starts the sign-in.</summary>
    public static bool CanBuy()
    {
        if (NoInternetPopup.TellIfOffline())
            return false;
        if (Current.NeedsSignIn && !SocialMedia.IsLoggedToGoogle())
        {
            SocialMedia.LoginToGoogle();
            return false;
        }
        return true;
    }
}
