/// <summary>The table of consumable boosts; there are none yet.</summary>
public sealed class PerkContainer
{
    private static PerkContainer? instance;

    public static PerkContainer Instance => instance ??= new PerkContainer();

    public void Load()
    {
    }

    public PerkData? GetPerkData(PerkType type) => null;

    public float GetAmount(PerkType type) => 0f;

    public float GetCost(PerkType type) => 0f;
}
