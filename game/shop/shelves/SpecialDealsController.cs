using System;
using Engine;

/// <summary>The top shelf, with the current offer. The offer for new players has its own object.</summary>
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
        // Reading this starts the next offer when the time is over. That must happen even while the shop is closed.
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
