/*
 * Keeps one pending action from Show until the player answers: yes runs it, and closing drops it.
 * The cost is only displayed here; the action that DailyChallenge passes in checks the balance
 * again and takes the diamonds.
 */
using System;
using Engine;
using Quorvi.Localization;

/// <summary>Asks the player whether they want to pay diamonds for another quest.</summary>
public sealed class RerollButtonPopup : Popup
{
    private Label descriptionText = null!;
    private Action? acceptAction;

    public static RerollButtonPopup Build(Transform parent)
    {
        var popup = Make<RerollButtonPopup>(parent, "reroll_challenge_title", 400f, 276f);
        popup.descriptionText = popup.AddMessage("");
        popup.AddButtons(
            ("RerollNo", "popup_no", ButtonKind.Neutral, popup.Close),
            ("RerollYes", "reroll_challenge_yes", ButtonKind.Diamonds, popup.YesButtonAction));
        return popup;
    }

    public void Show(Action action, string quest, int cost)
    {
        acceptAction = action;
        descriptionText.Text = quest.In(Palette.AmberText) + "\n" + LocalizationManager.GetText("reroll_challenge_description_hard", NumberText.Of(cost) + " <icon=diamond>");
        Open();
    }

    public override void Close()
    {
        acceptAction = null;
        Leave();
    }

    public void YesButtonAction()
    {
        // Close sets acceptAction to null, so the action is copied first; without the copy, yes
        // would run nothing.
        Action? accepted = acceptAction;
        Close();
        accepted?.Invoke();
    }
}
