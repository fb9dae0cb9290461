/*
 * Builds one tile for each normal diamond product at the first Refresh and keeps the tiles; later
 * calls only renew the prices.
 */
using System.Collections.Generic;
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>The shelf with the diamonds: three small packs, and the large ones below.</summary>
public sealed class DiamondPacksController : PremiumShopGroup
{
    private const int InFirstLine = 3;
    private const float Height = 170f;
    private const float Gap = 10f;

    public List<IAPItem> items = [];

    private bool initialized;

    /// <summary>
    /// Index 0 gives "premium_pack1_title". BuyDiamondsPopup takes its titles from here too.
    /// </summary>
    public static string TitleOf(int index) => "premium_pack" + (index + 1).ToString(CultureInfo.InvariantCulture) + "_title";

    public override void Refresh()
    {
        Init();
        RefreshIAPPrices();
    }

    public void RefreshIAPPrices()
    {
        foreach (IAPItem item in items)
            item.RefreshPrice();
    }

    private void Init()
    {
        if (initialized)
            return;
        initialized = true;
        int count = IAPContainer.Instance.GetNormalIAPSCount();
        for (int from = 0; from < count;)
        {
            // With five products, the first line takes three and the second the other two. The
            // second line takes all that remain, so the loop ends after it.
            int inLine = from == 0 ? System.Math.Min(InFirstLine, count) : count - from;
            Transform line = AddLine(Height);
            // Makes room for the 6 by which the tiles are moved down.
            line.Object.Rect.Height += Look.Px(6f);
            // Three tiles are about 165 wide, (516 - 20) / 3, and two are 253.
            float width = (516f - ((inLine - 1) * Gap)) / inLine;
            for (int i = 0; i < inLine; i++)
            {
                IAPItem item = IAPItem.Create(line, "Diamonds" + (from + i + 1).ToString(CultureInfo.InvariantCulture)).At(i * (width + Gap), 6f, width, Height);
                // The Japanese titles are too long for the tiles.
                item.Set(from + i, LocalizationManager.CurrentLangId == "jp" ? "" : TitleOf(from + i));
                items.Add(item);
            }
            from += inLine;
        }
    }
}
