/*
 * Asks a question and reports the outcome through one of three callbacks, which Show stores before
 * it opens the popup. Both buttons go through Answer, which closes first and runs the callback 0.1
 * seconds later. The cross goes through Close, which runs its callback at once.
 */
using System;
using Engine;

/// <summary>A question that the player can answer with yes or no, or close without an answer.</summary>
public sealed class GenericPopup : Popup
{
    private const double AnswerDelay = 0.1;

    private Action? onAccept;
    private Action? onDeny;
    private Action? onClose;

    protected override WindowHolds Holds => WindowHolds.BackKey;

    public static GenericPopup Build(Transform parent, string titleId, string textId)
    {
        var popup = Make<GenericPopup>(parent, titleId, 400f, 256f);
        popup.AddCross();
        popup.AddMessage(textId);
        popup.AddButtons(
            ("Deny", "popup_no", ButtonKind.Neutral, popup.ButtonDeny),
            ("Accept", "popup_yes", ButtonKind.Main, popup.ButtonAccept));
        return popup;
    }

    public void Show(Action? accept, Action? deny, Action? close)
    {
        onAccept = accept;
        onDeny = deny;
        onClose = close;
        Open();
    }

    public void ButtonAccept() => Answer(onAccept);

    public void ButtonDeny() => Answer(onDeny);

    public override void Close()
    {
        // Checked here because the callback runs before Leave, whose own check would come too late
        // to prevent a second call.
        if (!isActive)
            return;
        onClose?.Invoke();
        Leave();
    }

    private void Answer(Action? action)
    {
        // Leave returns false on a second tap, so only the first answer is scheduled.
        if (Leave() && action != null)
            GUIController.instance.CallLater(action, Wait.Unscaled(AnswerDelay));
    }
}
