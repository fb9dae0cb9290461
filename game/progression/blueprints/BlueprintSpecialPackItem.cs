/*
 * Shows one special pack in the shop and lets the player buy it. Create builds the parts and ties
 * the button to Buy; Refresh fills them from the pack and shows the item only while the pack is on
 * sale. BlueprintSpecialPacksController calls UpdateTimer to follow the start and end of a sale,
 * and CheckCondition to start a Sunday sale.
 */
using System.Globalization;
using Engine;

/// <summary>A pack for one car, with its picture, what is in it, and a countdown to the end of the sale.</summary>
public sealed class BlueprintSpecialPackItem : Component
{
    private const float Height = 122f;

    private static readonly Surface sunset = Surfaces.Row with
    {
        Fill = [Color.Hex(0x6A3F97), Color.Hex(0x8A4A8E), Color.Hex(0x4A3C86)],
        Stops = [0f, 0.5f, 1f],
        Line = Palette.AmberText,
    };

    private BlueprintSpecialPack pack = null!;
    private BlueprintSpecialPackReward[] rewards = [];
    private Label title = null!;
    private Countdown clock = null!;
    private ActionButton button = null!;

    public bool active => Object.Active;

    public static BlueprintSpecialPackItem Create(Transform parent, BlueprintSpecialPack pack)
    {
        Shape face = Pictures.Panel(parent, sunset, "SpecialPack" + pack.id.ToString(CultureInfo.InvariantCulture)).Sized(516f, Height);
        var item = face.Object.Add<BlueprintSpecialPackItem>();
        item.pack = pack;
        Image car = Pictures.Icon(face.Transform, "car-profile", name: "Car").Held(Align.Left, 12f, -4f, 138f, 96f);
        item.title = Texts.Add(face.Transform, "", Look.Name, name: "Title").At(162f, 12f, 216f, 24f);
        // Only the first line gets the car image, so its Init alone sets the picture.
        item.rewards =
        [
            BlueprintSpecialPackReward.Create(face.Transform, BlueprintSpecialPackReward.Sure, Palette.MintText, car).At(162f, 40f, 216f, 20f),
            BlueprintSpecialPackReward.Create(face.Transform, BlueprintSpecialPackReward.ByLuck, Palette.Text).At(162f, 62f, 216f, 20f),
        ];
        Chip left = Chip.Create(face.Transform, "", Surfaces.Pill, 24f, "Left");
        left.Put(162f, 88f);
        item.clock = Countdown.On(left);
        item.button = ActionButton.Create(face.Transform, "BuySpecialPack" + pack.id.ToString(CultureInfo.InvariantCulture), "", ButtonKind.Diamonds).Held(Align.Right, 14f, 2f, 112f, 56f);
        item.button.Clicked += item.Buy;
        // This must come last, because Refresh uses the title, rewards, button and clock set
        // above.
        item.Refresh();
        return item;
    }

    public void Refresh()
    {
        title.Text = CarContainer.Instance.TitleOf(pack.guaranteeBpId);
        foreach (BlueprintSpecialPackReward reward in rewards)
            reward.Init(pack);
        button.Text = "<icon=diamond> " + pack.hardCost.GetAmount();
        SetActive(pack.active);
    }

    public void SetActive(bool value)
    {
        Object.Active = value;
        // A new sale has a new end, so the countdown is set again when the item is shown.
        if (value)
            clock.Until(pack.EndsAt);
    }

    /// <summary>Shows or hides the pack when its sale begins or ends.</summary>
    public void UpdateTimer()
    {
        if (active != pack.active)
            Refresh();
    }

    public void CheckCondition()
    {
        // The order matters: CheckDayCondition records the day and moves on to the next car when
        // it succeeds, so a pack already shown must not reach it.
        if (!active && pack.CheckDayCondition())
            Refresh();
    }

    public void Buy()
    {
        // The balance is checked first because pack.Buy returns false both for too few diamonds
        // and for a sale that is over; only the first case opens the popup.
        if (PlayerAmountController.Instance.PremiumAmount < pack.hardCost)
            GUIController.instance.buyDiamondsPopup.Show(pack.hardCost.GetAmountFloat());
        else if (pack.Buy())
            SetActive(false);
    }
}
