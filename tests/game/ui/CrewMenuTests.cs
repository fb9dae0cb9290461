/*
 * Plays the life of a crew member through the menu and checks the rows, the wallet, the reports
 * and the cloud save along the way. The tests hire through AscendManager or the hire button, then
 * act on the member's row and its popup as a player would. What the game knows and what the menu
 * shows may differ for a while, so several checks compare both at a chosen moment. The waiting
 * times between steps are therefore part of what is tested.
 */
using System.Collections.Generic;
using System.Linq;
using Engine;
using Quorvi.PlayFabPhotonPlugin;
using Xunit;

namespace Game.Tests;

/// <summary>The crew tab: hiring, training and dismissing members.</summary>
public sealed class CrewMenuTests : RaceTest
{
    [Fact]
    public void TheRowOfADismissedMemberKeepsItsTextsUntilItIsGone()
    {
        OpenRace();
        // Has to be in place before the member is added. The bonus of 1 is what makes the row say
        // "+1s" below, and the list starts at zero while the types are counted from one.
        AscendUpgradeContainer.Instance.GetUpgrades()[(int)AscendType.BossTime - 1].levelData[0] = new AscendUpgradeLevelData(upgradeCost: 0, bonusValue: 1f, bonusGold: 0.6f);
        AscendManager.AddAscend(AscendType.BossTime);
        PlayerAmountController.Instance.PremiumAmount = 1000;
        MenuPanel.instance.Show(MenuPanelEnum.AscendUpgrades, force: true, cameraChange: false);
        Headless.Run(1);
        AscendTeamMemberItem row = World.Need<AscendTeamMemberItem>();
        // A copy of the four texts from before the dismissal, to compare with a second reading
        // while the row is leaving.
        string[] said = Say();
        Assert.Contains("+1s", said[0]);
        row.ShowPopup();
        row.infoPopup.ShowInfo();
        row.infoPopup.Sell();
        // Short enough to catch the row between two states: the member is already gone from the
        // data, but the row is still alive. One more second below must be enough to remove it.
        Headless.Run(0.3);
        Assert.Equal((false, true), (AscendManager.HasAscendMember(AscendType.BossTime), Life.Alive(row)));
        Assert.Equal(said, Say());
        // The next hire has its new price at once.
        AscendManager.GetNewAscendCost(out BigNumber price);
        Assert.EndsWith(" " + price.GetAmount(), World.Need<AscendTeamMemberItemsController>().hireButton.Label.Text);
        Headless.Run(1);
        Assert.False(Life.Alive(row));

        string[] Say() => [.. new[] { row.bonus, row.softBonus, row.level.Label, row.buyButton.Label }.Select(static label => label.Text)];
    }

    /// <summary>A new member works at once, but their row would tell who it is before the card does.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheRowOfANewMemberComesWhenThePlayerHasSeenTheCard(bool isClosedBefore)
    {
        OpenRace();
        PlayerAmountController.Instance.AscendAmount = 1000;
        MenuPanel.instance.Show(MenuPanelEnum.AscendUpgrades, force: true, cameraChange: false);
        Headless.Run(1);
        AscendTeamMemberItemsController crew = World.Need<AscendTeamMemberItemsController>();
        crew.hireButton.Click();
        // Leaves the card on the screen without a tap. The bonus and the next price must already
        // count the new member, while no row may be visible.
        Headless.Run(3);
        // Single also fails if the click hired nobody or more than one.
        int id = AscendManager.GetOwnedAscendUpgradesIds().Single();
        Assert.True(AscendManager.GetSoftBonus() > 0f);
        AscendManager.GetNewAscendCost(out BigNumber next);
        Assert.EndsWith(" " + next.GetAmount(), crew.hireButton.Label.Text);
        Assert.Empty(Rows());
        // Two ways to get past the card. Either the app ends before the card was tapped, and the
        // row must be there after the restart, or the player taps twice: the first tap must not
        // bring the row yet, the second must.
        if (isClosedBefore)
        {
            RestartApp(crash: true);
        }
        else
        {
            Button card = crew.hireNewMemberAnim.Object.Need<Button>();
            card.Click();
            Headless.Run(2);
            Assert.Empty(Rows());
            card.Click();
            Headless.Frames(2);
        }
        Assert.Equal([id], Rows());

        // Counts only active rows, so one that exists but is hidden is taken as not yet shown.
        static int[] Rows() => [.. World.All<AscendTeamMemberItem>().Where(static row => row.Object.Active).Select(static row => row.Id)];
    }

    /// <summary>When a member is hired, one of the two statistics services gets the number instead of the name.</summary>
    [Fact]
    public void TheCrewIsReportedByName()
    {
        OpenRace();
        PlayerAmountController.Instance.PremiumAmount = PlayerAmountController.Instance.AscendAmount = 1000;
        List<string> sent = [];
        // Listens before the hire so that its report is caught too. Reports without a
        // crew_member_id are left out, and the rest are kept in the order of sending, which the
        // expected list relies on.
        AnalyticsLog.Written += (to, name, values) =>
        {
            if (values.TryGetValue("crew_member_id", out object? who))
                sent.Add($"{to} {name} {who}");
        };
        int id = AscendManager.BuyNewAscend(force: false);
        AscendTeamMemberItem row = World.Need<AscendTeamMemberItem>();
        row.BuyUpgradeAscend();
        row.ShowPopup();
        row.infoPopup.Sell();
        // Printed as the enum's type, the value gives a name; printed as the plain id, it gives a
        // number. Only the engine's report of the hire expects the number.
        var member = (AscendType)id;
        Assert.Equal(
            [
                $"platform crew_member {member}", $"engine crew_member {id}",
                $"platform crew_member_level {member}", $"engine crew_member_level {member}",
                $"platform crew_member_fire {member}", $"engine crew_member_fire {member}",
            ],
            sent);
    }

    /// <summary>Another computer must not go on from an older save, in which the member is still hired.</summary>
    [Fact]
    public void ThePaymentForADismissalIsInTheCloudAtOnce()
    {
        var service = new TestService();
        // The computer is switched on before the race opens, so the game starts with this service,
        // whose saved text is read at the end.
        new Computer(service).SwitchOn();
        OpenRace();
        AscendManager.AddAscend(AscendType.BossTime);
        PlayerAmountController wallet = PlayerAmountController.Instance;
        wallet.PremiumAmount = 1000;
        MenuPanel.instance.Show(MenuPanelEnum.AscendUpgrades, force: true, cameraChange: false);
        Headless.Run(5);
        AscendTeamMemberItem row = World.Need<AscendTeamMemberItem>();
        (BigNumber price, BigNumber points) = (AscendManager.GetAscendSellPrice(), wallet.AscendAmount + AscendManager.GetAscendAllCosts((int)AscendType.BossTime));
        // The price and the points to be returned were read above, while the member was still
        // hired; after the sale they could no longer be asked for.
        row.ShowPopup();
        row.infoPopup.Sell();
        // A single frame, because the save must not wait for a later moment.
        Headless.Frames(1);
        // Dismissing costs premium currency and gives back the points spent on the member.
        Assert.Equal((1000 - price, points), (wallet.PremiumAmount, wallet.AscendAmount));
        Assert.Contains($"\"{wallet.PremiumAmount.GetSaveFormat()}\"", service.Saved(PlayFabAuthentication.PlayFabId!, PlayerPrefsController.TextKey));
    }
}
