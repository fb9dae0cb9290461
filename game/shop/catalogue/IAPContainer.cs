using System;
using System.Collections.Generic;
using System.Globalization;

/// <summary>The catalogue of the packs that are for sale.</summary>
public sealed class IAPContainer : ContentContainer
{
    private static readonly Dictionary<string, IAPType> types = new()
    {
        ["currency_premium"] = IAPType.CurrencyPremium,
        ["mixed_car"] = IAPType.MixedCar,
        ["currency_premium_collect"] = IAPType.CurrencyPremiumCollect,
        ["mixed_collect"] = IAPType.MixedCollect,
        ["mixed_ascend"] = IAPType.MixedAscend,
        ["mixed_guild"] = IAPType.MixedGuild,
        ["double_pack"] = IAPType.DoublePack,
        ["mythical_pack_collect"] = IAPType.MythicPackCollect,
        ["mythical_pack_premium"] = IAPType.MythicPackPremium,
    };

    private static IAPContainer? instance;

    /// <summary>All packs except those with only diamonds, in the order of the table.</summary>
    public List<IAPData> starterPacks = [];

    /// <summary>The diamonds of the shop, the fewest first.</summary>
    public List<IAPData> normal = [];

    private IAPContainer()
    {
        delivered = "iaps2";
        contentName = TableOfVersion("iaps", delivered, "iaps3");
    }

    public static IAPContainer Instance => Loaded(instance ??= new IAPContainer());

    /// <summary>The remote configuration chooses among three catalogues.</summary>
    public static string TableOfVersion(string first, string second, string third) =>
        RemoteConfig.TryGetDouble("iapVersion", out double version) ? Math.Truncate(version) switch
        {
            1.0 => second,
            2.0 => third,
            _ => first,
        }
        : second;

    public static IAPType ParseType(string keyword) => types.GetValueOrDefault(keyword);

    /// <summary>Reads numbers that are separated by semicolons. A part that isn't a number counts as 0.</summary>
    public static void ParseAmount(IAPData pack, string text)
    {
        foreach (string piece in text.Split(';'))
            pack.amount.Add(float.TryParse(piece, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number) ? number : 0f);
    }

    public IAPData? GetIAP(string id) => Find(normal, id) ?? Find(starterPacks, id);

    public float GetPrice(string id) => GetIAP(id)?.price ?? 0f;

    public bool IsStarterPack(string id) => starterPacks.Exists(pack => pack.iapID == id);

    public IAPData? GetNormalIAP(int index) => index >= 0 && index < normal.Count ? normal[index] : null;

    public string GetNormalProductID(int index) => GetNormalIAP(index)?.iapID ?? "";

    public int GetNormalIAPSCount() => normal.Count;

    public int GetStarterPackCount() => starterPacks.Count;

    public IAPData? GetStarterPackIAP(int id) => starterPacks.Find(pack => pack.id == id);

    /// <summary>The product id of the double pack that contains a pack, or "" if there is none.</summary>
    public string GetIapIdIfDoublePack(string id)
    {
        if (starterPacks.Find(pack => pack.iapID == id) is not { } half)
            return "";
        return starterPacks.Find(pack => pack.type == IAPType.DoublePack && (pack.Whole(0) == half.id || pack.Whole(1) == half.id))?.iapID ?? "";
    }

    /// <summary>The offers call this every second, so it must not allocate memory.</summary>
    private static IAPData? Find(List<IAPData> packs, string id)
    {
        foreach (IAPData pack in packs)
        {
            if (pack.iapID == id)
                return pack;
        }
        return null;
    }

    protected override void ReadRow(Cells row)
    {
        var pack = new IAPData
        {
            id = row.Int(0),
            name = row.Text(1),
            description = row.Text(2),
            iapID = row.Text(3),
            type = ParseType(row.Text(4)),
            price = float.TryParse(row.Text(6), NumberStyles.Float, CultureInfo.InvariantCulture, out float price) ? price : 0f,
            consumable = row.Text(8) != "0",
        };
        ParseAmount(pack, row.Text(5));
        (pack.type == IAPType.CurrencyPremium ? normal : starterPacks).Add(pack);
    }
}
