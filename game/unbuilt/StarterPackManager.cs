using Engine;

/// <summary>Offers for new players; there are none yet.</summary>
public sealed class StarterPackManager : Component
{
    public void Init()
    {
    }
}
