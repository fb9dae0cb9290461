using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>The store's question before it takes the money of the play budget.</summary>
public sealed partial class PurchasePopup : Popup
{
    private Action? buy;
    private ActionButton yes = null!;
    private Transform goods = null!;
    private Label text = null!;
    private TMProLocalizedLabel small = null!;

    public void Show(StoreProduct product, bool isTrial, Action onBuy)
    {
        decimal budget = PlayBudget.Amount;
        bool canPay = isTrial || product.Price <= budget;
        buy = canPay ? onBuy : null;
        for (int i = goods.ChildCount - 1; i >= 0; i--)
            goods.GetChild(i).Object.Destroy();
        List<ShownPrize> prizes = PackPrizes.Of(product.Id);
        frame.Frame.Rect.Height = Look.Px(AboveGoods + PrizeTile.HeightOf(prizes.Count) + BelowGoods);
        text.Text = canPay
            ? isTrial ? LocalizationManager.GetText("store_trial", Dollars(product.Price)) : LocalizationManager.GetText("store_pay", Dollars(product.Price), Dollars(budget))
            : LocalizationManager.GetText("store_short", Dollars(product.Price), Dollars(budget));
        small.Refresh(canPay ? "store_no_money" : "store_saving", Dollars(FirebaseRemoteHelper.playBudgetWeekly), Dollars(FirebaseRemoteHelper.playBudgetLimit));
        yes.Kind = canPay ? ButtonKind.Main : ButtonKind.Neutral;
        yes.Text = LocalizationManager.GetText(!canPay ? "popup_ok" : isTrial ? "store_try" : "store_buy");
        Open();
        PrizeTile.Spread(goods, prizes, AboveGoods);
    }

    public override void Close() => Leave();

    /// <summary>As on the price tags.</summary>
    public static string Dollars(decimal amount) =>
        amount.ToString(amount == Math.Floor(amount) ? "0" : "0.00", System.Globalization.CultureInfo.CurrentCulture) + " USD";

    private void Answer()
    {
        if (Leave())
            buy?.Invoke();
    }
}
