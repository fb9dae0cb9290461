using System;
using Engine;

/// <summary>A question; whoever asks adds its action first.</summary>
public sealed class YesNoPopup : Popup
{
    public Action? yesButtonAction;
    public Label question = null!;

    public static YesNoPopup Build(Transform parent)
    {
        var popup = Make<YesNoPopup>(parent, "popup_sure", 400f, 226f);
        popup.question = popup.AddMessage("");
        popup.AddButtons(
            ("YesNoNo", "popup_no", ButtonKind.Neutral, popup.Close),
            ("YesNoYes", "popup_yes", ButtonKind.Main, popup.YesButtonAction));
        return popup;
    }

    public void Show() => Open();

    public void YesButtonAction()
    {
        yesButtonAction?.Invoke();
        Close();
    }

    public override void Close()
    {
        if (Leave())
            yesButtonAction = null;
    }
}
