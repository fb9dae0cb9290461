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
        int tier = NextTier();
        BlueprintPackData pack = BlueprintPacksContainer.Instance.GetPack(tier);
        if (Experience.IsVeteran)
            FinishCars(pack.hardCost);
        while (pack.hardCost > 0 && CanSpend(pack.hardCost))
        {
            purse.Pay(pack.hardCost);
            CarBlueprintsController.Instance.Draw(tier, pack.blueprintCount);
        }
    }

    /// <summary>What leads one car to its next step for certain comes before any luck of the draw: its own pack, and the last blueprints in the garage.</summary>
    private void FinishCars(BigNumber priceOfPack)
    {
        foreach (BlueprintSpecialPack own in BlueprintSpecialPackContainer.Packs)
        {
            if (own.active && CarManager.Instance.MissingBlueprints(own.guaranteeBpId) > 0 && CanSpend(own.hardCost))
            {
                own.Buy();
                purse.NotePaid(own.hardCost);
            }
        }
        for (int id = 1; id < CarContainer.Instance.GetCarsCount(); id++)
        {
            BigNumber price = BlueprintButtonController.PriceOf(id);
            if (price <= 0 || price > priceOfPack || !CanSpend(price))
                continue;
            purse.Pay(price);
            CarManager.Instance.AddBlueprints(id, CarManager.Instance.MissingBlueprints(id));
        }
    }

    private static bool CanSpend(BigNumber price) => PlayerAmountController.Instance.PremiumAmount >= price + Savings;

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
        int amount = 0;
        if (PremiumShopController.freeBlueprintUnlocked)
        {
            amount = BlueprintPacksContainer.Instance.GetPack(0).blueprintCount;
            FreePackTimer.Restart();
        }
        // Blueprints won elsewhere wait in it: newcomers don't look there before it is full.
        if (Experience.IsVeteran)
        {
            amount += BlueprintsPacksController.blueprintsToCollect;
            BlueprintsPacksController.blueprintsToCollect = 0;
        }
        CarBlueprintsController.Instance.Draw(0, amount);
    }

    /// <summary>The dearest box holds the rarest cards for the same price each, but takes some saving.</summary>
    private static void OpenBoxes()
    {
        PlayerAmountController wallet = PlayerAmountController.Instance;
        BoxType type = Experience.IsVeteran ? BoxType.Diamond : BoxType.Iron;
        BigNumber price = BoxesContainer.Instance.GetBox(type).collectCost;
        for (; wallet.CollectAmount >= price; wallet.CollectAmount -= price)
            BoxManager.Instance.AddCardsToAlbums(BoxManager.Instance.RandCardsFromBox(type));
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
