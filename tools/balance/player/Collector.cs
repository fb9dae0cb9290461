namespace Balance;

/// <summary>Takes along what lies beside the road and what the menus give for nothing: trophies, card boxes, blueprints, cars.</summary>
public sealed class Collector(Purse purse)
{
    /// <summary>When somebody first looks into the shop.</summary>
    private const double FirstShopping = 10 * 60;

    private const int Tiers = 4;

    /// <summary>Diamonds that are kept for a change of cars.</summary>
    private const double Savings = 100;

    /// <summary>How near a trophy is when the thumb swipes.</summary>
    private const float Reach = 12f;

    /// <summary>How near something at the roadside is when it is noticed and tapped.</summary>
    private const float Sight = 60f;

    public static bool KnowsShop(double time) => time >= FirstShopping || PlayerDataController.AscendsCount > 0;

    /// <summary>In every frame.</summary>
    public static void LookAtRoad()
    {
        if (Trophy.instance is { hide: false } trophy && Trophy.isActivated && trophy.GetDistance(PlayerCarController.instance.tr.Position) < Reach)
            trophy.Hide(isCollected: true);
        if (TapRewardController.instance is not { } roadside)
            return;
        foreach (TapReward reward in roadside.TapRewards)
        {
            if (reward is { IsActive: true, IsTapped: false } && reward.Transform.Position.Z - PlayerCarController.instance.Transform.Position.Z < Sight)
                roadside.Collect(reward);
        }
    }

    /// <summary>In every look at the menus.</summary>
    public void LookIntoMenus(double time)
    {
        OpenBoxes();
        if (KnowsShop(time))
        {
            FetchFreePack();
            GoShopping();
        }
        ChooseCar();
    }

    /// <summary>Spends the play budget on the most diamonds that it pays for, and those on blueprints.</summary>
    private void GoShopping()
    {
        purse.BookRoad();
        IAPContainer shop = IAPContainer.Instance;
        for (int i = shop.GetNormalIAPSCount() - 1; i >= 0; i--)
        {
            IAPData diamonds = shop.GetNormalIAP(i)!;
            if (PlayBudget.Spend((decimal)diamonds.price))
                diamonds.AddReward();
        }
        purse.Book("play money");
        PlayerAmountController wallet = PlayerAmountController.Instance;
        int tier = NextTier();
        BlueprintPackData pack = BlueprintPacksContainer.Instance.GetPack(tier);
        while (pack.hardCost > 0 && wallet.PremiumAmount >= pack.hardCost + Savings)
        {
            purse.Pay(pack.hardCost);
            CarBlueprintsController.Instance.Draw(tier, pack.blueprintCount);
        }
    }

    /// <summary>The tier of the next car that is still to come; packs of later ones cost more.</summary>
    private static int NextTier()
    {
        CarContainer table = CarContainer.Instance;
        for (int tier = 1; tier < Tiers; tier++)
        {
            for (int id = 1; id < table.GetCarsCount(); id++)
            {
                if (table.GetTierChance(id, tier) > 0 && !CarManager.Instance.IsCarUnlock(id))
                    return tier;
            }
        }
        return Tiers;
    }

    private static void FetchFreePack()
    {
        if (!PremiumShopController.freeBlueprintUnlocked)
            return;
        CarBlueprintsController.Instance.Draw(0, BlueprintPacksContainer.Instance.GetPack(0).blueprintCount);
        FreePackTimer.Restart();
    }

    private static void OpenBoxes()
    {
        PlayerAmountController wallet = PlayerAmountController.Instance;
        BigNumber price = BoxesContainer.Instance.GetBox(BoxType.Iron).collectCost;
        for (; wallet.CollectAmount >= price; wallet.CollectAmount -= price)
            BoxManager.Instance.AddCardsToAlbums(BoxManager.Instance.RandCardsFromBox(BoxType.Iron));
    }

    /// <summary>Fetches each car that is complete, and drives the strongest as soon as there is a key.</summary>
    private void ChooseCar()
    {
        CarManager cars = CarManager.Instance;
        int best = cars.GetCurrentCarID();
        for (int id = 0; id < CarContainer.Instance.GetCarsCount(); id++)
        {
            if (cars.CanUnlockCar(id))
                cars.UnlockCar(id);
            while (cars.CanUnlockStar(id))
                cars.UnlockNextStar(id);
            if (cars.IsCarUnlock(id) && Strength(id) > Strength(best))
                best = id;
        }
        if (best == cars.GetCurrentCarID())
            return;
        BigNumber price = StartParametersContainer.GetInstance().ChangeCarPremiumCost();
        if (PerkManager.Instance.GetCount(PerkType.CarChange) > 0)
            PerkManager.Instance.Use(PerkType.CarChange);
        else if (PlayerAmountController.Instance.PremiumAmount >= price)
            purse.Pay(price);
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
