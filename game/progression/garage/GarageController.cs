/*
 * Runs the garage around one shared state: currentCarNumber and currentCarShowOrder name the car
 * on show, and the buttons' actions read them instead of taking a car. Show, the arrows and the
 * cards go through SetCurrentCar, which stores both, changes the stage and calls Refresh. Buying
 * and changing cars alter the data of the managers first and then call Refresh to redraw it. The
 * two actions that a question popup can run check their conditions again, because they run later
 * than the question was asked.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using Engine;
using Quorvi.Localization;

/// <summary>The garage shows one car at a time, with its bonuses, stars and blueprints.</summary>
public sealed partial class GarageController : Pane
{
    /// <summary>The name under which the guild's data holds a member's car.</summary>
    public const string playerCarKey = "playerCar";

    public int currentCarNumber;
    /// <summary>
    /// The car's place in the row, from 1 to GetCarsCount() - 1, not its id. It has to change
    /// together with the id, as Browse and the cards start from it.
    /// </summary>
    public int currentCarShowOrder;
    public Garage stage = null!;
    public CarNotificationController notifications = null!;
    public BlueprintButtonController blueprintButton = null!;
    public GarageLockerController locker = null!;
    public GarageProgressBar garageProgress = null!;
    public CarBonusView[] baseBonuses = [];
    public CarBonusView[] starBonuses = [];
    public ActionButton changeCarButton = null!;

    public static GarageController? instance => World.One<GarageController>();

    /// <summary>Whether the blueprint button sells the missing blueprints. If not, it only explains how to get them.</summary>
    public static bool useOldBuyButton => RemoteConfig.TryGetBoolean("info_blueprints", out bool sells) ? sells : true;

    public bool isOpened => isActive;

    private static CarManager Cars => CarManager.Instance;

    private static CarContainer Table => CarContainer.Instance;

    private static int Keys => PerkManager.Instance.GetCount(PerkType.CarChange);

    /// <summary>Opens the garage with the player's current car, or with car 1 if the player drives car 0.</summary>
    public void Show(bool force)
    {
        if (isActive || !Table.HasCarsToWin())
            return;
        FitWindow();
        // Has to run before SetCurrentCar, since Garage.SetCar does nothing while there is no
        // stage.
        stage.Show();
        int car = Math.Max(Cars.GetCurrentCarID(), 1);
        // If the table doesn't know the car, takes the first one in show order that it knows.
        for (int order = 1; Table.GetCar(car) == null && order < Table.GetCarsCount(); order++)
            car = Table.GetIDByOrder(order);
        // Makes SetCurrentCar treat the car as another one even if it was the last one shown;
        // otherwise it wouldn't be put on the turntable again.
        currentCarNumber = 0;
        Open(force);
        // Refresh, called in here, reads the car's mark before the next line removes it, so the
        // dot stays visible until the following Refresh.
        SetCurrentCar(car, Table.GetShowOrder(car));
        CarNotificationController.RemoveNotification(car);
    }

    public override void Close()
    {
        skins.Close();
        Leave();
    }

    /// <summary>Called by the cross: closes the topmost panel of the paint shop, or the garage if no such panel is open.</summary>
    public void CloseTop()
    {
        if (!skins.CloseTop())
            Close();
    }

    public void NextCar()
    {
        // Changes currentCarNumber, so the mark removed next is that of the car arrived at, after
        // Refresh has drawn its dot.
        Browse(1);
        CarNotificationController.RemoveNotification(currentCarNumber);
    }

    public void BeforeCar() => Browse(-1);

    public void SetCurrentCar(int id, int showOrder)
    {
        bool isOther = id != currentCarNumber;
        currentCarNumber = id;
        currentCarShowOrder = showOrder;
        // For the same car, only the display is renewed: the car doesn't land again, and a running
        // celebration goes on.
        if (isOther)
        {
            moment.End();
            stage.SetCar(id);
        }
        Refresh();
        cards.Follow();
        PrepareNeighbours();
    }

    /// <summary>Updates everything that the garage shows about the car.</summary>
    public void Refresh()
    {
        int id = currentCarNumber;
        int stars = Cars.StarsUnlocked(id);
        garageProgress.SetProgressBar();
        garageProgress.SetText();
        // Place 0 isn't counted: with 21 entries, the counter ends at 20.
        counter.Text = string.Create(CultureInfo.CurrentCulture, $"<icon=garage> {currentCarShowOrder} / {Table.GetCarsCount() - 1}");
        carName.Text = Table.TitleOf(id);
        reason.Text = LocalizationManager.Get(string.Create(CultureInfo.InvariantCulture, $"garage_car_reason{id}"))?.Text ?? "";
        tier.Text = LocalizationManager.GetText("garage_tier", NumberText.Of(Table.GetCarTier(id)));
        carStars.Earned = stars;
        for (int i = 0; i < baseBonuses.Length; i++)
            baseBonuses[i].Init(Table.GetBonus(id)[i].Type, Table.GetBonus(id)[i].Value);
        for (int i = 0; i < starBonuses.Length; i++)
        {
            CarData.StarBonusData star = Table.GetStarBonus(id)[i];
            starBonuses[i].Init(star.Type, star.Value, star.BlueprintAmount);
            // Init has just drawn the row as open, so the lock must come after it. With 1 star,
            // row 0 stays open and rows 1 and 2 get the padlock.
            if (i >= stars)
                starBonuses[i].LockBonus();
        }
        // Decides whether the blueprint button is visible, which the width of the other button
        // depends on.
        blueprintButton.SetBlueprintsButton(id);
        // For a complete car there is no blueprint button, so this button fills the whole line.
        changeCarButton.Held(Align.TopLeft, 18f, 222f, blueprintButton.button.Object.Active ? 246f : 504f, 56f);
        locker.Refresh(id);
        RefreshChangeButton();
        news.Object.Active = CarNotificationController.HasNotification(id);
        notifications.Refresh();
    }

    /// <summary>Unlocks the car or its next star. If blueprints are missing for that, offers them or explains how to get them.</summary>
    public void BuyBlueprints()
    {
        int id = currentCarNumber;
        // The two unlocks come first, so that a special car with enough blueprints isn't stopped
        // by the return below.
        if (Cars.CanUnlockCar(id))
            Unlock(id);
        else if (Cars.CanUnlockStar(id))
            RaiseStar(id);
        else if (Table.IsSpecialCar(id) || Table.GetMaxBlueprints(id) == 0)
            return;
        else if (!useOldBuyButton)
            GUIController.instance.garageInfo.Show();
        else
            OfferBlueprints(id);
    }

    /// <summary>Buys the missing blueprints. To unlock the car or the star with them, the player presses the button again.</summary>
    public void BuyBlueprintsAction()
    {
        int id = currentCarNumber;
        BigNumber price = BlueprintButtonController.PriceOf(id);
        int missing = Math.Max(0, Cars.MissingBlueprints(id));
        PlayerAmountController wallet = PlayerAmountController.Instance;
        // Checked again, since the balance and the blueprints can have changed while the question
        // was open.
        if (missing == 0 || wallet.PremiumAmount < price)
            return;
        // Logged before AddBlueprints, so that the event holds the number owned before the
        // purchase.
        Log("car_unlock_hard", id, new EventParameter("car_unlock_blueprints", (long)Cars.GetBlueprints(id)));
        wallet.PremiumAmount -= price;
        Cars.AddBlueprints(id, missing);
        Refresh();
    }

    /// <summary>Changes to the car that is shown, which costs a key. Without a key, opens the shop.</summary>
    public void ChangeCar()
    {
        int id = currentCarNumber;
        if (id != Cars.GetCurrentCarID() && Cars.IsCarUnlock(id))
        {
            if (Keys == 0)
                FindKey();
            else if (TutorialController.IsIn(TutorialType.Cars))
                SetCurrentCarAction();
            else
                GUIController.instance.yesNoPopup.Ask(LocalizationManager.GetText("garage_drive_question", carName.Text), SetCurrentCarAction);
        }
        Refresh();
    }

    public void SetCurrentCarAction()
    {
        int id = currentCarNumber;
        // Guards the key: a second call for the same car finds it to be the current one and stops
        // before Use.
        if (Keys == 0 || id == Cars.GetCurrentCarID() || !Cars.IsCarUnlock(id))
            return;
        Cars.SetCurrentCar(id);
        PerkManager.Instance.Use(PerkType.CarChange);
        // Comes after both changes, so that the new car and the spent key are saved together.
        PlayerPrefsController.SaveAll();
        DailyChallengeController.AddProgress(ChallengeType.car_change, 1);
        if (GuildManager.MyGuildData is { IsMember: true })
            GuildManager.UpdatePlayerData(new Dictionary<string, string> { [playerCarKey] = id.ToString(CultureInfo.InvariantCulture) }, null, null);
        GameController.Instance.playerCar?.SpawnCar(OpponentCarContainer.Instance.GetCarColor(id), id);
        Events.Log("change_car_key", LogTo.Both, [new EventParameter("car_id", (long)id)]);
        // Passes 0 for car 1, while car_id on the next line takes the id itself.
        AnalyticsCounters.instance.IncreaseCountCarId(id - 1);
        AnalyticsCounters.instance.car_id = id;
        TaskTutorialController.instance?.SetTaskProgress(TaskProgressType.ChangeCar);
        Sounds.Play("gear_up");
        stage.Leap(0.9);
        Refresh();
    }

    /// <summary>Adds one blueprint to the car that is shown.</summary>
    public void PlayCarAnim()
    {
        Cars.AddBlueprints(currentCarNumber, 1);
        Refresh();
    }

    protected override void OnResized() => FitWindow();

    protected override void OnGone()
    {
        stage.Close();
        // Makes the row destroy its cards in OnDisabled, and start hidden the next time.
        cards.Object.Active = false;
    }

    private static void Log(string name, int car, EventParameter more) =>
        Events.Log(name, LogTo.Both, [new EventParameter("car_id", (long)car), more]);

    /// <summary>Shows the next or the previous car. Does nothing while a new car is being celebrated.</summary>
    private void Browse(int step)
    {
        if (moment.IsForCar)
            return;
        int places = Table.GetCarsCount() - 1;
        int order = currentCarShowOrder;
        int id;
        // Places with a negative id hold no car and are passed over. The loop also ends when it is
        // back at its start, so it can't run for ever.
        do
        {
            // Goes round in a circle from 1 to places. With 20 places, a step on from 20 gives (19
            // + 1 + 20) % 20 + 1 = 1, and a step back from 1 gives (0 - 1 + 20) % 20 + 1 = 20.
            // Without adding places, the step back would give a negative remainder in C#.
            order = ((order - 1 + step + places) % places) + 1;
            id = Table.GetIDByOrder(order);
        }
        while (id < 0 && order != currentCarShowOrder);
        if (id > 0)
            SetCurrentCar(id, order);
    }

    private void Unlock(int id)
    {
        BlueprintSpecialPackContainer.UnlockCarCondition(id);
        Cars.UnlockCar(id);
        PlayerPrefsController.SaveAll();
        Log("car_unlocked", id, new EventParameter("stages_since_first_start", AnalyticsCounters.instance.stagesSinceFirstStart));
        Refresh();
        cards.Refresh();
        if (TutorialController.IsIn(TutorialType.Cars))
            moment.PlayCar(CarsTutorial.ShowSeconds);
        else
            moment.PlayCar();
        stage.Leap(1.3);
    }

    private void RaiseStar(int id)
    {
        Cars.UnlockNextStar(id);
        PlayerPrefsController.SaveAll();
        Refresh();
        cards.Refresh();
        // The count already includes the new star, so the first star has index 1 - 1 = 0 among the
        // rows.
        int star = Cars.StarsUnlocked(id) - 1;
        starBonuses[star].UnlockBonus();
        Motion.Swell(carStars, 0.5f, 0.7f);
        moment.PlayStar(star);
    }

    private void OfferBlueprints(int id)
    {
        BigNumber price = BlueprintButtonController.PriceOf(id);
        BigNumber has = PlayerAmountController.Instance.PremiumAmount;
        // Passes on only the shortage: a price of 120 with 50 diamonds gives 70.
        if (has < price)
            GUIController.instance.buyDiamondsPopup.Show((price - has).GetAmountFloat());
        else if (TutorialController.IsIn(TutorialType.Cars))
            BuyBlueprintsAction();
        else
            GUIController.instance.yesNoPopup.Ask(
                LocalizationManager.GetText("garage_buy_question", NumberText.Of(Cars.MissingBlueprints(id)), price.GetAmount()),
                BuyBlueprintsAction);
    }

    private void FindKey()
    {
        Close();
        GUIController.instance.PremiumShopButton();
    }

    private void RefreshChangeButton()
    {
        int id = currentCarNumber;
        if (id == Cars.GetCurrentCarID())
        {
            changeCarButton.Set(Offer.Done, LocalizationManager.GetText("garage_current_car_text"));
            return;
        }
        bool isMine = Cars.IsCarUnlock(id);
        // Without a key, an owned car changes its colour and text but stays Ready, because a press
        // then leads to the shop through ChangeCar.
        changeCarButton.Kind = Keys > 0 ? ButtonKind.Step : ButtonKind.Neutral;
        changeCarButton.Set(
            isMine ? Offer.Ready : Offer.Locked,
            !isMine ? LocalizationManager.GetText("garage_locked")
            : Keys > 0 ? $"{LocalizationManager.GetText("garage_change_car_text")}  <icon=key> 1"
            : "<icon=key> " + LocalizationManager.GetText("garage_get_key"));
    }

    /// <summary>Prepares the next and the previous car, so that either appears without delay.</summary>
    private void PrepareNeighbours()
    {
        if (!Renderer.IsDrawing)
            return;
        int places = Table.GetCarsCount() - 1;
        foreach (int step in (ReadOnlySpan<int>)[1, -1])
        {
            // The same circle as in Browse, but only one step each way; a place without a car is
            // left out.
            int id = Table.GetIDByOrder(((currentCarShowOrder - 1 + step + places) % places) + 1);
            if (id > 0)
                CarModels.Prepare(SkinsSO.Instance.GetSkin(id).Name, SkinsManager.GetCurrentSkin(id));
        }
    }
}
