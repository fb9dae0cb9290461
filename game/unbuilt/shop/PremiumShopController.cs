using System;
using Engine;

/// <summary>The premium shop; there is none yet.</summary>
public sealed class PremiumShopController : Component
{
    /// <summary>Shows the blueprints that the shop has given.</summary>
    public CardBoxController? blueprintPackBoxAnimation;

    /// <summary>The shop opens.</summary>
    public static event Action? ShowAction
    {
        add { }
        remove { }
    }

    public static PremiumShopController? instance => null;

    public static bool freeBlueprintUnlocked => false;

    /// <summary>Seconds between two free packs of blueprints.</summary>
    public static int freeBlueprintTimeToAdd => 360;

    /// <summary>Ticks of the moment at which the next free pack is there.</summary>
    public static long freeBlueprintUnlocksTime { get; set; }

    public bool isShow => false;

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
