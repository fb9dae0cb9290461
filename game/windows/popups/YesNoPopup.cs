using System;
using Engine;

/// <summary>A question about something that can't be taken back.</summary>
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

    /// <param name="text">The question, in the player's language.</param>
    /// <param name="yes">What happens if the player agrees.</param>
    public void Ask(string text, Action yes)
    {
        question.Text = text;
        yesButtonAction = yes;
        Show();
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
