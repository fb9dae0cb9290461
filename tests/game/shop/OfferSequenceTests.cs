using System.Collections.Generic;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>The offer on top of the shop: the welcome first, then one after the other, and better ones with better cars.</summary>
public class OfferSequenceTests : RaceTest
{
    [Fact]
    public void TheSequenceGoesRoundAndACarOfANewTierBringsItsOffersAtOnce()
    {
        OpenRace();
        Headless.Run(1);
        Assert.Equal((0, true), (WelcomePackConditions.actualPackId, WelcomePackConditions.welcomePackShowed));
        List<int> rows = [];
        for (int i = 0; i < 10; i++)
            rows.Add(Next());
        // The first of the cheap ones is new at once, as nothing was reached before.
        Assert.Equal([1, 2, 3, 4, 5, 6, 1, 2, 3, 4], rows);
        CarManager.Instance.UnlockCar(5);
        Assert.Equal((10, 11, 1), (Next(), Next(), Next()));
        Assert.Equal(2, WelcomePackConditions.maxPackShowed);
    }

    [Fact]
    public void AnOfferOfTheStartWaitsForNobodyWhereItIsSwitchedOff()
    {
        OpenRace();
        Assert.False(GUIController.instance.welcomePackPopup!.isActive);
        Assert.True(WelcomePackPopup.isShowed);
        FirebaseRemoteHelper.packsPopupConfig = new PacksPopupConfig { WelcomePackShow = true };
        for (int i = 0; i < 2; i++)
        {
            PremiumShopController.ShowWelcomePackPopOnGameStart();
            Headless.Run(2);
            Assert.Equal(i == 0, GUIController.instance.welcomePackPopup.isActive);
            GUIController.instance.CloseAllWindows();
            Headless.Run(1);
        }
    }

    private static int Next()
    {
        Clock.SetDate(new System.DateTime(WelcomePackConditions.packFinishTime).AddSeconds(1));
        Headless.Run(2);
        return WelcomePackConditions.actualPackId;
    }
}
