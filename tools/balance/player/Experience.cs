namespace Balance;

/// <summary>What the simulated player knows: little in the first run, and after the first ascend which purchases pay off.</summary>
public static class Experience
{
    public static bool IsVeteran => PlayerDataController.AscendsCount > 0;
}
