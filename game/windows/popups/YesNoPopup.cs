using System;
using Engine;

/// <summary>A question; whoever asks adds its action first.</summary>
public sealed partial class YesNoPopup : Popup
{
    public Action? yesButtonAction;
    public Label question = null!;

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
