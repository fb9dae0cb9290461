namespace Balance;

/// <summary>Collects trophies and rewards on the road, and gets card boxes, blueprints and cars in the menus.</summary>
public sealed class Collector(Purse purse)
{
    /// <summary>Until the first ascend, the player ignores the shop for this many seconds after opening the game.</summary>
    private const double FirstShopping = 10 * 60;

    private const int Tiers = 4;

    /// <summary>Diamonds that the player keeps for changing the car.</summary>
    private const double Savings = 100;

    /// <summary>The distance at which the player takes a trophy.</summary>
    private const float Reach = 12f;

    /// <summary>The distance at which the player notices and taps a reward at the roadside.</summary>
    private const float Sight = 60f;

    public static bool KnowsShop(double time) => time >= FirstShopping || PlayerDataController.AscendsCount > 0;

    /// <summary>Collects trophies and roadside rewards that are near. Called in every frame for a player who taps.</summary>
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

    /// <summary>Called whenever the player looks at the menus.</summary>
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

    /// <summary>Buys diamonds with the play budget, then blueprints with the diamonds.</summary>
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
        // Do this first, because the random packs below use up the diamonds.
        if (Experience.IsVeteran)
            FinishCars(pack.hardCost);
        while (pack.hardCost > 0 && CanSpend(pack.hardCost))
        {
            purse.Pay(pack.hardCost);
            CarBlueprintsController.Instance.Draw(tier, pack.blueprintCount);
        }
    }

    /// <summary>Buys blueprints for cars that still need some.</summary>
    /// <param name="priceOfPack">The price of a pack of random blueprints.</param>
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

    /// <summary>The lowest tier with a car that the player doesn't have yet. Packs of higher tiers cost more.</summary>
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
        // Blueprints won elsewhere wait in the free pack, too. This player overlooks them until the first ascend.
        if (Experience.IsVeteran)
        {
            amount += BlueprintsPacksController.blueprintsToCollect;
            BlueprintsPacksController.blueprintsToCollect = 0;
        }
        CarBlueprintsController.Instance.Draw(0, amount);
    }

    /// <summary>Veterans save up for the most expensive box: it has rarer cards at the same price per card.</summary>
    private static void OpenBoxes()
    {
        PlayerAmountController wallet = PlayerAmountController.Instance;
        BoxType type = Experience.IsVeteran ? BoxType.Diamond : BoxType.Iron;
        BigNumber price = BoxesContainer.Instance.GetBox(type).collectCost;
        for (; wallet.CollectAmount >= price; wallet.CollectAmount -= price)
            BoxManager.Instance.AddCardsToAlbums(BoxManager.Instance.RandCardsFromBox(type));
    }

    /// <summary>Unlocks each car whose blueprints are complete, and changes to the strongest as soon as the change can be paid for.</summary>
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
