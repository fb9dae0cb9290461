using System;
using Engine;

/// <summary>The top shelf, with the offer of the moment. The one for new players looks no different, but has its own place.</summary>
public sealed class SpecialDealsController : PremiumShopGroup
{
    public SpecialDealItem welcomeOffer = null!;
    public SpecialDealItem specialOffer = null!;

    public static SpecialDealsController? instance => World.One<SpecialDealsController>();

    public static string TimeLeft => TimeText.DaysAndClock(TimeSpan.FromTicks(WelcomePackConditions.timeToFinishPack).TotalSeconds);

    public void Fill()
    {
        welcomeOffer = SpecialDealItem.Create(Transform, "WelcomeOffer");
        specialOffer = SpecialDealItem.Create(Transform, "SpecialOffer");
    }

    public override void Refresh() => Show(welcomeOffer, specialOffer);

    public override void UpdateTimer()
    {
        // Asked for even while nobody looks: the next offer comes when its time has come.
        _ = WelcomePackConditions.timeToFinishPack;
        if (welcomeOffer.Object.ActiveInTree)
            welcomeOffer.UpdateTimer(TimeLeft);
        if (specialOffer.Object.ActiveInTree)
            specialOffer.UpdateTimer(TimeLeft);
    }

    internal static void Show(SpecialDealItem welcome, SpecialDealItem special)
    {
        bool isWelcome = WelcomePackConditions.actualPackId == 0;
        bool isThere = WelcomePackConditions.GetActualPack() != null;
        welcome.Object.Active = isWelcome && isThere;
        special.Object.Active = !isWelcome && isThere;
        if (isThere)
            (isWelcome ? welcome : special).RefreshPack();
    }
}
