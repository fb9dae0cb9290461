using Engine;

/// <summary>Sells a box of cards; there are none yet.</summary>
public sealed class BuyBoxPopup : Component
{
    public void Init(int type)
    {
    }

    public void Show()
    {
    }
}
