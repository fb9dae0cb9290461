using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>The store's question before it takes the money of the play budget.</summary>
public sealed class PurchasePopup : Popup
{
    private const float Width = 410f;

    /// <summary>The height of the question, the small print and the button.</summary>
    private const float BelowGoods = 194f;
    private const float AboveGoods = 48f;

    /// <summary>A waiting time of more than this many days is rounded up to whole days.</summary>
    private const double InHours = 2.0;

    private Action? buy;
    private ActionButton yes = null!;
    private Transform goods = null!;
    private Label text = null!;
    private TMProLocalizedLabel small = null!;

    public static PurchasePopup Build(Transform parent)
    {
        var popup = Make<PurchasePopup>(parent, "store_title", Width, 0f);
        popup.AddCross();
        Transform inside = popup.frame.Frame.Transform;
        popup.goods = SceneObject.Ui("Goods", inside).Transform;
        popup.goods.Object.Rect.Fill();
        popup.text = Texts.Add(inside, "", Look.Name, align: Align.Center, name: "Question").LowerStrip(132f, 50f, 24f, 24f).Wrapped();
        popup.small = Texts.Add(inside, "", Look.Second, Palette.Text2, Align.Center, "Small").LowerStrip(88f, 40f, 24f, 24f).Wrapped().Localize("");
        popup.yes = ActionButton.Create(inside, "Purchase", "", ButtonKind.Main).Held(Align.Bottom, 0f, 20f, 220f, 56f);
        popup.yes.Clicked += popup.Answer;
        return popup;
    }

    /// <param name="product">The product that the player wants to buy.</param>
    /// <param name="isTrial">True if its first days are free.</param>
    /// <param name="rest">Extra time for a subscription that replaces the current one.</param>
    /// <param name="onBuy">Called when the player agrees.</param>
    public void Show(StoreProduct product, bool isTrial, TimeSpan rest, Action onBuy)
    {
        decimal budget = PlayBudget.Amount;
        bool canPay = isTrial || product.Price <= budget;
        buy = canPay ? onBuy : null;
        goods.DestroyChildren();
        List<ShownPrize> prizes = PackPrizes.Of(product.Id);
        frame.Frame.Rect.Height = Look.Px(AboveGoods + PrizeTile.HeightOf(prizes.Count) + BelowGoods);
        text.Text = canPay
            ? isTrial ? LocalizationManager.GetText("store_trial", Dollars(product.Price)) : LocalizationManager.GetText("store_pay", Dollars(product.Price), Dollars(budget))
            : LocalizationManager.GetText("store_short", Dollars(product.Price), Dollars(budget));
        string weekly = Dollars(FirebaseRemoteHelper.playBudgetWeekly);
        if (canPay && rest > TimeSpan.Zero)
            small.Refresh("store_rest", TimeText.Of(rest.TotalSeconds));
        else if (canPay)
            small.Refresh("store_no_money", weekly);
        else if (PlayBudget.TimeUntil(product.Price) is { } wait)
            small.Refresh("store_wait", weekly, TimeText.Of((wait.TotalDays > InHours ? TimeSpan.FromDays(Math.Ceiling(wait.TotalDays)) : wait).TotalSeconds));
        else
            small.Refresh("store_saving", weekly, Dollars(FirebaseRemoteHelper.playBudgetLimit));
        yes.Kind = canPay ? ButtonKind.Main : ButtonKind.Neutral;
        yes.Text = LocalizationManager.GetText(!canPay ? "popup_ok" : isTrial ? "store_try" : "store_buy");
        Open();
        PrizeTile.Spread(goods, prizes, AboveGoods);
    }

    /// <summary>Writes an amount as the price tags do, but never breaks the line inside it.</summary>
    public static string Dollars(decimal amount) =>
        NumberText.Of(amount, amount == Math.Floor(amount) ? "0" : "0.00") + "\u00A0USD";

    private void Answer()
    {
        if (Leave())
            buy?.Invoke();
    }
}
