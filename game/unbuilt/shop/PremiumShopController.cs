using Engine;

/// <summary>The premium shop; there is none yet.</summary>
public sealed class PremiumShopController : Component
{
    public static PremiumShopController? instance => null;

    public void Show()
    {
    }

    public void Close(bool leavesBackQueue)
    {
    }

    public void ShowWelcomePackPopOnGameStart()
    {
    }
}
