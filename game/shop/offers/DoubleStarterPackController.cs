using System.Collections.Generic;
using System.Linq;
using Engine;
using Quorvi.Localization;

/// <summary>The offer of two packs. The player can buy both together, or only one of them.</summary>
public sealed class DoubleStarterPackController : StarterPackWindowController
{
    private const float HalfHeight = 176f;

    /// <summary>The products of the upper and the lower half.</summary>
    private readonly string[] halves = ["", ""];

    public static DoubleStarterPackController Build(Transform parent)
    {
        var window = MakeWindow<DoubleStarterPackController>(parent, (HalfHeight * 2f) + 10f);
        // The scene is as high as in the other offers' windows.
        window.scene.Rect.Height = Look.Px(OfferScene.Height);
        return window;
    }

    public void BuyUp() => InAppStore.Buy(halves[0]);

    public void BuyDown() => InAppStore.Buy(halves[1]);

    protected override void SetBonuses()
    {
        (IAPData? upper, IAPData? lower) = data!.Halves();
        scene.Show(-1, PackPrizes.Of(upper ?? data));
        AddHalf(0, upper);
        AddHalf(1, lower);
    }

    /// <summary>The price of both packs if they are bought one by one.</summary>
    protected override decimal GetWorth() => halves.Contains("") ? base.GetWorth() : halves.Sum(IAPManager.instance.GetPriceDecimal);

    protected override void SetPrice()
    {
        base.SetPrice();
        (IAPData? upper, IAPData? lower) = data!.Halves();
        if (upper != null && lower != null)
            buy.Text = $"<size=60%>{LocalizationManager.GetText(TitleOf(upper, 0))} + {LocalizationManager.GetText(TitleOf(lower, 1))}</size>\n{buy.Text}";
    }

    protected override void SetTitle() => SetTitle(
        iapID switch
        {
            "double_pack_1" => "pack_collect3_title",
            "double_pack_2" => "pack_collect4_title",
            _ => "pack_ascend2_title",
        },
        "pack_double_title");

    /// <summary>Shows one of the two packs. The place of a missing or unsuitable pack stays empty.</summary>
    private void AddHalf(int half, IAPData? pack)
    {
        halves[half] = pack?.iapID ?? "";
        if (pack is not { type: IAPType.MixedCollect or IAPType.MixedAscend })
            return;
        Shape face = Pictures.Surface(content, Surfaces.Row, "Half").At(0f, half * (HalfHeight + 10f), 484f, HalfHeight);
        Texts.Add(face.Transform, LocalizationManager.GetText(TitleOf(pack, half)), Look.Name, name: "Title").At(14f, 8f, 290f, 30f);
        ActionButton price = ActionButton.Create(face.Transform, half == 0 ? "BuyUp" : "BuyDown", IAPManager.instance.GetPrice(pack.iapID), ButtonKind.Diamonds).Held(Align.TopRight, 10f, 8f, 128f, 42f);
        price.Clicked += half == 0 ? BuyUp : BuyDown;
        List<ShownPrize> prizes = PackPrizes.Of(pack);
        PrizeTile.Spread(face.Transform, prizes, 54f, inRow: 4);
    }

    private static string TitleOf(IAPData pack, int half) => pack.iapID switch
    {
        "collector_pack_1" => "pack_normal_title",
        "collector_pack_2" => "pack_advanced_title",
        "collector_pack_3" => "pack_expert_title",
        "collector_pack_4" => "pack_master_title",
        _ => half == 0 ? "pack_basic_title" : "pack_experienced_title",
    };
}
