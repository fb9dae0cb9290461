/// <summary>The table of consumable boosts; there are none yet.</summary>
public sealed class PerkContainer
{
    private static PerkContainer? instance;

    public static PerkContainer Instance => instance ??= new PerkContainer();

    public void Load()
    {
    }
}
