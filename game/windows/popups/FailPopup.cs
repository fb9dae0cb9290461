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

    /// <summary>Tells one of the game's texts.</summary>
    public void Tell(string textId, Action? onClose = null, string buttonId = "popup_ok") =>
        Show(LocalizationManager.GetText(textId), LocalizationManager.GetText(buttonId), onClose);

    /// <param name="text">What there is to say.</param>
    /// <param name="button">What the player answers.</param>
    /// <param name="onClose">Follows the answer.</param>
    /// <param name="titleId">Whatever it is about.</param>
    public void Show(string text, string button, Action? onClose = null, string titleId = "popup_notice")
    {
        frame.Title.Localize(titleId);
        onWindowCLose = onClose;
        popupText.Text = text;
        buttonText.Text = button;
        if (!Open())
            return;
        // The first question a new player sees makes room for the notice and comes back after it.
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
        // A close action may show the next notice: what that one asks for must not be forgotten.
        Once.Take(ref onWindowCLose)?.Invoke();
    }
}
