/// <summary>The seasonal pack; there is none yet.</summary>
public static class ChristmasPackController
{
    public static void RefreshPackButton()
    {
    }
}
