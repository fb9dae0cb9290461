using Engine;

/// <summary>The shop of card boxes; there is none yet.</summary>
public sealed class CardsMenuController : Component
{
    public static CardsMenuController? instance => World.One<CardsMenuController>();

    public void Show()
    {
    }

    public void Close()
    {
    }

    public void Init()
    {
    }

    public void RefreshBuyButtons()
    {
    }
}
