/*
 * Plays the upgrades tab through its real menu, buttons and taps, and checks purchases, prices,
 * milestones, badges and where the list is scrolled. Most tests open a race, set levels and money
 * directly in the shared managers, and then show the menu, because what the rows offer and where
 * the list opens depend on that state. Headless.Run then gives the menu time to refresh or scroll.
 * Parts are counted from 0 in the order of BasicUpgradeType, and milestones are due at the level
 * that the balance data names first.
 */
using System;
using System.Linq;
using System.Numerics;
using Balance;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Tests the upgrades tab by clicking its buttons.</summary>
public sealed class UpgradeMenuTests : RaceTest
{
    /// <summary>
    /// Taken from the balance data, so the tests still hold when the first milestone moves to
    /// another level.
    /// </summary>
    private static int FirstMilestone => new Economy().MilestoneLevels[0];

    [Fact]
    public void APlayerCanBuyTenPartsThroughTheButtons()
    {
        OpenRace();
        MenuPanel.instance.Show(MenuPanelEnum.BasicUpgrades, force: false, cameraChange: true);
        Assert.Equal(1, Rows());
        for (int second = 0; second < 600 && Parts() < 10; second++)
        {
            // The income grows as prices do: 5 in the first round, 11 after four rounds and about
            // 13,000 after forty. Each round lasts one second, half before the clicks and half
            // after them.
            PlayerAmountController.Instance.SoftAmount += 5 * Math.Pow(2.2, second / 4.0);
            Headless.Run(0.5);
            foreach (BasicUpgradeItem row in World.All<BasicUpgradeItem>(includeInactive: false))
                row.buyButton.Click();
            Headless.Run(0.5);
        }
        Assert.Equal(10, Parts());
        // The ten parts that were bought, and one more row that offers the next part.
        Assert.Equal(11, Rows());
        // The list has scrolled until its last row is completely visible.
        RectTransform list = BasicUpgradeItemsController.instance.scrollRect!.Rect;
        RectTransform newest = BasicUpgradeItemsController.instance.GetBasicUpgradeItem(10).Rect;
        // The lower edge of the newest row, seen from the list. The row fits if this edge isn't
        // below the list, with 1 unit of tolerance, and there is room for the row's height above
        // it.
        Assert.InRange(list.ToLocal(newest.ToWorld(new Vector3(newest.Min, 0f))).Y, list.Min.Y - 1f, list.Max.Y - newest.Height);
        Assert.True(PlayerAmountController.Instance.SoftAmount >= 0);
        Assert.Equal("", Log.LastError);
    }

    [Theory]
    [InlineData(540)]
    [InlineData(620)]
    [InlineData(671)]
    [InlineData(673)]
    [InlineData(720)]
    public void TheOpenMenuLeavesThePlayersCarVisible(int width)
    {
        OpenRace();
        MenuPanel.instance.Show(MenuPanelEnum.BasicUpgrades, force: false, cameraChange: true);
        // The window changes its shape while the menu is open.
        Screen.Resize(width, 960);
        Headless.Run(3);
        RectTransform menu = MenuPanel.instance.rectTransform;
        RectTransform all = GUIController.instance.mainCanvas;
        // The upper edge of the menu as a share of the canvas height, counted from below. The
        // car's position on the screen is a share as well, so the two can be compared at any
        // window size.
        float top = (all.ToLocal(menu.ToWorld(new Vector3(menu.Max, 0f))).Y - all.Min.Y) / all.Height;
        float car = Camera.Main!.WorldToScreen(GameController.Instance.playerCar!.tr.Position).Y / Screen.Height;
        Assert.InRange(car, top, 0.9f);
    }

    [Fact]
    public void MaxBuysExactlyWhatTheMoneyAllows()
    {
        OpenRace();
        BasicUpgradeItemsController menu = BasicUpgradeItemsController.instance;
        BigNumber price = BasicUpgradeParametersDataController.GetBasicUpgradeParameter(BasicUpgradeType.SteeringWheel, 9).totalCost;
        // The price of the first nine levels and half a unit more. The half absorbs rounding and
        // is too little for a tenth level.
        PlayerAmountController.Instance.SoftAmount = price + 0.5;
        MenuPanel.instance.Show(MenuPanelEnum.BasicUpgrades, force: true, cameraChange: false);
        // The switch goes through its settings one by one, and the third step reaches max.
        for (int i = 0; i < 3; i++)
            menu.SwitchUpgradeMultiplier();
        Assert.Equal(UpgradeMultiplierEnum.max, menu.GetUpgradeMultiplierEnum());
        menu.GetBasicUpgradeItem(0).buyButton.Click();
        Assert.Equal(9, BasicUpgradeParametersManager.GetUpgradeLv(BasicUpgradeType.SteeringWheel));
    }

    [Fact]
    public void ADueMilestoneTakesThePlaceOfFurtherLevels()
    {
        OpenRace();
        BasicUpgradeParametersManager.SetUpgradeLv(BasicUpgradeType.SteeringWheel, FirstMilestone);
        PlayerAmountController.Instance.SoftAmount = 1e6;
        MenuPanel.instance.Show(MenuPanelEnum.BasicUpgrades, force: true, cameraChange: false);
        BasicUpgradeItem row = BasicUpgradeItemsController.instance.GetBasicUpgradeItem(0);
        Assert.Equal(Offer.Milestone, row.buyButton.Offer);
        row.buyButton.Click();
        // Buying the milestone leaves the level as it was and raises only the skill. After that
        // the same button offers levels again.
        Assert.Equal((FirstMilestone, 1), (BasicUpgradeParametersManager.GetUpgradeLv(BasicUpgradeType.SteeringWheel), BasicUpgradeSkillsManager.GetLevel(0)));
        Assert.Equal(Offer.Ready, row.buyButton.Offer);
    }

    [Fact]
    public void ADoubleClickBuysALevelOrAMilestoneButNotBoth()
    {
        OpenRace();
        BasicUpgradeParametersManager.SetUpgradeLv(BasicUpgradeType.SteeringWheel, FirstMilestone - 1);
        PlayerAmountController.Instance.SoftAmount = 1e6;
        MenuPanel.instance.Show(MenuPanelEnum.BasicUpgrades, force: true, cameraChange: false);
        // The state after each pair of taps. In the first pair, one tap buys the last level before
        // the milestone and the other must not buy the milestone. In the second, only the
        // milestone is bought. In the third nothing changes its kind, so both taps buy a level.
        foreach ((int levels, int milestones) in new[] { (FirstMilestone, 0), (FirstMilestone, 1), (FirstMilestone + 2, 1) })
        {
            // The pause ends the protection against double clicks from the previous pair. Without
            // it, the first tap of the next pair could be ignored.
            Headless.Run(1);
            Finger.TapOn("Buy_SteeringWheel");
            Finger.TapOn("Buy_SteeringWheel");
            Assert.Equal((levels, milestones), (BasicUpgradeParametersManager.GetUpgradeLv(BasicUpgradeType.SteeringWheel), BasicUpgradeSkillsManager.GetLevel(0)));
        }
    }

    [Fact]
    public void WhenPartsAreNoLongerCheaperTheOpenMenuShowsTheFullPrice()
    {
        OpenRace();
        SetStrength(0.001);
        BasicUpgradeParametersManager.SetUpgradeLv(BasicUpgradeType.SteeringWheel, FirstMilestone - 1);
        PlayerAmountController.Instance.SoftAmount = 1e6;
        // The reduction ends after 5 seconds, and the test runs for 6 with the menu open. Nothing
        // else asks the button to refresh.
        TapRewardController.upgradeCostDecreaseTime = ServerClock.Now.AddSeconds(5);
        MenuPanel.instance.Show(MenuPanelEnum.BasicUpgrades, force: true, cameraChange: false);
        BasicUpgradeItem row = BasicUpgradeItemsController.instance.GetBasicUpgradeItem(0);
        string reduced = Price();
        Assert.EndsWith(reduced, row.buyButton.Text);
        Headless.Run(6);
        Assert.NotEqual(reduced, Price());
        Assert.EndsWith(Price(), row.buyButton.Text);

        // Worked out anew at each call, so it gives the reduced price before the end and the full
        // one afterwards. The leading space makes EndsWith compare the whole number: without it, a
        // button with "115" would also match "15".
        string Price() => " " + UpgradePrice.Of(row.basicUpgradeParameter, row.basicUpgradeParameterToBuy).GetAmount();
    }

    [Fact]
    public void TheButtonOfADueMilestoneShinesOnlyWhileTheMenuIsOpen()
    {
        OpenRace();
        BasicUpgradeParametersManager.SetUpgradeLv(BasicUpgradeType.SteeringWheel, FirstMilestone);
        PlayerAmountController.Instance.SoftAmount = 1e6;
        MenuPanel.instance.Show(MenuPanelEnum.BasicUpgrades, force: true, cameraChange: false);
        Pulse shine = BasicUpgradeItemsController.instance.GetBasicUpgradeItem(0).buyButton.Object.Need<Pulse>();
        Assert.True(shine.Enabled);
        MenuPanel.instance.Close();
        Headless.Run(1);
        Assert.False(shine.Enabled);
        MenuPanel.instance.Show(MenuPanelEnum.BasicUpgrades, force: true, cameraChange: false);
        Headless.Run(1);
        Assert.True(shine.Enabled);
    }

    [Fact]
    public void PricesFollowTheCashAtMostFiveTimesASecondButNeverMissTheLastChange()
    {
        OpenRace();
        MenuPanel.instance.Show(MenuPanelEnum.BasicUpgrades, force: true, cameraChange: false);
        BasicUpgradeItem row = BasicUpgradeItemsController.instance.GetBasicUpgradeItem(0);
        PlayerAmountController.Instance.SoftAmount = 1;
        Headless.Frames(2);
        // This change comes two frames after the previous one, within the same fifth of a second,
        // so it can't be shown at once. It must be shown later though no further change follows;
        // 0.4 seconds are time enough for two refreshes.
        PlayerAmountController.Instance.SoftAmount = 100;
        Headless.Run(0.4);
        Assert.Equal(Offer.Ready, row.buyButton.Offer);
    }

    [Fact]
    public void TheTabShowsCheaperPartsAndHasNoBadgeWhileItIsOpen()
    {
        OpenRace();
        var badge = World.One<BasicUpgradeNotificationController>()!;
        // The menu is never closed in this loop, so the rounds with a closed menu have to come
        // first.
        foreach ((bool cheaper, bool open) in new[] { (false, false), (true, false), (true, true), (false, true) })
        {
            TapRewardController.upgradeCostDecreaseTime = ServerClock.Now.AddMinutes(cheaper ? 5 : -5);
            if (open)
                MenuPanel.instance.Show(MenuPanelEnum.BasicUpgrades, force: true, cameraChange: false);
            Headless.Run(1.5);
            // The sign for cheaper parts follows the reduction alone. The badge also needs a
            // closed menu, as it would otherwise point to something the player already sees.
            Assert.Equal((cheaper, cheaper && !open), (badge.TapRewardBonusIndicator!.Active, badge.notificationIcon!.Active));
        }
    }

    /// <summary>With 25 fitted parts, the last row belongs to the newest one. With fewer, it offers the next part.</summary>
    [Theory]
    [InlineData(1, 540, 960)]
    [InlineData(14, 540, 960)]
    [InlineData(25, 540, 960)]
    [InlineData(14, 720, 960)]
    [InlineData(25, 720, 960)]
    [InlineData(25, 540, 1200)]
    public void TheListOpensAtTheNewestPartAndLaterMovesOnlyToAMilestoneOfIt(int parts, int width, int height)
    {
        OpenRace();
        Screen.Resize(width, height);
        // In the first run, the list would open at the due milestone of part 0 instead of the
        // newest part.
        PlayerDataController.AscendsCount = 1;
        for (int part = 0; part < parts; part++)
            BasicUpgradeParametersManager.SetUpgradeLv((BasicUpgradeType)part, part == 0 ? FirstMilestone : 1);
        PlayerAmountController.Instance.SoftAmount = 1e6;
        BasicUpgradeItemsController menu = BasicUpgradeItemsController.instance;
        // The index of the last row. With 14 parts it is 14, the row that offers the next part;
        // with 25 it is 24, the newest part itself.
        int last = Math.Min(parts, 24);
        Open();
        Assert.Equal(Offer.Milestone, menu.GetBasicUpgradeItem(0).buyButton.Offer);
        Assert.True(IsClear(last) && IsClear(parts - 1));
        // With a single part, the newest one is also the one whose milestone is already due, so
        // there is no older part to compare it with.
        if (parts == 1)
            return;
        // A position that the list would not choose by itself. It must survive closing and
        // opening, because the only due milestone belongs to an older part.
        menu.scrollRect!.VerticalPosition = 0.6f;
        Open();
        Assert.Equal(0.6f, menu.scrollRect.VerticalPosition, 0.01f);
        // Moves the list to its top, away from the newest part, so that the next check passes only
        // if opening scrolls it back.
        menu.scrollRect.VerticalPosition = 1f;
        BasicUpgradeParametersManager.SetUpgradeLv((BasicUpgradeType)(parts - 1), FirstMilestone);
        // Enough for the milestone of even the last part, which must be affordable to attract the
        // list.
        PlayerAmountController.Instance.SoftAmount = 1e300;
        Open();
        Assert.True(IsClear(last) && IsClear(parts - 1));

        static void Open()
        {
            MenuPanel.instance.Close();
            Headless.Run(1);
            MenuPanel.instance.Show(MenuPanelEnum.BasicUpgrades, force: false, cameraChange: true);
            Headless.Run(1);
        }

        // Whether neither the upper edge of the list nor the chosen tab, which is higher than the others, cuts off any of the row.
        bool IsClear(int part)
        {
            RectTransform row = menu.GetBasicUpgradeItem(part).Rect;
            RectTransform list = menu.scrollRect!.Rect;
            RectTransform tab = MenuPanel.instance.Tab(MenuPanelEnum.BasicUpgrades).Rect;
            // World coordinates make the row, the tab and the list comparable. The row's lower
            // edge must not be below the top of the tab, nor its upper edge above that of the
            // list, each with 1 unit of tolerance.
            return row.ToWorld(new Vector3(row.Min, 0f)).Y >= tab.ToWorld(new Vector3(tab.Max, 0f)).Y - 1f
                && row.ToWorld(new Vector3(row.Max, 0f)).Y <= list.ToWorld(new Vector3(list.Max, 0f)).Y + 1f;
        }
    }

    /// <summary>Later runs pass the first parts within minutes. In the first run, their milestones still make the car much stronger.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void OnlyInTheFirstRunTheListOpensAtAMilestoneOfAnOlderPart(int ascends)
    {
        OpenRace();
        PlayerDataController.AscendsCount = ascends;
        // Eight parts are fitted, more than the list shows at once, and only the second has a due
        // milestone. The row can be within reach only if the list goes to it.
        for (int part = 0; part < 8; part++)
            BasicUpgradeParametersManager.SetUpgradeLv((BasicUpgradeType)part, part == 1 ? FirstMilestone : 1);
        PlayerAmountController.Instance.SoftAmount = 1e6;
        BasicUpgradeItemsController.instance.RefreshUpgradeButtons(force: true);
        Headless.Run(1);
        Finger.TapOn("TabUpgrades");
        Headless.Run(1);
        // The milestone is on offer in both cases, so the check below depends only on where the
        // list has opened.
        Assert.Equal(Offer.Milestone, BasicUpgradeItemsController.instance.GetBasicUpgradeItem(1).buyButton.Offer);
        Assert.Equal(ascends == 0, Finger.IsWithinReach("Buy_Engine"));
    }

    /// <summary>Only the first part can be bought, but the player has scrolled to the last one. A nearly square window shows two parts at a time.</summary>
    [Theory]
    [InlineData(720, false, 1f)]
    [InlineData(540, false, 0f)]
    [InlineData(540, true, 1f)]
    public void ALessonAndANearlySquareWindowOpenTheMenuAtAPartThatCanBeBought(int width, bool isLesson, float position)
    {
        OpenRace();
        Screen.Resize(width, 960);
        foreach (BasicUpgradeType type in Enum.GetValues<BasicUpgradeType>())
            BasicUpgradeParametersManager.SetUpgradeLv(type, 1);
        BasicUpgradeItemsController menu = BasicUpgradeItemsController.instance;
        Open();
        menu.scrollRect!.VerticalPosition = 0f;
        // The menu is open, so the list must stay where the player has scrolled it.
        PlayerAmountController.Instance.SoftAmount = UpgradePrice.Of(UpgradeOffer.Levels(BasicUpgradeType.SteeringWheel, 0), UpgradeOffer.Levels(BasicUpgradeType.SteeringWheel, 1));
        Headless.Run(1);
        Assert.Equal(Offer.Ready, menu.GetBasicUpgradeItem(0).buyButton.Offer);
        Assert.Equal(0f, menu.scrollRect.VerticalPosition, 0.01f);
        MenuPanel.instance.Close();
        Headless.Run(1);
        if (isLesson)
        {
            TutorialController.StartBossLoseTutorial();
            // The lesson doesn't have to be running as soon as the call returns, and opening the
            // menu too early would test the case without a lesson.
            RunUntil(static () => TutorialController.IsRunning, 5);
        }
        Open();
        // 1 is the top of the list, with the part that can be bought, and 0 is the bottom, where
        // the player left it.
        Assert.Equal(position, menu.scrollRect.VerticalPosition, 0.01f);

        static void Open()
        {
            MenuPanel.instance.Show(MenuPanelEnum.BasicUpgrades, force: true, cameraChange: false);
            Headless.Run(1);
        }
    }

    private static int Parts() => Enum.GetValues<BasicUpgradeType>().Count(type => BasicUpgradeParametersManager.GetUpgradeLv(type) > 0);

    /// <summary>
    /// Includes the row that offers the next part, so it can be one more than Parts().
    /// </summary>
    private static int Rows() => World.All<BasicUpgradeItem>(includeInactive: false).Count;
}
