/// <summary>What the race earns while the player is away; nothing yet.</summary>
public static class AddSoftFromOff
{
    public static void AddOfflineSoft(bool canShowWelcomePack)
    {
    }

    public static void SaveOpponentInfo()
    {
    }

    /// <summary>The earnings after some seconds away, as the player reads them.</summary>
    public static string GetOfflineSoftAfterSecounds(double seconds) => "0";
}
