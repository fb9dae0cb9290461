/*
 * Builds a pane with a row for each snack in SnackMenu, whose button runs Eat with that row's
 * price. Eat takes the price from the wallet, raises the saved count and hands it to the popup
 * that Build created beforehand.
 */
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>Sells snacks for tickets.</summary>
public sealed class SnackStand : Pane
{
    private readonly Saved<int> eaten = new("SnacksEaten", 0);

    private SnackThanks thanks = null!;

    public static SnackStand Build(Transform windows, Transform popups)
    {
        SnackStand stand = Make<SnackStand>(windows, "snacks_title");
        stand.thanks = SnackThanks.Build(popups);
        Transform rows = stand.AddList().Content!;
        foreach ((string icon, BigNumber price) in SnackMenu.Instance.Snacks)
        {
            ListRow row = ListRow.Create(rows, icon, TileColor.Amber, LocalizationManager.GetText("snacks_" + icon), "");
            row.AddAction("<icon=ticket> " + price.GetAmount(), name: "Eat " + icon).Clicked += () => stand.Eat(price);
        }
        return stand;
    }

    public void Show() => Open();

    private void Eat(BigNumber price)
    {
        PlayerAmountController wallet = PlayerAmountController.Instance;
        // An exact amount is enough. With 1 ticket, a snack for 3 is refused before anything is
        // paid, counted or shown.
        if (wallet.CollectAmount < price)
            return;
        wallet.CollectAmount -= price;
        eaten.Value++;
        thanks.Show(eaten.Value.ToString(CultureInfo.CurrentCulture));
    }
}
