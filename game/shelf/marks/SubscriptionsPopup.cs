using Engine;

/// <summary>A popup for an offer of road passes. It has no contents yet, and never opens.</summary>
public sealed class SubscriptionsPopup : Popup
{
    public static SubscriptionsPopup Build(Transform parent) => Make<SubscriptionsPopup>(parent, "shop_pass", 430f, 500f);

    public static bool CanShowPopup() => false;

    public void Show()
    {
        if (CanShowPopup())
            Open();
    }
}
