using System;

namespace Balance;

/// <summary>Takes along what lies beside the road and what the menus give for nothing: trophies, card boxes, blueprints, cars.</summary>
public sealed class Collector
{
    /// <summary>When somebody first looks into the shop.</summary>
    private const double FirstPack = 10 * 60;

    /// <summary>How often the free pack of blueprints can be had.</summary>
    private const double PackEvery = 3 * 3600;

    /// <summary>The first pack of blueprints that costs something, as the remote configuration sells it.</summary>
    private const int CheapestPack = 1;
    private const int PackPrice = 200;
    private const int PackSize = 5;

    /// <summary>Diamonds that are kept for a change of cars.</summary>
    private const double Savings = 100;

    /// <summary>How near a trophy is when the thumb swipes.</summary>
    private const float Reach = 12f;

    private double nextPack = FirstPack;

    /// <summary>In every frame.</summary>
    public static void LookAtRoad()
    {
        if (Trophy.instance is { hide: false } trophy && Trophy.isActivated && trophy.GetDistance(PlayerCarController.instance.tr.Position) < Reach)
            trophy.Hide(isCollected: true);
    }

    /// <summary>In every look at the menus.</summary>
    public void LookIntoMenus(double time)
    {
        OpenBoxes();
        if (time >= nextPack)
        {
            nextPack = time + PackEvery;
            for (int i = BlueprintPacksContainer.Instance.GetPack(0).blueprintCount; i > 0; i--)
                CarBlueprintsController.Instance.RandomBlueprintReward();
        }
        if (time >= FirstPack)
            GoShopping();
        ChooseCar();
    }

    /// <summary>Spends the play budget on the most diamonds that it pays for, and those on blueprints.</summary>
    private static void GoShopping()
    {
        IAPContainer shop = IAPContainer.Instance;
        for (int i = shop.GetNormalIAPSCount() - 1; i >= 0; i--)
        {
            IAPData diamonds = shop.GetNormalIAP(i)!;
            if (PlayBudget.Spend((decimal)diamonds.price))
                diamonds.AddReward();
        }
        PlayerAmountController wallet = PlayerAmountController.Instance;
        while (wallet.PremiumAmount >= PackPrice + Savings)
        {
            wallet.PremiumAmount -= PackPrice;
            CarBlueprintsController.Instance.Draw(CheapestPack, PackSize);
        }
    }

    private static void OpenBoxes()
    {
        PlayerAmountController wallet = PlayerAmountController.Instance;
        BigNumber price = BoxesContainer.Instance.GetBox(BoxType.Iron).collectCost;
        if (!(wallet.CollectAmount >= price))
            return;
        wallet.CollectAmount -= price;
        BoxManager.Instance.AddCardsToAlbums(BoxManager.Instance.RandCardsFromBox(BoxType.Iron));
        CardManager album = CardManager.Instance;
        foreach (CardType type in Enum.GetValues<CardType>())
        {
            foreach (int id in album.GetAlbumCards(type))
            {
                while (album.CanUpgradeCard(type, id))
                    album.UpgradeCard(type, id);
            }
        }
        BasicUpgradeParametersManager.UpdateTotalGearScoreFromUpgrades();
    }

    /// <summary>Fetches each car that is complete, and drives the strongest as soon as there is a key.</summary>
    private static void ChooseCar()
    {
        CarManager cars = CarManager.Instance;
        int best = cars.GetCurrentCarID();
        for (int id = 0; id < CarContainer.Instance.GetCarsCount(); id++)
        {
            if (cars.CanUnlockCar(id))
                cars.UnlockCar(id);
            if (cars.IsCarUnlock(id) && Strength(id) > Strength(best))
                best = id;
        }
        if (best == cars.GetCurrentCarID())
            return;
        BigNumber price = StartParametersContainer.GetInstance().ChangeCarPremiumCost();
        if (PerkManager.Instance.GetCount(PerkType.CarChange) > 0)
            PerkManager.Instance.Use(PerkType.CarChange);
        else if (PlayerAmountController.Instance.PremiumAmount >= price)
            PlayerAmountController.Instance.PremiumAmount -= price;
        else
            return;
        cars.SetCurrentCar(best);
    }

    private static float Strength(int car)
    {
        foreach (CarData.BonusData bonus in CarContainer.Instance.GetBonus(car))
        {
            if (bonus.Type == CarBonusType.Performance)
                return bonus.Value;
        }
        return 1f;
    }
}
