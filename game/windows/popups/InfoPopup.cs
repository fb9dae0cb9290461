/*
 * Shows a translated message with parameters, and runs the callback of the latest Show when the
 * player closes it.
 */
using System;
using Engine;
using Quorvi.Localization;

/// <summary>A message in the player's language.</summary>
public sealed class InfoPopup : Popup
{
    public TMProLocalizedLabel message = null!;

    private Action? actionOnClose;

    public static InfoPopup Build(Transform parent)
    {
        var popup = Make<InfoPopup>(parent, "popup_info", 400f, 246f);
        popup.message = popup.AddMessage("").Localize("");
        popup.AddButton("InfoOk", "popup_ok", popup.Close);
        return popup;
    }

    public void Show(string translationId, Action? onClose, params string[] parameters)
    {
        // Replaced even if the popup is already open; the earlier callback is then dropped without
        // being called.
        actionOnClose = onClose;
        message.Refresh(translationId, parameters);
        Open();
    }

    public override void Close()
    {
        if (Leave())
            actionOnClose?.Invoke();
    }
}
