using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>A pack for one car, with its picture, what is in it, and a clock that is real.</summary>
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
    private Image car = null!;
    private Label title = null!;
    private Countdown clock = null!;
    private ActionButton button = null!;

    public bool active => Object.Active;

    public static BlueprintSpecialPackItem Create(Transform parent, BlueprintSpecialPack pack)
    {
        Shape face = Pictures.Panel(parent, sunset, "SpecialPack" + pack.id.ToString(CultureInfo.InvariantCulture)).Sized(516f, Height);
        var item = face.Object.Add<BlueprintSpecialPackItem>();
        item.pack = pack;
        item.car = Pictures.Icon(face.Transform, "car-profile", name: "Car").Held(Align.Left, 12f, -4f, 138f, 96f);
        item.title = Texts.Add(face.Transform, "", Look.Name, name: "Title").At(162f, 12f, 216f, 24f);
        item.AddLine("blueprints_count_car", pack.guaranteeBpAmount, 40f, Palette.MintText);
        item.AddLine("random_blueprints", pack.randomBpCount, 62f, Palette.Text);
        Chip left = Chip.Create(face.Transform, "", Surfaces.Pill, 24f, "Left");
        left.Put(162f, 88f);
        item.clock = Countdown.On(left);
        item.button = ActionButton.Create(face.Transform, "BuySpecialPack" + pack.id.ToString(CultureInfo.InvariantCulture), "", ButtonKind.Diamonds).Held(Align.Right, 14f, 2f, 112f, 56f);
        item.button.Clicked += item.Buy;
        item.Refresh();
        return item;
    }

    public void Refresh()
    {
        title.Text = CarContainer.Instance.TitleOf(pack.guaranteeBpId);
        car.Picture = SpriteHolder.instance.GetCarIcon(pack.guaranteeBpId);
        button.Text = "<icon=diamond> " + pack.hardCost.GetAmount();
        SetActive(pack.active);
    }

    public void SetActive(bool value)
    {
        Object.Active = value;
        if (value)
            clock.Until(pack.EndsAt);
    }

    /// <summary>Comes and goes with its time.</summary>
    public void UpdateTimer()
    {
        if (active != pack.active)
            Refresh();
    }

    public void CheckCondition()
    {
        if (!active && pack.CheckDayCondition())
            Refresh();
    }

    public void Buy()
    {
        if (PlayerAmountController.Instance.PremiumAmount < pack.hardCost)
            GUIController.instance.buyDiamondsPopup.Show(pack.hardCost.GetAmountFloat());
        else if (pack.Buy())
            SetActive(false);
    }

    private void AddLine(string textId, int amount, float top, Color color)
    {
        Label line = Texts.Add(Transform, "", Look.Second, color).At(162f, top, 216f, 20f);
        line.Localize(textId, NumberText.Of(amount));
    }
}
