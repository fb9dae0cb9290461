/*
 * Holds the season's packs in the order of the table, and keeps in the player's preferences which
 * were received. Both methods that give a pack leave the work to BuyPack, which also sets the mark
 * through SetPackReceived, and then refresh the button and the windows.
 */
using System.Collections.Generic;
using System.Globalization;

/// <summary>The packs of the season, and which of them the player has got.</summary>
public sealed class ChristmasPackData : ContentContainer
{
    private static ChristmasPackData? instance;

    private readonly List<ChristmasPack> packs = [];

    private ChristmasPackData() => contentName = "Christmas_Pack";

    public static List<ChristmasPack> Packs => Loaded(instance ??= new ChristmasPackData()).packs;

    public static ChristmasPack? GetPack(int id) => Packs.Find(pack => pack.id == id);

    public static int GetPacksCount() => Packs.Count;

    public static bool PackReceived(int id) => PlayerPrefsController.GetBool(Key(id), false);

    public static void SetPackReceived(int id) => PlayerPrefsController.SetBool(Key(id), true);

    /// <summary>
    /// AddPackReward doesn't look at the mark itself; this is the check for it.
    /// </summary>
    public static bool CanAddReward(string productId) => Packs.Exists(pack => pack.iapId == productId && !PackReceived(pack.id));

    public static void AddPackReward(string productId)
    {
        Packs.Find(pack => pack.iapId == productId)?.BuyPack();
        ChristmasPackController.RefreshPackButton();
    }

    /// <summary>Gives the player the first pack, which is free, unless they already have it.</summary>
    public static void AddFreePackReward()
    {
        // The gift is the first row, whatever its id or price; an empty table gives nothing.
        if (Packs is [{ } gift, ..] && !PackReceived(gift.id))
        {
            gift.BuyPack();
            PlayerPrefsController.SaveAll();
        }
        ChristmasPackController.RefreshPackButton();
    }

    protected override void ReadRow(Cells row) => packs.Add(new ChristmasPack(row));

    /// <summary>
    /// Id 2 gives "christmassPackBought2". With another spelling, packs already received would
    /// count as new.
    /// </summary>
    private static string Key(int id) => "christmassPackBought" + id.ToString(CultureInfo.InvariantCulture);
}
