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

    /// <summary>
    /// What every buy button does. It tells the player if the device is offline, starts the sign-in if the store needs one, and otherwise
    /// lets the store ask for the money.
    /// </summary>
    /// <returns>Whether the store was asked.</returns>
    public static bool Buy(string productId)
    {
        if (!CanBuy())
            return false;
        Current.Purchase(productId);
        return true;
    }

    /// <summary>The part of <see cref="Buy"/> before the store is asked.</summary>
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
