/*
 * Plays the garage through its buttons in a running race, and checks that the wallet, the managers
 * and the car on the road agree. Tests usually give blueprints or diamonds directly, select a car
 * with Open and click by name with Press. Both helpers then let the game run for a moment, so that
 * the garage can react and move. Drive joins these steps into the whole way from owned blueprints
 * to a car on the road, which AssertDrives confirms.
 */
using System;
using System.Linq;
using System.Numerics;
using Engine;
using Engine.Tests;
using Quorvi.Localization;
using Xunit;

namespace Game.Tests;

/// <summary>The garage as a player uses it, and what its cars do on the road.</summary>
public sealed class GarageTests : RaceTest
{
    /// <summary>
    /// These are ids in the table of cars. The tests rely on the Kettle being a special car, whose
    /// blueprints are not for sale, and on the Prism's being for sale.
    /// </summary>
    private const int Breeze = 6;
    private const int Kettle = 7;
    private const int Prism = 12;
    private const int NightHeron = 13;

    private static CarManager Cars => CarManager.Instance;

    private static GarageController Garage => GUIController.instance.garage;

    private static CarContainer Table => CarContainer.Instance;

    private static double Diamonds
    {
        get => PlayerAmountController.Instance.PremiumAmount.GetValue();
        set => PlayerAmountController.Instance.PremiumAmount = value;
    }

    /// <summary>
    /// Fails if there is no button of this name, so a test cannot pass on a missing label.
    /// </summary>
    private static string Shown(string name) => Button.Find(name)!.Object.Need<ActionButton>().Label.Text;

    [Fact]
    public void TheGarageStaysVisibleIfItOpensWhileItStillCloses()
    {
        OpenRace();
        Garage.Show(force: true);
        Garage.Close();
        // After 0.1 seconds the closing is still under way. The second Show has to win over it, or
        // the end of the closing would hide the open garage.
        Headless.Run(0.1);
        Garage.Show(force: true);
        Headless.Run(1);
        Assert.Equal((true, true), (Garage.isOpened, Garage.Exit.Object.ActiveInTree));
    }

    [Fact]
    public void CarsAreCollectedAndDrivenAndEachBonusArrivesWhereItActs()
    {
        OpenRace();
        // The cars get fixed bonuses for this test, so that designers can change the table.
        Table.GetCar(Prism)!.bonus = [new(CarBonusType.BonusCollectCurrency, 2.5f), new(CarBonusType.Performance, 3.6f), new(CarBonusType.bonusCash, 0.4f)];
        Table.GetCar(Breeze)!.bonus = [new(CarBonusType.LongerSkillDuration, 0.5f), new(CarBonusType.Performance, 2f), new(CarBonusType.skillCooldown, 0.1f)];
        Table.GetBonus(NightHeron)[0] = new CarData.BonusData(CarBonusType.bonusCredits, 0.6f);
        Table.GetStarBonus(Prism)[0] = Table.GetStarBonus(Prism)[0] with { Type = CarBonusType.IdleGold, Value = 4f };
        SetStrength(10);
        Assert.Equal((10.0, 100.0, 1f, 100.0), Road());
        // This covers the car and its first star, which Drive buys with two presses.
        Cars.AddBlueprints(Prism, Table.GetBlueprint(Prism) + Table.GetStarBonus(Prism)[0].BlueprintAmount);
        Drive(Prism, stars: 1);
        // Strength is 10 * 3.6 and cash is 100 * 1.4. The star's 4 multiplies only the 100 earned
        // while away.
        Assert.Equal((36.0, 140.0, 2.5f, 400.0), Road());

        Cars.AddBlueprints(Breeze, Table.GetBlueprint(Breeze));
        (float seconds, float pause) = (Race.skills[0].GetMaxDurationTime(), Race.skills[0].GetMaxCooldownTime());
        Drive(Breeze);
        Assert.Equal((seconds * 1.5f, pause * 0.9f), (Race.skills[0].GetMaxDurationTime(), Race.skills[0].GetMaxCooldownTime()));

        Cars.AddBlueprints(NightHeron, Table.GetBlueprint(NightHeron));
        double ascend = AscendManager.CalculateAscendRewardByStages(50).GetValue();
        Drive(NightHeron);
        Assert.Equal(ascend * 1.6, AscendManager.CalculateAscendRewardByStages(50).GetValue(), 0.01);

        GameController before = Race;
        AscendManager.ASCEND_RESET();
        // An ascend replaces the race. The old controller has to be gone first, because a search
        // could otherwise find it and the checks below would look at the wrong race.
        RunUntil(() => !Life.Alive(before) && World.One<GameController>() != null && GameManager.initDone, 20);
        Headless.Run(1);
        // Drive used up its key, so this one comes from the ascend.
        Assert.Equal(1, PerkManager.Instance.GetCount(PerkType.CarChange));
        AssertDrives(NightHeron);
        RestartApp();
        AssertDrives(NightHeron);
        // The count of three covers the cars driven here, not the one that the player starts with.
        Assert.Equal((1, true, 3), (Cars.StarsUnlocked(Prism), Cars.IsCarUnlock(Breeze), Cars.GetUnlockCarsCount()));

        static (double Strength, double Cash, float Collect, double Away) Road() => (
            PlayerGearScoreController.GetForcedTotalGearScore().GetValue(),
            GameManager.WithCashBonuses(100).GetValue(),
            GameManager.CollectForBoss(1, 1),
            AddSoftFromOff.GetBonusCash(10f, 1f, 10).GetValue());
    }

    [Fact]
    public void DiamondsBuyMissingBlueprintsButNotThoseOfASpecialCar()
    {
        OpenRace();
        Open(Prism);
        int needs = Table.GetBlueprint(Prism);
        // Four blueprints are missing, so the price is four times the cost of one.
        double price = Table.GetCost(Prism).GetValue() * 4;
        Cars.AddBlueprints(Prism, needs - 4);
        Diamonds = price - 1;
        Press("BuyBlueprints");
        Assert.False(GUIController.instance.yesNoPopup.isActive);
        Diamonds = price;
        Press("BuyBlueprints");
        Press("YesNoYes");
        // Diamonds only fill up the blueprints. Unlocking the car takes another press of the same
        // button, which then asks nothing.
        Assert.Equal((0.0, needs, false), (Diamonds, Cars.GetBlueprints(Prism), Cars.IsCarUnlock(Prism)));
        Press("BuyBlueprints");
        Assert.True(Cars.IsCarUnlock(Prism));

        Diamonds = 9999;
        Open(Kettle);
        Assert.False(Button.Find("BuyBlueprints")!.Click());
        // The button already refuses the click. Calling the method directly shows that the
        // purchase itself is refused too.
        Garage.BuyBlueprints();
        Assert.Equal((9999.0, 0), (Diamonds, Cars.GetBlueprints(Kettle)));
        Cars.AddBlueprints(Kettle, Table.GetBlueprint(Kettle));
        // The blueprints were added without the garage's buttons, so the garage is told to read
        // them again before the press.
        Garage.Refresh();
        Press("BuyBlueprints");
        Assert.True(Cars.IsCarUnlock(Kettle));
    }

    [Fact]
    public void TheGaragesButtonShowsTheCurrentCarInItsPaint()
    {
        OpenRace();
        Cars.AddBlueprints(Breeze, Table.GetBlueprint(Breeze));
        Cars.UnlockCar(Breeze);
        Headless.Run(1);
        Image icon = GarageButtonView.instance!.Object.Need<SideButton>().Icon;
        // Unlocking the Breeze is not enough to change the picture; the first car still drives.
        // The later checks run no frames in between, so the icon must follow each change at once.
        Assert.Same(SkinsSO.Instance.GetCarSprite(0, 0), icon.Picture);
        Cars.SetCurrentCar(Breeze);
        Assert.Same(SkinsSO.Instance.GetCarSprite(Breeze, 0), icon.Picture);
        SkinsManager.SetCurrentSkin(Breeze, 1);
        Assert.Same(SkinsSO.Instance.GetCarSprite(Breeze, 1), icon.Picture);
    }

    [Fact]
    public void WithoutAKeyTheButtonSaysWhereToGetOne()
    {
        OpenRace();
        Cars.AddBlueprints(Breeze, Table.GetBlueprint(Breeze));
        Cars.UnlockCar(Breeze);
        Open(Breeze);
        Assert.Contains(LocalizationManager.GetText("garage_get_key"), Shown("ChangeCar"));
        Press("ChangeCar");
        // The press is accepted but has no effect: the first car stays, and no question appears.
        Assert.Equal(0, Cars.GetCurrentCarID());
        Assert.False(GUIController.instance.yesNoPopup.isActive);
    }

    [Fact]
    public void TheArrowsLeadThroughAllCarsButTheFirstInACircle()
    {
        OpenRace();
        GUIController.instance.ShowGarage();
        Assert.Equal(1, Garage.currentCarNumber);
        Press("BeforeCar");
        int last = CarContainer.Instance.GetCarsCount() - 1;
        Assert.Equal(last, Garage.currentCarNumber);
        // The circle holds the cars 1 to last, so this many presses make one full round and end
        // where they began.
        for (int i = 0; i < last; i++)
            Press("NextCar");
        Assert.Equal(last, Garage.currentCarNumber);
    }

    /// <summary>After an arrow or a drag, the row of all cars stops with a car in the middle.</summary>
    [Fact]
    public void TheRowOfCarsComesToRestAtACar()
    {
        OpenRace();
        Open(Breeze);
        Press("Counter");
        ScrollView row = World.Need<GarageCardsController>().Object.Need<ScrollView>();
        Assert.Equal(Breeze, Middle());
        Press("NextCar");
        Headless.Run(0.3);
        Assert.Equal(Breeze + 1, Middle());
        // Finds a point where a touch really lands on the card, so that the drag starts on a
        // button.
        Assert.True(Pointers.Reaches(Button.Find("Car" + (Breeze + 1))!, out Vector2 at));
        InputFeed.Touch(0, TouchPhase.Began, at);
        Headless.Frames(1);
        for (int i = 1; i <= 10; i++)
        {
            // Ten steps of 19 drag the row 190 to the left, with a frame for each so that the
            // movement is seen as a drag and not as a jump.
            InputFeed.Touch(0, TouchPhase.Moved, at - new Vector2(19f * i, 0f));
            Headless.Frames(1);
        }
        InputFeed.Touch(0, TouchPhase.Ended, at - new Vector2(190f, 0f));
        Headless.Run(0.8);
        Assert.Equal(Breeze + 2, Middle());
        // The drag moves only the row. The selected car is still the one that the arrow chose.
        Assert.Equal(Breeze + 1, Garage.currentCarNumber);

        int Middle()
        {
            // A card counts as being in the middle if it is less than 2 units from the row's
            // centre. Single fails if the row rests between two cards. The result is a place in
            // the show order, which the test compares with car ids, so the two must match for
            // these cars.
            GarageCarCard[] near = [.. World.All<GarageCarCard>(includeInactive: false).Where(card => MathF.Abs(card.Rect.Position.X - row.Rect.Position.X) < 2f)];
            return Assert.Single(near).showOrder;
        }
    }

    [Fact]
    public void TheCarTurnsAgainThoughTheGarageWasClosedWithAFingerOnIt()
    {
        OpenRace();
        Open(Breeze);
        Vector2 middle = new(Screen.Width * 0.5f, Screen.Height * 0.55f);
        // The finger goes down on the car, the back key closes the garage, and the finger lifts
        // only afterwards. If the stage still believed that it was held, the car would not turn by
        // itself at the next opening.
        InputFeed.Touch(0, TouchPhase.Began, middle);
        Headless.Frames(2);
        InputFeed.Press(Key.Back);
        Headless.Run(1);
        InputFeed.Touch(0, TouchPhase.Ended, middle);
        Headless.Frames(2);
        Open(Breeze);
        GarageStage stage = World.Need<GarageStage>();
        float turn = stage.Turn;
        Headless.Run(0.5);
        Assert.NotEqual(turn, stage.Turn);
    }

    [Fact]
    public void TheCelebrationOfANewCarNeverCoversAnotherCar()
    {
        OpenRace();
        Cars.AddBlueprints(Breeze, Table.GetBlueprint(Breeze));
        Open(Breeze);
        Press("BuyBlueprints");
        Press("NextCar");
        // While the celebration is shown, the arrow does not lead away from the new car.
        Assert.Equal((Breeze, 1), (Garage.currentCarNumber, Cheers()));
        Press("Counter");
        // Choosing a card does change the car, and must end the celebration with it. The arrow
        // works again after that.
        Press("Car" + Kettle);
        Assert.Equal((Kettle, 0), (Garage.currentCarNumber, Cheers()));
        Press("NextCar");
        Assert.Equal(Kettle + 1, Garage.currentCarNumber);

        static int Cheers() => World.All<GarageMoment>(includeInactive: false).Count;
    }

    [Fact]
    public void WithoutTheRowOfTheFirstCarTheGarageOpensOnTheNext()
    {
        using var folder = new TempFolder();
        DataFolder.Open(folder.Path);
        string[] table = ContentManager.LoadLines("car_parameters");
        // Replaces the row of car 1 with one that cannot be read. This has to happen before the
        // race opens, so that the garage finds the car missing.
        table[2] = "1\t?";
        Tables.Download("car_parameters", string.Join('\n', table));
        OpenRace();
        GUIController.instance.ShowGarage();
        Assert.Equal(2, Garage.currentCarNumber);
        // Going back from car 2 and forward again crosses the end of the circle, which must skip
        // the gap as well.
        Press("BeforeCar");
        Press("NextCar");
        Assert.Equal(2, Garage.currentCarNumber);
        Assert.Contains("car_parameters", Log.TakeError());
    }

    [Fact]
    public void APaintIsTriedOnBoughtAndWornOnTheRoad()
    {
        OpenRace();
        Cars.AddBlueprints(Breeze, Table.GetBlueprint(Breeze));
        Drive(Breeze);
        Press("Paint");
        // The paint costs 225, so one diamond is missing. It can be tried on but not worn.
        Diamonds = 224;
        Press("Skin2");
        Press("Wear2");
        Assert.Equal((2, 0, false), (SkinsController.instance!.ShownSkin, SkinsManager.GetCurrentSkin(Breeze), SkinsManager.IsSkinUnlocked(Breeze, 2)));
        Garage.CloseTop();
        // Closing the pane takes off a paint that was only tried on.
        Assert.Equal(0, SkinsController.instance.ShownSkin);
        Press("Paint");
        Diamonds = 225;
        Press("Wear2");
        Assert.Equal((0.0, 2, 2), (Diamonds, SkinsManager.GetCurrentSkin(Breeze), Race.playerCar!.carSkinSetter!.currentSkin));
        // The first paint costs nothing, and changing back to it does not lose the one that was
        // bought.
        Press("Wear0");
        Assert.Equal((0.0, 0, true), (Diamonds, SkinsManager.GetCurrentSkin(Breeze), SkinsManager.IsSkinUnlocked(Breeze, 2)));
    }

    /// <summary>
    /// Blueprints that were won elsewhere can be collected while the free pack fills. After the clock was wrong, the player waits no longer
    /// than usual.
    /// </summary>
    [Fact]
    public void TheFreePackFillsWithTimeAndAPaidOneGivesItsTier()
    {
        using var folder = new TempFolder();
        StartApp(folder["player"]);
        int free = BlueprintPacksContainer.Instance.GetPack(0).blueprintCount;
        GUIController.instance.PremiumShopButton();
        Headless.Run(1);
        Press("BuyBlueprintPack0");
        Assert.Equal(free, All());
        Assert.InRange(FreePackTimer.Left.TotalHours, 2.9, 3.0);
        BlueprintsPacksController.blueprintsToCollect = 3;
        long next = PremiumShopController.freeBlueprintUnlocksTime;
        PremiumShopController.instance!.Refresh();
        Press("BuyBlueprintPack0");
        // Collecting the 3 won blueprints leaves the time of the next free pack alone.
        Assert.Equal((free + 3, 0, next), (All(), BlueprintsPacksController.blueprintsToCollect, PremiumShopController.freeBlueprintUnlocksTime));
        PremiumShopController.instance.Refresh();
        Assert.False(Button.Find("BuyBlueprintPack0")!.Click());
        Clock.SetDate(Clock.UtcNow.AddYears(-1));
        // With the clock a year back, the saved time lies far in the future, but the wait is still
        // cut to about 3 hours.
        Assert.InRange(FreePackTimer.Left.TotalHours, 2.9, 3.0);

        Diamonds = 401;
        int best = All(tier: 4);
        Press("BuyBlueprintPack4");
        // The pack costs 500: 401 buy nothing, and 501 leave 1.
        Assert.Equal((401.0, free + 3), (Diamonds, All()));
        Diamonds = 501;
        Press("BuyBlueprintPack4");
        Assert.Equal((1.0, best + 5), (Diamonds, All(tier: 4)));

        static int All(int tier = 0)
        {
            int all = 0;
            // Starts at 1 because the first car keeps no blueprints. Tier 0 stands for cars of all
            // tiers.
            for (int id = 1; id < CarContainer.Instance.GetCarsCount(); id++)
                all += tier == 0 || CarContainer.Instance.GetCarTier(id) == tier ? Cars.GetBlueprints(id) : 0;
            return all;
        }
    }

    /// <summary>Unlocks a car with its blueprints, buys its stars, and switches to it with a key.</summary>
    private static void Drive(int car, int stars = 0)
    {
        // The player must have no key before this, since exactly none may be left at the end. The
        // blueprints for the car and its stars must be there already.
        PerkManager.Instance.Add(PerkType.CarChange, 1);
        Open(car);
        // The first press unlocks the car and each further one buys a star, so stars: 1 takes two
        // presses.
        for (int i = 0; i <= stars; i++)
            Press("BuyBlueprints");
        Press("ChangeCar");
        Press("YesNoYes");
        AssertDrives(car);
        Assert.Equal((0, stars), (PerkManager.Instance.GetCount(PerkType.CarChange), Cars.StarsUnlocked(car)));
        // The counters leave out the first car, hence car - 1. Expecting exactly 1 means that a
        // test can drive a car this way only once.
        Assert.Equal(1, AnalyticsCounters.instance.count_car_id[car - 1]);
    }

    private static void AssertDrives(int car) => Assert.Equal((car, car), (Cars.GetCurrentCarID(), Race.playerCar!.carSkinSetter!.carId));

    private static void Open(int car)
    {
        GUIController.instance.ShowGarage();
        Garage.SetCurrentCar(car, CarContainer.Instance.GetShowOrder(car));
        Headless.Run(0.6);
    }

    private static void Press(string name)
    {
        // Fails if the button is missing or refuses the click. An accepted click may still have no
        // effect, so tests check the outcome themselves.
        Assert.True(Button.Find(name)?.Click(), $"There is no '{name}' to press.");
        Headless.Run(0.3);
    }
}
