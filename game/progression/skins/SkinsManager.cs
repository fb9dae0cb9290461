using System.Globalization;
using Engine;

/// <summary>Which skins (paints) the player has, and which one each car wears.</summary>
public static class SkinsManager
{
    public static int GetCurrentSkin(int carId) => PlayerPrefsController.GetInt(Worn(carId), 0);

    /// <summary>Whether the player has the paint. They have the first paint of every car from the beginning.</summary>
    public static bool IsSkinUnlocked(int carId, int skinId) => PlayerPrefsController.GetBool(Owned(carId, skinId), skinId == 0);

    /// <summary>The price in diamonds, or <see cref="SkinPrices.NotForSale"/> if the paint can't be bought.</summary>
    public static int GetSkinPrice(int carId, int skinId) => SkinPrices.Of(carId, skinId);

    public static bool CanUnlockSkin(int carId, int skinId) =>
        GetSkinPrice(carId, skinId) is >= 0 and int price
        && CarManager.Instance.IsCarUnlock(carId)
        && PlayerAmountController.Instance.PremiumAmount >= price;

    /// <summary>Notes that the player has the paint. The caller must have taken the price.</summary>
    public static void UnlockSkin(int carId, int skinId)
    {
        DailyChallengeController.AddProgress(ChallengeType.buy_decal, 1);
        PlayerPrefsController.SetBool(Owned(carId, skinId), true);
    }

    public static void SetCurrentSkin(int carId, int skinId)
    {
        DailyChallengeController.AddProgress(ChallengeType.change_decal, 1);
        PlayerPrefsController.SetInt(Worn(carId), skinId);
        if (carId == CarManager.Instance.GetCurrentCarID())
            GarageButtonView.instance?.SetCarIcon(carId);
        World.One<GameController>()?.UpdateFirebaseUserData();
    }

    internal static string Worn(int carId) => carId.ToString(CultureInfo.InvariantCulture) + "_skin";

    private static string Owned(int carId, int skinId) => string.Create(CultureInfo.InvariantCulture, $"{carId}_skin_{skinId}");
}
