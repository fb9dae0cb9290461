/// <summary>The skins of the cars; every car wears its first one as yet.</summary>
public static class SkinsManager
{
    public static int GetCurrentSkin(int carId) => 0;
}
