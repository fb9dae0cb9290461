using Engine;

/// <summary>Offers for new players; there are none yet.</summary>
public sealed class StarterPackManager : Component
{
    public static void ShowLastPack(bool forced)
    {
    }

    public static void ShowPack(int index)
    {
    }

    public void Init()
    {
    }
}
