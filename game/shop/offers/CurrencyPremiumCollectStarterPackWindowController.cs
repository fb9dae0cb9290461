/*
 * Gives the offer of diamonds and tickets its height, one row of prize tiles, and its titles; the
 * rest is inherited. The three known products have their own first text and share the second, and
 * for another product SetTitle leaves the texts as they are.
 */
using Engine;

/// <summary>The offer of diamonds and tickets.</summary>
public sealed class CurrencyPremiumCollectStarterPackWindowController : StarterPackWindowController
{
    public static CurrencyPremiumCollectStarterPackWindowController Build(Transform parent) =>
        MakeWindow<CurrencyPremiumCollectStarterPackWindowController>(parent, PrizeTile.Height);

    protected override void SetTitle()
    {
        switch (iapID)
        {
            case "currency_pack_1":
                SetTitle("pack_hard1_title", "pack_hard_title");
                break;
            case "currency_pack_2":
                SetTitle("pack_hard2_title", "pack_hard_title");
                break;
            case "currency_pack_3":
                SetTitle("pack_hard3_title", "pack_hard_title");
                break;
        }
    }
}
