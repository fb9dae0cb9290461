using System;
using Quorvi.Localization;

/// <summary>A message in the player's language.</summary>
public sealed partial class InfoPopup : Popup
{
    public TMProLocalizedLabel message = null!;

    private Action? actionOnClose;

    public void Show(string translationId, Action? onClose, params string[] parameters)
    {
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
