/*
 * Finds the control that the player should tap next for the current task, and keeps the hand on
 * it. UpdateFingers looks up the task's places in ways, takes the first for which IsReachable
 * holds, and compares it with pointed, the choice of the check before. Of turns a place into a
 * control, both for that test and for the hand. The view is touched only when the choice changes,
 * so pointed must match what the hand was last told.
 */
using System;
using System.Collections.Generic;
using Engine;

/// <content>Moves the hand that shows the player where to tap for the current task.</content>
public sealed partial class TaskTutorialController
{
    /// <summary>
    /// Seconds between two checks, so there are at most five a second.
    /// </summary>
    private const float LookSeconds = 0.2f;

    /// <summary>
    /// The places to tap for a kind of task, in reverse order. The hand points at the first reachable place in the list.
    /// </summary>
    private static readonly Dictionary<TaskProgressType, TaskFingerPlace[]> ways = new()
    {
        [TaskProgressType.TapScreen] = [TaskFingerPlace.MiddleScreen],
        [TaskProgressType.ReachGsMultiplier] = [TaskFingerPlace.MiddleScreen],
        [TaskProgressType.ChangeCar] = [TaskFingerPlace.GarageUseKey, TaskFingerPlace.GarageUnlockCar, TaskFingerPlace.GarageOpen],
        [TaskProgressType.UpgradeCarPart] = [TaskFingerPlace.UpgradeSteeringWheel, TaskFingerPlace.OpenCarParts],
        [TaskProgressType.BuySkill] = [TaskFingerPlace.OpenMenuSkill],
        [TaskProgressType.UpgradeBooster] = [TaskFingerPlace.UpgradeBooster, TaskFingerPlace.ClickBoostersButton, TaskFingerPlace.OpenBoostersMenu],
        [TaskProgressType.GetDoubleSoft] = [TaskFingerPlace.ClickDoubleSoft, TaskFingerPlace.OpenPremiumShop],
        [TaskProgressType.Ascend] = [TaskFingerPlace.ClickAscendButton, TaskFingerPlace.OpenMenuSkill],
        [TaskProgressType.HireCrewMember] = [TaskFingerPlace.ClickHireAscend, TaskFingerPlace.OpenAscendMenu],
        [TaskProgressType.GetFreeBlueprintpack] = [TaskFingerPlace.OpenFreeBpPack, TaskFingerPlace.OpenPremiumShop],
    };

    /// <summary>
    /// Starts at 0, so the first call checks at once.
    /// </summary>
    private float untilLook;
    /// <summary>
    /// Null when the last check found no place. It also tells the next check which tab the hand has
    /// just led to.
    /// </summary>
    private TaskFingerPlace? pointed;

    private static TutorialView View => GameController.Instance.tutorialGUI.view;

    /// <summary>The control at a place; null if the player can't or needn't press it now.</summary>
    private static RectTransform? Of(TaskFingerPlace place)
    {
        GarageController garage = GUIController.instance.garage;
        PremiumShopController? shop = PremiumShopController.instance;
        MenuPanelEnum tab = MenuPanel.instance.menuPanelEnum;
        // A null takes the place out of the choice. Car 1 decides between GarageUnlockCar and
        // GarageUseKey, so the two are never offered together.
        return place switch
        {
            TaskFingerPlace.GarageOpen => garage.notifications.Rect,
            TaskFingerPlace.GarageUnlockCar => CarManager.Instance.IsCarUnlock(1) ? null : garage.blueprintButton.button.Rect,
            TaskFingerPlace.GarageUseKey => CarManager.Instance.IsCarUnlock(1) ? garage.changeCarButton.Rect : null,
            TaskFingerPlace.OpenCarParts => Tab(MenuPanelEnum.BasicUpgrades),
            TaskFingerPlace.UpgradeSteeringWheel => tab == MenuPanelEnum.BasicUpgrades ? BasicUpgradeItemsController.instance.GetBasicUpgradeItem(0).buyButton.Rect : null,
            TaskFingerPlace.OpenMenuSkill => Tab(MenuPanelEnum.SkillsMenu),
            TaskFingerPlace.OpenBoostersMenu => Tab(MenuPanelEnum.CardsMenu),
            TaskFingerPlace.ClickBoostersButton => CardsMenuController.instance?.AlbumButton,
            TaskFingerPlace.UpgradeBooster => CardAlbumController.instance is { isShowing: true, current: CardType.Normal } album ? album.GetNormalCardViewer(0).upgradeBtn.Rect : null,
            TaskFingerPlace.OpenPremiumShop => shop is { isShow: false } ? Tab(MenuPanelEnum.PremiumShop) : null,
            TaskFingerPlace.ClickDoubleSoft => shop?.cashMultiplier?.button.Rect,
            TaskFingerPlace.ClickAscendButton => SkillItemsController.instance?.ascendButton.button.Rect,
            TaskFingerPlace.OpenAscendMenu => Tab(MenuPanelEnum.AscendUpgrades),
            TaskFingerPlace.ClickHireAscend => AscendTeamMemberItemsController.instance?.hireButton.Rect,
            TaskFingerPlace.OpenFreeBpPack => Button.Find("BuyBlueprintPack0")?.Rect,
            _ => null,
        };

        // The tab that is already open gives null, so the hand doesn't ask for it again. With
        // BasicUpgrades open, OpenCarParts drops out and only UpgradeSteeringWheel can be chosen.
        RectTransform? Tab(MenuPanelEnum opens) => tab == opens ? null : MenuPanel.instance.Tab(opens).Rect;
    }

    /// <summary>
    /// MiddleScreen has no control, and Of gives null for it, so the back queue and Tapping decide
    /// instead. Any other place needs a Button on its control's object that Pointers can reach.
    /// </summary>
    private static bool IsReachable(TaskFingerPlace place) => place == TaskFingerPlace.MiddleScreen
        ? GUIController.instance.IsBackQueueEmpty() && !Tapping.IsBusy
        : Of(place)?.Object.Get<Button>() is { } button && Pointers.Reaches(button, out _);

    private void UpdateFingers()
    {
        // Unscaled time keeps the checks going while the game's time is slowed or stopped.
        untilLook -= Time.unscaledDeltaTime;
        // During the card-set tutorial, pointed and the view stay as they are. The countdown goes
        // on, so a check can follow as soon as that tutorial step ends.
        if (untilLook > 0f || CardSetTutorialController.isShowing)
            return;
        untilLook = LookSeconds;
        TaskFingerPlace? next = null;
        if (isActive && GetCurrentTask() is { showFinger: true, taskShowed: true, IsDone: false } task && ways.TryGetValue(task.ProgressType, out TaskFingerPlace[]? way))
        {
            // For ChangeCar, if neither the key nor the unlock button is reachable but the garage
            // button is, the index is 2 and the hand points at GarageOpen.
            int at = Array.FindIndex(way, IsReachable);
            next = at < 0 ? null : way[at];
            // The hand has just led the player into the shop: scroll to the offer once.
            if (at < 0 && pointed == TaskFingerPlace.OpenPremiumShop && PremiumShopController.instance is { isShow: true } shop && Of(way[0]) is { } offer)
                shop.ScrollTo(offer);
            // The same in the upgrades, which open at the newest part.
            if (at < 0 && pointed == TaskFingerPlace.OpenCarParts && Of(way[0]) is { } part)
                BasicUpgradeItemsController.instance.scrollRect!.Show(part);
        }
        // When nothing was reachable, pointed becomes null below. That is why the scrolling above
        // doesn't repeat at the next check.
        if (next == pointed)
            return;
        pointed = next;
        // The old hint goes first. If next is null, nothing replaces it.
        View.Hide();
        if (next == TaskFingerPlace.MiddleScreen)
            View.PointAtRoad();
        else if (next is { } place)
            View.fingerMover.setTarget(() => Of(place));
    }
}
