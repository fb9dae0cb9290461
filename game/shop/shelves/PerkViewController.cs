/*
 * Runs one row of the boost shelf, whose button changes role with the number owned. Create builds
 * the row and Init gives it a type and data, after which the texts, icon and button can be filled.
 * A click goes through ButtonAction, which uses a boost, offers diamonds or buys, and then redraws
 * the button. While enabled, the row also listens to the perk manager, so the count follows boosts
 * added elsewhere.
 */
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>A boost in the shop. Its button buys one, or uses one that the player has.</summary>
public sealed class PerkViewController : Component
{
    public PerkType perkType;
    public PerkData? perkName;
    public ActionButton price = null!;
    public Label description = null!;
    public TMProLocalizedLabel nameText = null!;
    public IconTile icon = null!;
    public string eventName = "";

    private static PlayerAmountController Wallet => PlayerAmountController.Instance;

    public static PerkViewController Create(Transform parent, PerkType type)
    {
        TileColor color = type switch
        {
            PerkType.Soft => TileColor.Blue,
            PerkType.CriticalNitro => TileColor.Coral,
            _ => TileColor.Amber,
        };
        ListRow row = ListRow.Create(parent, "car-key", color, "", "", 80f);
        var view = row.Object.Add<PerkViewController>();
        view.icon = row.Tile;
        view.nameText = row.Name.At(84f, 15f, 290f, 22f).Localize("");
        view.description = row.Line.At(84f, 37f, 290f, 38f);
        view.description.Wraps = true;
        view.description.Align = Align.TopLeft;
        view.price = row.AddAction("", ButtonKind.Diamonds, name: "Perk" + ((int)type).ToString(CultureInfo.InvariantCulture));
        view.price.Clicked += view.ButtonAction;
        return view;
    }

    public void Init(PerkType type, PerkData data)
    {
        // Both fields must be set first, because the calls below read them instead of taking
        // parameters.
        perkType = type;
        perkName = data;
        SetName();
        SetDescription();
        RefreshButton();
        SetIcon();
    }

    public void SetName()
    {
        if (perkName != null)
            nameText.Refresh(perkName.description + "_name");
    }

    public void SetDescription()
    {
        if (perkName == null)
            return;
        string id = perkName.description + "_description";
        // Only the cash case's text takes an amount. The shelf calls this again when it refreshes,
        // so the amount shown keeps up with the current reward.
        description.Text = perkType == PerkType.Soft
            ? LocalizationManager.GetText(id, PerkRewards.CashCase.GetAmount(), "<sprite=0>")
            : LocalizationManager.GetText(id);
    }

    public void RefreshButton()
    {
        // With none owned the button shows the price in diamonds; from one upwards it shows how
        // many are left.
        int owned = PerkManager.Instance.GetCount(perkType);
        price.Kind = owned < 1 ? ButtonKind.Diamonds : ButtonKind.Step;
        if (owned < 1)
            SetPrice();
        else
            price.Text = LocalizationManager.GetText("perk_button_left", NumberText.Of(owned));
    }

    public void SetPrice() => price.Text = "<icon=diamond> " + NumberText.Of(PerkContainer.Instance.GetCost(perkType));

    public void SetIcon()
    {
        SpriteHolder pictures = SpriteHolder.instance;
        Picture? picture = perkType switch
        {
            PerkType.Soft => pictures.perkCash,
            PerkType.CriticalNitro => pictures.GetSkillIcon((int)SkillID.Skill_4),
            PerkType.RandomBlueprint => pictures.randomBlueprintSprite,
            PerkType.CarChange => pictures.perkKey,
            _ => null,
        };
        // A type without a picture keeps the "car-key" icon given in Create.
        if (picture != null)
            icon.SetIcon(picture);
    }

    public void ButtonAction()
    {
        // Owned boosts are used before any are sold. Otherwise, at a cost of 50 with 30 diamonds,
        // the popup is told that 20 are missing; with exactly 50 the difference is 0 and the boost
        // is bought.
        if (PerkManager.Instance.GetCount(perkType) > 0)
            UsePerk();
        else if (PerkContainer.Instance.GetCost(perkType) - Wallet.PremiumAmount.GetAmountFloat() is > 0f and float missing)
            GUIController.instance.buyDiamondsPopup.Show(missing);
        else
            BuyPerk();
        RefreshButton();
    }

    /// <summary>Boosts from an offer can arrive while this row is visible.</summary>
    protected override void OnEnabled() => PerkManager.Instance.AddPerkAction += RefreshButton;

    /// <summary>
    /// Must mirror OnEnabled: a handler left behind would keep running for a hidden row and be
    /// added again the next time it is enabled.
    /// </summary>
    protected override void OnDisabled() => PerkManager.Instance.AddPerkAction -= RefreshButton;

    public void UsePerk()
    {
        if (perkType != PerkType.CarChange)
        {
            // The nitro is full now, so a double click must not spend a second charge.
            if (perkType == PerkType.CriticalNitro)
                Pointers.Replaced(price.Object);
            PerkManager.Instance.Use(perkType);
            return;
        }
        // The garage takes this boost away when the player changes to another car.
        PremiumShopController.instance?.Close();
        GUIController.instance.garage?.Show(false);
    }

    public void BuyPerk()
    {
        BigNumber cost = PerkContainer.Instance.GetCost(perkType);
        // Checks again with the exact BigNumber, as ButtonAction compares in floats and this
        // method can also be called directly. Without enough diamonds nothing is logged, taken or
        // added.
        if (Wallet.PremiumAmount < cost)
            return;
        // Logged before the diamonds are taken, so the event holds the balance from before the
        // purchase. Car keys are left out, as they have no event name below.
        if (perkType != PerkType.CarChange)
            PremiumShopAnalytics(perkType);
        Wallet.PremiumAmount -= cost;
        PerkManager.Instance.Add(perkType, 1);
        RefreshButton();
    }

    public void PremiumShopAnalytics(PerkType type)
    {
        eventName = type switch
        {
            PerkType.Soft => "buy_cash_case_premium_shop",
            PerkType.CriticalNitro => "buy_nitro_burst_premium_shop",
            PerkType.RandomBlueprint => "buy_blueprint_pack_premium_shop",
            _ => eventName,
        };
        var hard = new EventParameter("hard_amount", Wallet.PremiumAmount.GetValue());
        var coins = new EventParameter("guild_coins_amount", Wallet.GuildAmount.GetValue());
        // Only blueprint packs also report how many cars are unlocked; the two balances go with
        // each event.
        Events.Log(eventName, LogTo.Both, type == PerkType.RandomBlueprint
            ? [new EventParameter("car_amount", (long)CarManager.Instance.GetUnlockCarsCount()), hard, coins]
            : [hard, coins]);
    }
}
