/// <summary>The downloaded product catalogue; until there are products nothing of it is kept.</summary>
public static class IAPDataManager
{
    public static string GetOriginalHashString() => "";

    public static void SetOriginalHashString(string hash)
    {
    }

    /// <summary>Leaves out what the built-in catalogue has.</summary>
    public static string RemoveDuplicatesIAPs(string text) => text;
}
