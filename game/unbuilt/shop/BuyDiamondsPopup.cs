using Engine;

/// <summary>Offers the diamonds that the player lacks for something; none are sold yet.</summary>
public sealed class BuyDiamondsPopup : Component
{
    public void Show(float requiredDiamonds)
    {
    }
}
