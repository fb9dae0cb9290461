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
}
