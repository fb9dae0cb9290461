using Engine;

/// <summary>Offers for new players; there are none yet.</summary>
public sealed class StarterPackManager : Component
{
    /// <summary>The pack that was shown last; -1 before the first.</summary>
    public static int LoadLastStarterPackIndex() => -1;

    public void Init()
    {
    }

    /// <summary>Shows an offer that waited for this many ascends.</summary>
    public static void TryShowAscendStarterPack()
    {
    }
}
