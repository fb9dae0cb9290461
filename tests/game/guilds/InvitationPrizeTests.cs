using Engine;
using Xunit;

namespace Game.Tests;

public class InvitationPrizeTests : RaceTest
{
    [Fact]
    public void APrizeIsExplainedWhereTheLadderNamesAText()
    {
        OpenRace();
        GUIController gui = GUIController.instance;
        var prize = new ViralPrize { invites = 3, prizeType = "Hard", prizeAmount = 12.5, infoPopupTranslation = "friends_on_board" };
        Transform layer = gui.infoPopup.Transform.Parent!;
        InviteFriendRewardItem.Create(layer, prize, 0, 0);
        Button.Find("FriendsInfo1")!.Click();
        Assert.True(gui.infoPopup.Object.ActiveInTree);
        Assert.Equal("Friends on board: 12.5", gui.infoPopup.message.Object.Need<Label>().Text);
        prize.infoPopupTranslation = "";
        InviteFriendRewardItem.Create(layer, prize, 1, 1);
        Assert.Null(Button.Find("FriendsInfo2"));
    }

    /// <summary>Whoever has invited somebody learns at his next start that he has come, and what that pays.</summary>
    [Fact]
    public void APrizeForAFriendCallsFromTheEntranceUntilItIsClaimed()
    {
        var service = new TestService();
        var computer = new Computer(service);
        computer.SwitchOn(logsIn: false);
        Settings.SetString("BackendAddress", "http://localhost:9/");
        computer.SwitchOff();
        computer.SwitchOn(logsIn: false);
        FirebaseRemoteHelper.ViralConfig = """{"viralSteps":[{"invites":1,"prizeType":"Hard","prizeAmount":50}]}""";
        OpenRace();
        PlayfabManager.Instance.LogIn();
        Headless.Run(1.0);
        GUIController gui = GUIController.instance;
        Badge badge = Button.Find("hud_friends")!.Object.Need<SideButton>().Badge;
        Assert.Equal(0, badge.Count);
        GameController.Instance.UpdateFirebaseUserData();
        Headless.Run(1.0);
        service.Query(async work => await work.Do("UPDATE records SET invited = 1"));
        PlayfabManager.Instance.LogIn();
        Headless.Run(1.0);
        Assert.Equal(1, badge.Count);
        gui.ShowLeaderboards();
        Headless.Run(1.0);
        Button.Find("FriendsClaim1")!.Click();
        Assert.Equal(0, badge.Count);
    }
}
