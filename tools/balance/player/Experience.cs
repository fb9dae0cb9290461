namespace Balance;

/// <summary>What the simulated player has learnt. After the first ascend, the player knows which purchases pay off.</summary>
public static class Experience
{
    public static bool IsVeteran => PlayerDataController.AscendsCount > 0;
}
