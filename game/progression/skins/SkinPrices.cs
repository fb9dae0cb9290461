using System.Collections.Generic;
using System.Text.Json;
using Engine;

/// <summary>What the paints of the cars cost, by the remote configuration.</summary>
public sealed class SkinPrices
{
    public const int NotForSale = -1;

    public List<SkinPrice> skins = [];

    private static SkinPrices? read;

    /// <summary>The price of a paint in diamonds: 0 for a car's first paint, <see cref="NotForSale"/> if no price is configured.</summary>
    public static int Of(int carId, int skinId)
    {
        if (skinId == 0)
            return 0;
        read ??= Read();
        List<int>? prices = read.skins.Find(car => car.carId == carId)?.decalPrices;
        return prices != null && skinId > 0 && skinId <= prices.Count && prices[skinId - 1] >= 0 ? prices[skinId - 1] : NotForSale;
    }

    /// <summary>If the configuration can't be read, the built-in prices are used.</summary>
    private static SkinPrices Read()
    {
        try
        {
            if (!string.IsNullOrEmpty(FirebaseRemoteHelper.CarSkinsPrices) && Parse(FirebaseRemoteHelper.CarSkinsPrices) is { } told)
                return told;
        }
        catch (JsonException e)
        {
            Log.Warn($"Remote configuration, SkinPrices: {e.Message}");
        }
        return SpareAssets.Read("documents/SkinsPricesConfigDefault.json", Parse) ?? new SkinPrices();
    }

    private static SkinPrices? Parse(string text) => JsonSerializer.Deserialize(text, ConfigJson.Default.SkinPrices);
}

/// <summary>The prices of one car's paints, from the second on.</summary>
public sealed class SkinPrice
{
    public int carId;
    public List<int> decalPrices = [];
}
