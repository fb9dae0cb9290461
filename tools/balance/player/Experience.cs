namespace Balance;

/// <summary>The first run is a newcomer's. Whoever has ascended has looked around, and knows what pays.</summary>
public static class Experience
{
    public static bool IsVeteran => PlayerDataController.AscendsCount > 0;
}
