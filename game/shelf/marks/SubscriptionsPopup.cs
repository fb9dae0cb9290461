using Engine;

/// <summary>A place for an offer of road passes that comes by itself; for now it never may.</summary>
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
