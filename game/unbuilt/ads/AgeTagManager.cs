namespace Quorvi.Ads;

/// <summary>Which ads suit the player's age; without ads there is nothing to wait for.</summary>
public static class AgeTagManager
{
    public static bool isConfigSet => true;
}
