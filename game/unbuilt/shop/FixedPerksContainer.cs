/// <summary>The boosts that shop packs hold; there are none yet.</summary>
public sealed class FixedPerksContainer
{
    private static FixedPerksContainer? instance;

    public static FixedPerksContainer Instance => instance ??= new FixedPerksContainer();

    public void Load()
    {
    }
}
