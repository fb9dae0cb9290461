using Engine;

/// <summary>Says that there is no connection.</summary>
public sealed class NoInternetPopup : Popup
{
    public static NoInternetPopup Build(Transform parent)
    {
        var popup = Make<NoInternetPopup>(parent, "popup_nointernet_title", 380f, 286f);
        popup.AddMessage("popup_nointernet_text", "wifi-slash");
        popup.AddButton("NoInternetOk", "popup_ok", popup.Close);
        return popup;
    }

    /// <summary>For whatever needs a connection: true where there is none, and the player has been told.</summary>
    public static bool TellIfOffline()
    {
        if (ConnectivityManager.Instance.IsInternetConnected())
            return false;
        GUIController.instance.noInternetPopup.Show();
        return true;
    }

    public void Show() => Open();
}
