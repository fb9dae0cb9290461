using System;
using Engine;
using Quorvi.Localization;
using static Engine.Life;

/// <summary>A notice with one button.</summary>
public sealed class FailPopup : Popup
{
    public Label popupText = null!;
    public ActionButton buttonText = null!;

    private bool nickNameActive;
    private Action? onWindowCLose;

    public static FailPopup Build(Transform parent)
    {
        var popup = Make<FailPopup>(parent, "popup_notice", 380f, 232f);
        popup.popupText = popup.AddMessage("");
        popup.buttonText = popup.AddButton("FailOk", "", popup.Close);
        return popup;
    }

    /// <summary>Shows a text by its id.</summary>
    public void Tell(string textId, Action? onClose = null, string buttonId = "popup_ok") =>
        Show(LocalizationManager.GetText(textId), LocalizationManager.GetText(buttonId), onClose);

    /// <param name="text">The notice, in the player's language.</param>
    /// <param name="button">The text of the button.</param>
    /// <param name="onClose">Called when the player has closed the notice.</param>
    /// <param name="titleId">The id of the title.</param>
    public void Show(string text, string button, Action? onClose = null, string titleId = "popup_notice")
    {
        frame.Title.Localize(titleId);
        onWindowCLose = onClose;
        popupText.Text = text;
        buttonText.Text = button;
        if (!Open())
            return;
        // If the player is being asked for their name, hide that question until the notice is closed.
        SceneObject? nickname = GameController.Instance.tutorialGUI?.nicknamePopup;
        nickNameActive = Alive(nickname) && nickname.Active;
        if (nickNameActive)
            nickname!.Active = false;
    }

    public override void Close()
    {
        if (!Leave())
            return;
        if (nickNameActive && GameController.Instance.tutorialGUI?.nicknamePopup is { } nickname)
            nickname.Active = true;
        // Clear the field before the call: the action may show the next notice, which sets it again.
        Once.Take(ref onWindowCLose)?.Invoke();
    }
}
