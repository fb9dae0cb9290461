/*
 * Draws the current offer and keeps it up to date while it is visible. Create lays out the card
 * once with four reward tiles, RefreshPack fills it for the current offer, and UpdateTimer renews
 * the countdown and price. The card stores no offer object, only the id of the one last drawn;
 * each method asks for the current pack again, so an offer that changes is picked up at the next
 * update.
 */
using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>The shop's current offer: its rewards, the time left and the price, on the colours of a sunset.</summary>
public sealed class SpecialDealItem : Component
{
    public const float Height = 232f;

    private static readonly Surface face = Surfaces.Row with
    {
        Fill = [Color.Hex(0x5B2C9C), Color.Hex(0xB04A86), Color.Hex(0xF08A62)],
        Run = FillRun.Right,
        Line = Color.Hex(0xFFD98A),
        LineWidth = Look.Px(2f),
        Corner = Look.Px(20f),
    };

    public ActionButton buttonText = null!;
    public List<WelcomePackReward> rewards = [];
    public Chip timer = null!;

    private Label title = null!;
    private Label worth = null!;
    /// <summary>
    /// The product id of the offer last drawn, or empty if there was none. UpdateTimer compares it
    /// to notice a new offer.
    /// </summary>
    private string shown = "";

    private static WelcomePack? Offer => WelcomePackConditions.GetActualPack();

    public static SpecialDealItem Create(Transform parent, string name = "SpecialDeal")
    {
        Shape surface = Pictures.Surface(parent, face, name).Sized(516f, Height);
        var item = surface.Object.Add<SpecialDealItem>();
        item.title = Texts.Add(surface.Transform, "", Look.PanelTitle, name: "Title").At(18f, 12f, 300f, 32f);
        item.title.ShadowColor = Palette.Navy.Fade(0.6f);
        item.timer = Chip.Create(surface.Transform, "", Surfaces.AmberPill, 28f, "Left");
        item.timer.Rect.Place(new(1f, 1f), new(1f, 1f), Look.Px(-14f, -14f), item.timer.Rect.Size);
        // Tiles start 123 units apart, at 14, 137, 260 and 383 from the left.
        for (int i = 0; i < 4; i++)
            item.rewards.Add(WelcomePackReward.Create(surface.Transform, i).At(14f + (i * 123f), 52f, WelcomePackReward.Width, WelcomePackReward.Height));
        item.buttonText = ActionButton.Create(surface.Transform, name + "Buy", "", ButtonKind.Main).Held(Align.BottomLeft, 14f, 14f, 190f, 52f);
        item.buttonText.Clicked += item.Buy;
        item.worth = Texts.Add(surface.Transform, "", Look.Second, name: "Worth").Held(Align.BottomLeft, 218f, 28f, 280f, 22f);
        return item;
    }

    public void RefreshPack()
    {
        shown = Offer?.iapId ?? "";
        title.Text = LocalizationManager.GetText(WelcomePackConditions.actualPackId == 0 ? "shop_welcome" : "shop_special");
        RefreshPrice();
        foreach (WelcomePackReward reward in rewards)
            reward.Refresh();
    }

    public void UpdateTimer(string timerText)
    {
        // The next offer can begin while the card is on screen; without this, the old title and
        // rewards would stay beside the new price.
        if (shown != (Offer?.iapId ?? ""))
            RefreshPack();
        timer.Text = Countdown.AfterTimer(timerText);
        // Repeated with each update, because the player may have signed in since the last one.
        RefreshPrice();
    }

    public void Buy()
    {
        if (Offer is { } offer)
            InAppStore.Buy(offer.iapId);
    }

    /// <summary>If the store needs a sign-in first, its price isn't known yet. Then the table's price in dollars is shown.</summary>
    private void RefreshPrice()
    {
        // Without an offer the last price and worth stay as they were.
        if (Offer is not { } offer)
            return;
        bool isSignedIn = !InAppStore.Current.NeedsSignIn || SocialMedia.IsLoggedToGoogle();
        buttonText.Text = isSignedIn ? IAPManager.instance.GetPrice(offer.iapId) : NumberText.Of(offer.priceDollars) + " USD";
        // The worth is twice the table's price, always in dollars, even if the button shows the
        // store's own price: 4.99 gives "9.98 USD".
        worth.Text = LocalizationManager.GetText("shop_worth", NumberText.Of(Math.Round((decimal)offer.priceDollars * 2m, 2), "F2") + " USD");
    }
}
