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

    /// <summary>Call it before anything that needs a connection. If there is none, it tells the player and returns true.</summary>
    public static bool TellIfOffline()
    {
        if (ConnectivityManager.Instance.IsInternetConnected())
            return false;
        GUIController.instance.noInternetPopup.Show();
        return true;
    }

    public void Show() => Open();
}
