using Engine;

/// <summary>The shop of card boxes; there is none yet.</summary>
public sealed class CardsMenuController : Component
{
    public void Init()
    {
    }
}
