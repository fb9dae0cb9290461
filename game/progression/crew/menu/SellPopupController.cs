/*
 * Builds a confirmation popup that can be filled again for each question. Build lays out the rows
 * and buttons once, SetInfo fills both rows and decides whether the confirm button can be pressed,
 * and Show only opens what is there. The caller's action waits in yesButtonAction until that
 * button runs it or the popup closes.
 */
using System;
using Engine;
using Quorvi.Localization;

/// <summary>Asks before a crew member is fired, and shows what that costs and what the player gets back.</summary>
public sealed class SellPopupController : Popup
{
    public Action? yesButtonAction;
    public Image portrait = null!;
    public FactRow price = null!;
    public FactRow refund = null!;
    public ActionButton confirm = null!;

    protected override WindowHolds Holds => WindowHolds.Popup | WindowHolds.Padlocks;

    internal static SellPopupController Build(Transform parent)
    {
        var popup = Make<SellPopupController>(parent, "ascend_fire_sure", 420f, 330f);
        Transform inside = popup.frame.Frame.Transform;
        popup.portrait = Pictures.Icon(inside, "crew-1").Held(Align.Top, 0f, 42f, 80f, 80f);
        popup.price = FactRow.Create(inside, "sign-out", 134f);
        popup.refund = FactRow.Create(inside, "arrow-clockwise", 176f);
        popup.confirm = popup.AddButtons(
            ("FireNo", "ascend_stay", ButtonKind.Main, popup.Close),
            ("FireYes", "ascend_fire", ButtonKind.Danger, popup.YesButtonAction));
        return popup;
    }

    public void SetInfo(BigNumber premium, BigNumber ascend)
    {
        // An exact balance is enough: with a premium of 50, 50 diamonds allow it, while 49 turn
        // the amount coral and disable the button.
        bool affordable = PlayerAmountController.Instance.PremiumAmount >= premium;
        string amount = "<icon=diamond> " + premium.GetAmount();
        price.Set(LocalizationManager.GetText("ascend_fire_price"), affordable ? amount : amount.In(Palette.CoralText));
        refund.Set(LocalizationManager.GetText("ascend_fire_refund"), "<icon=ascend> +" + AscendManager.ShownReward(ascend).GetAmount());
        confirm.Interactable = affordable;
    }

    public void Show() => Open();

    public override void Close()
    {
        // The action is dropped only when Leave returns true, so that it can't run for a later
        // question.
        if (Leave())
            yesButtonAction = null;
    }

    /// <summary>
    /// Doesn't close the popup itself. Without an action, a press does nothing.
    /// </summary>
    public void YesButtonAction() => yesButtonAction?.Invoke();
}
