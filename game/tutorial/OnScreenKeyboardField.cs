/*
 * Keeps the typed text in step in three places: the keyboard, the field that callers read, and the
 * label. Each change of the keyboard runs through Trim; submitting drops the focus first, then
 * calls the done callbacks.
 */
using System;
using Engine;

/// <summary>A text that the player types, cut to <see cref="maxLength"/>. Asterisks replace banned words.</summary>
public sealed class OnScreenKeyboardField : Component
{
    public string text = "";

    /// <summary>The longest text; 0 for any length.</summary>
    public int maxLength;
    /// <summary>
    /// Limits only the label: at 20, a text of 25 characters shows its first 20, but stays whole in
    /// the field if maxLength allows it.
    /// </summary>
    public int displayMaxLength = 20;
    public Label display = null!;

    /// <summary>Takes the keys while it is focused.</summary>
    public TextField keyboard = null!;

    private Action? onDoneCallback;

    /// <summary>
    /// Stores the value uncut and unfiltered; the limits apply when ToggleKeyboard(true) copies it
    /// to the keyboard and trims.
    /// </summary>
    public void SetText(string value)
    {
        text = value;
        display.Text = value;
    }

    public void ToggleKeyboard(bool active)
    {
        if (!active)
        {
            keyboard.Blur();
            return;
        }
        keyboard.Text = text;
        keyboard.Focus();
        Trim();
    }

    public void AddDoneCallback(Action action) => onDoneCallback += action;

    public void RemoveDoneCallback(Action action) => onDoneCallback -= action;

    public void InputDone() => onDoneCallback?.Invoke();

    public void AnalyticsEvent() => Events.Log("change_nickname_tutorial");

    protected override void OnCreated()
    {
        display.Markup = false;
        keyboard.Changed += _ => Trim();
        keyboard.Submitted += _ =>
        {
            ToggleKeyboard(false);
            InputDone();
        };
    }

    private void Trim()
    {
        string typed = keyboard.Text;
        if (maxLength > 0 && typed.Length > maxLength)
            typed = typed[..maxLength];
        text = WordFilter.Clean(typed);
        // Writes back only a text that was cut or cleaned.
        if (text != keyboard.Text)
            keyboard.Text = text;
        display.Text = text.Length > displayMaxLength ? text[..displayMaxLength] : text;
    }
}
