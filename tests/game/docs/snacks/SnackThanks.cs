/*
 * Keeps one popup for repeated use: Build creates it with its message and closing button, and Show
 * replaces the text before it opens the popup.
 */
using Engine;

/// <summary>Tells the player how many snacks they have eaten.</summary>
public sealed class SnackThanks : Popup
{
    private Label message = null!;

    public static SnackThanks Build(Transform parent)
    {
        SnackThanks popup = Make<SnackThanks>(parent, "snacks_thanks", 380f, 240f);
        popup.message = popup.AddMessage("");
        popup.AddButton("SnackOk", "popup_ok", popup.Close);
        return popup;
    }

    public void Show(string eaten)
    {
        message.Text = eaten;
        Open();
    }
}
