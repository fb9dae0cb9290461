/*
 * Shows one tier in full and starts its purchase. Show stores the tier, fills the button and the
 * texts from it, and then opens the window. Build also adds RefreshButton to the static
 * subscriptionRefreshAction, so the button follows a change of subscription while the popup is
 * open; the texts are rewritten only by Show.
 */
using System.Collections.Generic;
using Engine;
using Quorvi.Localization;

/// <summary>Everything that a tier gives, its price and the button that buys it.</summary>
public sealed class SubscriptionPopup : Popup
{
    /// <summary>
    /// Matches the ten calls of Add in SubscriptionTexts.Benefits. A further benefit needs a higher
    /// number here, or its text gets no label although the frame's height counts it.
    /// </summary>
    private const int MostLines = 10;

    public SubscriptionData? subscription;

    private readonly Label[] lines = new Label[MostLines];
    private Label title = null!;
    private Label textPriceDescription = null!;
    private ActionButton button = null!;

    public static SubscriptionPopup Build(Transform parent)
    {
        var popup = Make<SubscriptionPopup>(parent, "shop_pass", 430f, 500f);
        popup.AddCross();
        Transform inside = popup.frame.Frame.Transform;
        popup.title = Texts.Add(inside, "", Look.PanelTitle, Palette.AmberText, Align.Center, "Title").Strip(40f, 34f, 24f, 24f);
        for (int i = 0; i < MostLines; i++)
            popup.lines[i] = Texts.Add(inside, "", Look.Body, name: "Benefit").Strip(82f + (i * 27f), 24f, 28f, 24f);
        popup.textPriceDescription = Texts.Add(inside, "", Look.Second, Palette.Text2, Align.Center, "Price").LowerStrip(84f, 40f, 24f, 24f).Wrapped();
        popup.button = ActionButton.Create(inside, "SubscribeNow", "", ButtonKind.Main).Held(Align.Bottom, 0f, 20f, 240f, 56f);
        popup.button.Clicked += popup.ButtonClick;
        SubscriptionController.subscriptionRefreshAction += popup.RefreshButton;
        return popup;
    }

    public void Show(SubscriptionData tier)
    {
        subscription = tier;
        RefreshButton();
        RefreshTexts();
        Open();
    }

    /// <summary>Also called before the popup has shown any tier; then it does nothing.</summary>
    public void RefreshButton()
    {
        if (subscription == null)
            return;
        bool isActive = SubscriptionContainer.GetActiveSubscription().subTime == subscription.subTime;
        button.Interactable = !isActive;
        button.Set(isActive ? Offer.Done : Offer.Ready, LocalizationManager.GetText(isActive ? "subscription_active" : "subscribe_button"));
    }

    public void ButtonClick()
    {
        if (subscription == null)
            return;
        string product = subscription.iapId;
        // CanBuy is asked first, so this method doesn't leave the popup if buying isn't possible.
        // The purchase starts only after Leave has returned true.
        if (InAppStore.CanBuy() && Leave())
            InAppStore.Current.Purchase(product);
    }

    private void RefreshTexts()
    {
        title.Text = LocalizationManager.GetText(subscription!.titleTranslationId);
        List<string> benefits = SubscriptionTexts.Benefits(subscription);
        for (int i = 0; i < MostLines; i++)
            lines[i].Text = i < benefits.Count ? benefits[i] : "";
        // The frame fits the number of benefits: 82 above them, 27 for each, and 134 below for the
        // price and the button. Six benefits give 82 + 162 + 134 = 378.
        frame.Frame.Rect.Height = Look.Px(82f + (benefits.Count * 27f) + 134f);
        textPriceDescription.Text = SubscriptionTexts.Price(subscription) + "\n" + LocalizationManager.GetText("sub_until_cancelled");
    }
}
