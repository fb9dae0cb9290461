/*
 * Draws one row of the blueprint shop and carries out its purchase. Create builds the row for a
 * pack id, and Refresh fills in price, amount and chips, again whenever the subscription changes
 * while the row is enabled. ButtonAction either opens the free pack, offers diamonds or buys. The
 * free row depends on shared static state, the unlocked flag and the count of blueprints waiting
 * to be collected, which OpenFree uses up.
 */
using System.Collections.Generic;
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>One pack of blueprints in the shop.</summary>
public sealed class BlueprintPackItem : Component
{
    private static readonly TileColor[] colors = [TileColor.Mint, TileColor.Amber, TileColor.Violet, TileColor.Coral, TileColor.Ice];

    private int id;
    private Shape face = null!;
    private Label amountText = null!;
    private ActionButton button = null!;
    private Chip nextSubBonus = null!;
    private LiveOpsIcon? eventPoints;

    private static PlayerAmountController Wallet => PlayerAmountController.Instance;

    /// <summary>
    /// Pack 0 counts as free only while its price is practically zero. With a real price, it takes
    /// the paid path.
    /// </summary>
    private bool IsFree => id == 0 && Pack.hardCost.GetValue() < 0.01;

    private BlueprintPackData Pack => BlueprintPacksContainer.Instance.GetPack(id);

    /// <summary>How many blueprints the player's subscription adds to this pack.</summary>
    private int Bonus => BonusOf(SubscriptionContainer.GetActiveSubscription());

    public static BlueprintPackItem Create(Transform parent, int id)
    {
        Shape face = Pictures.Panel(parent, Surfaces.Row, "BlueprintPack" + id.ToString(CultureInfo.InvariantCulture));
        var item = face.Object.Add<BlueprintPackItem>();
        item.id = id;
        item.face = face;
        // The button of pack 0 is wider, since it also has to hold the countdown or the connection
        // message. The texts leave the same width free.
        float width = id == 0 ? 160f : 84f;
        IconTile.Create(face.Transform, SpriteHolder.blueprintPacksIcons.NameOf(id % colors.Length), colors[id % colors.Length]).Held(Align.Left, 10f, 0f, 48f, 48f);
        Texts.Add(face.Transform, "", Look.Body, name: "Name").Filling(66f, 18f, width + 16f, 42f).Heavy().Localize("blueprint_pack_name_" + id.ToString(CultureInfo.InvariantCulture));
        item.amountText = Texts.Add(face.Transform, "", Look.Caption, Palette.Text2, name: "Amount").Filling(66f, 41f, width + 16f, 19f);
        // Place the button a little below the middle, because the chips need the upper edge.
        item.button = ActionButton.Create(face.Transform, "BuyBlueprintPack" + id.ToString(CultureInfo.InvariantCulture), "", ButtonKind.Diamonds, Look.Body).Held(Align.Right, 10f, -4f, width, 50f);
        item.button.Clicked += item.ButtonAction;
        item.nextSubBonus = Chip.Create(face.Transform, "", Surfaces.Ribbon, 20f, "NextPass");
        item.nextSubBonus.Object.Add<OpenSubscriptionsButton>();
        // The free pack gives no event points.
        if (id > 0)
            item.eventPoints = LiveOpsIcon.Create(face.Transform, LiveOpsTaskType.bpPack, id - 1);
        return item;
    }

    public void Refresh()
    {
        BlueprintPackData pack = Pack;
        if (IsFree)
        {
            RefreshFreeBpButton();
        }
        else
        {
            // A price of zero or NotForSale (-1) hides the row.
            Object.Active = pack.hardCost > 0;
            button.Text = "<icon=diamond> " + pack.hardCost.GetAmount();
        }
        RefreshAmountText();
        RefreshNextSubBonus();
    }

    /// <summary>
    /// Shows how many blueprints the pack gives. If the free pack isn't ready but holds blueprints from quests or elsewhere, shows only those.
    /// </summary>
    public void RefreshAmountText()
    {
        int waiting = IsFree ? BlueprintsPacksController.blueprintsToCollect : 0;
        // If the free pack is locked and nothing waits, the row still shows the full content as a
        // preview. With 10 in the pack, 3 waiting and a bonus of 2, it shows "13 + 2" when
        // unlocked and "3" when locked; with none waiting and locked, it shows "10 + 2".
        bool isOpen = !IsFree || PremiumShopController.freeBlueprintUnlocked || waiting == 0;
        string amount = NumberText.Of(isOpen ? Pack.blueprintCount + waiting : waiting);
        if (isOpen && Bonus > 0)
            amount += " + " + NumberText.Of(Bonus);
        amountText.Text = id == 0
            ? LocalizationManager.GetText("blueprint_pack_text", amount)
            : LocalizationManager.GetText("blueprint_pack_tier_text", amount, NumberText.Of(id));
    }

    /// <summary>Shows how many blueprints a better subscription would add to this pack, if that is more than now.</summary>
    public void RefreshNextSubBonus()
    {
        // The chip shows the next tier's whole bonus, not the difference: with 2 now and 5 in the
        // next tier, it says +5. Without an active subscription config or a next tier, this is 0
        // and the chip stays hidden.
        int more = FirebaseRemoteHelper.subConfig is { SubscriptionActive: true } && SubscriptionContainer.GetNextSubscription() is { } next ? BonusOf(next) : 0;
        nextSubBonus.Object.Active = more > Bonus;
        float end = 12f;
        if (more > Bonus)
        {
            nextSubBonus.Text = string.Create(CultureInfo.CurrentCulture, $"<icon=crown> +{more}");
            // Set the text first, because the width is read after it. Dividing by Look.Unit turns
            // the width into the units that Held takes.
            float width = nextSubBonus.Rect.Width / Look.Unit;
            nextSubBonus.Held(Align.TopRight, end, -8f, width, 20f);
            end += width + 8f;
        }
        // The event chip moves left only if the other chip is visible: a width of 50 puts it at 12
        // + 50 + 8 = 70, otherwise it stays at 12.
        eventPoints?.Held(Align.TopRight, end, -9f, 62f, 22f);
    }

    /// <summary>
    /// The countdown is written once per call, so it moves on only as often as this is called.
    /// </summary>
    public void RefreshFreeBpButton()
    {
        if (!IsFree)
            return;
        // Waiting blueprints make the button ready even while the free pack itself is still
        // locked.
        bool isReady = PremiumShopController.freeBlueprintUnlocked || BlueprintsPacksController.blueprintsToCollect > 0;
        face.Surface = isReady ? Surfaces.ReadyRow : Surfaces.Row;
        button.Kind = ButtonKind.Step;
        button.Interactable = isReady;
        if (isReady)
            button.Set(Offer.Ready, LocalizationManager.GetText("achievments_collect_button_text"));
        else if (ConnectivityManager.Instance.IsInternetConnected())
            button.Set(Offer.Locked, $"{LocalizationManager.GetText("free_blueprint_appear_in")} {TimeText.Of(FreePackTimer.Left.TotalSeconds)}");
        else
            button.Set(Offer.Locked, LocalizationManager.GetText("no_internet_connection"));
    }

    public void ButtonAction()
    {
        if (IsFree)
            OpenFree();
        else if (Wallet.PremiumAmount < Pack.hardCost)
            GUIController.instance.buyDiamondsPopup.Show(Pack.hardCost.GetAmountFloat());
        else if (Pack.hardCost > 0)
            Buy();
    }

    protected override void OnEnabled() => SubscriptionController.subscriptionRefreshAction += Refresh;

    protected override void OnDisabled() => SubscriptionController.subscriptionRefreshAction -= Refresh;

    /// <summary>
    /// The bonus depends on the id alone, so pack 0 uses the free pack's bonus even when it has a
    /// price.
    /// </summary>
    private int BonusOf(SubscriptionData tier) => id == 0 ? tier.additionalBpFreePack : tier.additionalBpPremiumPack;

    private void Buy()
    {
        BlueprintPackData pack = Pack;
        Wallet.PremiumAmount -= pack.hardCost;
        // The subscription's bonus is part of the draw and costs nothing extra.
        List<int> won = CarBlueprintsController.Instance.Draw(id, pack.blueprintCount + Bonus);
        CarBlueprintsController.ShowBox(id, won);
        LiveOpsConfigController.AddProgress(LiveOpsTaskType.bpPack, id - 1);
        Events.Log("blueprint_pack_" + id.ToString(CultureInfo.InvariantCulture), LogTo.Both,
        [
            new EventParameter("car_amount", (long)CarManager.Instance.GetUnlockCarsCount()),
            new EventParameter("car_id", (long)AnalyticsCounters.instance.car_id),
            new EventParameter("hard_amount", Wallet.PremiumAmount.GetValue()),
        ]);
    }

    private void OpenFree()
    {
        // Decides both the amount and the restart of the timer. Collecting only waiting blueprints
        // leaves the countdown running. With 10 in the pack, a bonus of 2 and 3 waiting, the
        // player gets 15 if unlocked, otherwise 3.
        bool isFull = PremiumShopController.freeBlueprintUnlocked;
        int amount = (isFull ? Pack.blueprintCount + Bonus : 0) + BlueprintsPacksController.blueprintsToCollect;
        if (amount == 0)
            return;
        BlueprintsPacksController.blueprintsToCollect = 0;
        List<int> won = CarBlueprintsController.Instance.Draw(0, amount);
        if (isFull)
            FreePackTimer.Restart();
        // Save after the counter is cleared, the blueprints are drawn and the timer is restarted,
        // so that one save covers all of these steps.
        PlayerPrefsController.SaveAll();
        CarBlueprintsController.ShowBox(0, won);
        Refresh();
        TaskTutorialController.tutorialFreeBpPackReceived = true;
        TaskTutorialController.instance?.SetTaskProgress(TaskProgressType.GetFreeBlueprintpack);
        Events.Log("free_blueprint_pack", LogTo.Both, []);
    }
}
