/*
 * Builds one tile of the paint list and turns taps on it into a try-on, a purchase or a change of
 * paint. Create wires the parts, and Init must follow to give the tile its car and paint.
 * Ownership, price and the worn paint are read afresh from SkinsManager on each button refresh, so
 * the tile keeps only the two numbers and its selection. Taps end in SkinsController, which
 * repaints the car and has both panels refresh their tiles.
 */
using Engine;
using Quorvi.Localization;

/// <summary>One paint of a car: tap the picture to try it on, the button to buy or wear it.</summary>
public sealed class SkinIcon : Button
{
    public const float Width = 118f;
    public const float Height = 140f;

    private static readonly Surface plain = Surfaces.Row;
    private static readonly Surface chosen = Surfaces.MilestoneRow with { Fill = [Color.Hex(0x6A4A86), Color.Hex(0x40346E)] };

    private SkinsController skins = null!;
    private Shape face = null!;
    private Image picture = null!;
    private ActionButton button = null!;
    private int carId;

    public int skinId { get; private set; }

    /// <summary>Whether the car in the garage shows this paint now.</summary>
    public bool IsSelected
    {
        get;
        set
        {
            field = value;
            face.Surface = value ? chosen : plain;
        }
    }

    /// <param name="withButton">False for the full-screen preview, which only has the pictures.</param>
    public static SkinIcon Create(Transform parent, SkinsController skins, bool withButton)
    {
        SceneObject o = SceneObject.Ui(nameof(SkinIcon), parent);
        o.Rect.Size = Look.Px(Width, withButton ? Height : 86f);
        SkinIcon icon = o.Add<SkinIcon>();
        o.Add<GlobalButtonSound>();
        icon.skins = skins;
        icon.face = Pictures.Panel(o.Transform, plain, "Face").Strip(0f, 86f);
        icon.picture = Pictures.Icon(icon.face.Transform, "car-profile", name: "Car").Filling(7f, 7f, 7f, 7f);
        icon.button = ActionButton.Create(o.Transform, "SkinButton", "", ButtonKind.Diamonds, Look.Body).LowerStrip(4f, 44f);
        // The button exists even when it is hidden, so Init and RefreshButton can use it without a
        // null check.
        icon.button.Object.Active = withButton;
        icon.button.Clicked += icon.UnlockButtonAction;
        icon.Clicked += icon.SelectSkinButtonAction;
        return icon;
    }

    public void Init(int car, int skin)
    {
        carId = car;
        skinId = skin;
        Object.Name = "Skin" + skin.ToString(System.Globalization.CultureInfo.InvariantCulture);
        button.Object.Name = "Wear" + skin.ToString(System.Globalization.CultureInfo.InvariantCulture);
        Refresh();
    }

    public void Refresh()
    {
        picture.Picture = SkinsSO.Instance.GetCarSprite(carId, skinId);
        RefreshButton();
    }

    public void RefreshButton()
    {
        if (SkinsManager.IsSkinUnlocked(carId, skinId))
        {
            bool isWorn = SkinsManager.GetCurrentSkin(carId) == skinId;
            button.Kind = ButtonKind.Step;
            button.Set(isWorn ? Offer.Done : Offer.Ready, LocalizationManager.GetText(isWorn ? "skins_worn" : "skins_wear"));
            return;
        }
        button.Kind = ButtonKind.Diamonds;
        BigNumber price = SkinsManager.GetSkinPrice(carId, skinId);
        // A locked car hides the price. Otherwise the last argument is the share of the price that
        // the player holds: 30 diamonds towards 120 give 0.25.
        if (!CarManager.Instance.IsCarUnlock(carId))
            button.Set(Offer.Locked, LocalizationManager.GetText("skins_car_locked"));
        else
            button.Set(
                SkinsManager.CanUnlockSkin(carId, skinId) ? Offer.Ready : Offer.TooDear,
                price > 0 ? "<icon=diamond> " + price.GetAmount() : LocalizationManager.GetText("cards_free"),
                (float)(PlayerAmountController.Instance.PremiumAmount / price).GetValue());
    }

    /// <summary>Shows the paint on the car in the garage, without buying it.</summary>
    public void SelectSkinButtonAction() => skins.RefreshCurrentModelSkin(skinId);

    /// <summary>Puts the paint on the car. If the player doesn't have it yet, buys it first.</summary>
    public void UnlockButtonAction()
    {
        if (!SkinsManager.IsSkinUnlocked(carId, skinId))
        {
            // Checked again at the tap, because the button may still show an older balance. The
            // test also refuses a price of -1, which the subtraction below would turn into a gain
            // of one diamond.
            if (!SkinsManager.CanUnlockSkin(carId, skinId))
            {
                Refresh();
                return;
            }
            // The price is taken here, as UnlockSkin takes no payment itself.
            PlayerAmountController.Instance.PremiumAmount -= SkinsManager.GetSkinPrice(carId, skinId);
            SkinsManager.UnlockSkin(carId, skinId);
            SkinsManager.SetCurrentSkin(carId, skinId);
            skins.Celebrate();
        }
        else if (SkinsManager.GetCurrentSkin(carId) != skinId)
        {
            // Reached only if another paint is worn, since SetCurrentSkin adds challenge progress
            // on each call.
            SkinsManager.SetCurrentSkin(carId, skinId);
        }
        // Wear also refreshes the tiles of both panels, which moves the worn mark from the old
        // paint to this one.
        skins.Wear(skinId);
    }
}
