using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>The base of an offer's window: a scene, a title, the contents, the time left and the price.</summary>
public abstract partial class StarterPackWindowController : Popup
{
    /// <summary>How often the window of an offer was closed since the last purchase of an offer.</summary>
    public const string ClosedKey = "starterPackCloseAmount";

    public DateTime starterpackEndTime;
    public string iapID = "";

    /// <summary>The pack that is shown.</summary>
    public IAPData? data;

    protected OfferScene scene = null!;
    protected Label title = null!;
    protected Label subtitle = null!;
    protected Transform content = null!;
    protected ActionButton buy = null!;
    private Countdown time = null!;
    private Label worthPriceText = null!;

    /// <summary>Shows the offer in this row of the <see cref="StarterPackContainer"/>.</summary>
    public virtual void Show(int index)
    {
        if (StarterPackContainer.Instance.GetStarterPack(index) is not { } offer || IAPContainer.Instance.GetIAP(offer.iapID) is not { } pack)
            return;
        iapID = offer.iapID;
        data = pack;
        content.DestroyChildren();
        SetBonuses();
        SetPrice();
        SetTitle();
        Open();
        starterpackEndTime = StarterPackManager.starterPackStartTime.AddSeconds(offer.activeTime);
        time.Until(starterpackEndTime);
    }

    public override void Close()
    {
        if (Leave())
            Settings.SetInt(ClosedKey, Settings.GetInt(ClosedKey) + 1);
    }

    public void Buy() => InAppStore.Buy(iapID);

    protected virtual void SetBonuses()
    {
        List<ShownPrize> prizes = PackPrizes.Of(data!);
        scene.Show(-1, prizes);
        PrizeTile.Spread(content, prizes, 0f, inRow: 4);
    }

    /// <summary>Each window sets its titles here. A title that it doesn't set keeps the text of the previous offer.</summary>
    protected virtual void SetTitle()
    {
    }

    /// <summary>The price that the contents would have without the offer.</summary>
    protected virtual decimal GetWorth() => IAPManager.instance.GetPriceDecimal(iapID) * 2m;

    protected virtual void SetPrice()
    {
        IAPManager store = IAPManager.instance;
        buy.Text = store.GetPrice(iapID);
        string worth = NumberText.Of(GetWorth(), "F2") + " " + store.GetCurrencyCode(iapID);
        worthPriceText.Text = LocalizationManager.GetText("shop_worth", worth);
    }

    protected void SetTitle(string textId, string lineId)
    {
        title.Text = LocalizationManager.GetText(textId);
        subtitle.Text = LocalizationManager.GetText(lineId);
    }
}
