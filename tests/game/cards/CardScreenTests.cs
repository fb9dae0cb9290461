/*
 * Plays the cards menu, the album and the sets screen through their named buttons, then compares
 * counts, tickets and visible texts. The constructor opens a race, hands out the tickets and opens
 * the cards menu, so tests start from that screen. Click presses a button and lets half a second
 * of game time pass, which gives the screen time to react before the next step. The results are
 * read from shared singletons such as CardManager and PlayerAmountController, which the tests also
 * change directly to set up a case.
 */
using System.Collections.Generic;
using System.Linq;
using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>What a player does with cards: buys a box, upgrades a card, sells spare ones, fills a set.</summary>
public class CardScreenTests : RaceTest
{
    public CardScreenTests()
    {
        OpenRace();
        PlayerAmountController.Instance.CollectAmount = Steel.collectCost + 10;
        GUIController.instance.CardsMenuButton();
        Headless.Run(1);
    }

    private static CardManager Album => CardManager.Instance;

    /// <summary>At the start of each test, the player has ten tickets more than this box costs.</summary>
    private static BoxData Steel => BoxesContainer.Instance.GetBox(BoxType.Steel);

    [Fact]
    public void TheTabShowsABadgeOnceWhenTheTicketsAreEnoughForABox()
    {
        MenuPanel menu = MenuPanel.instance;
        menu.Close();
        SceneObject badge = World.One<CardsMenuNotificationController>()!.notificationIcon!;
        // Boxes are tried one ticket short and then at exactly their price. The row with Steel at
        // -1 must stay without a badge although an Iron box was announced before: opening the menu
        // has used up the news about Iron, and only reaching the price of Steel brings the badge
        // back.
        foreach ((BoxType box, int more, bool calls) in new[] { (BoxType.Iron, -1, false), (BoxType.Iron, 0, true), (BoxType.Steel, -1, false), (BoxType.Steel, 0, true) })
        {
            PlayerAmountController.Instance.CollectAmount = BoxesContainer.Instance.GetBox(box).collectCost + more;
            Headless.Run(1.5);
            Assert.Equal(calls, badge.Active);
            menu.Show(MenuPanelEnum.CardsMenu, force: true, cameraChange: false);
            Headless.Run(1.5);
            menu.Close();
            Headless.Run(1.5);
            Assert.False(badge.Active);
        }
    }

    [Fact]
    public void ABoxIsBoughtWithOneQuestionAndOnlyForItsPrice()
    {
        // The start is the price plus 10, so taking 11 leaves the player one ticket short. The
        // answer "yes" must then keep the question open and give no card.
        PlayerAmountController.Instance.CollectAmount -= 11;
        Click("BuySteel");
        Assert.Contains(" 1 ", Button.Find("BuyBoxYes")!.Object.Need<ActionButton>().Text);
        Click("BuyBoxYes");
        Assert.Equal((true, 0), (GUIController.instance.buyBoxPopup.isActive, Album.GetAllCardsCount()));
        PlayerAmountController.Instance.CollectAmount += 11;
        // The second tap stands for a player who taps twice quickly. Price + 10 - price leaves 10
        // tickets, and the album holds the cards of one box, so the second tap has bought nothing.
        Click("BuyBoxYes");
        Click("BuyBoxYes");

        Assert.Equal(10, PlayerAmountController.Instance.CollectAmount.GetValue());
        Assert.Equal(Steel.cardCount, Album.GetAllCardsCount());
        Assert.True(CardBoxController.cardPackExist);
    }

    /// <summary>German showed "Episch" at the end of a line and "x4" on the next one.</summary>
    [Fact]
    public void ARarityAndItsNumberStayOnOneLine()
    {
        Click("BuyDiamond");
        string holds = World.All<Label>().Find(static label => label.Object.Name == "Holds")!.Text;
        // The dot accepts any one character between the name and the number. The next check then
        // forbids the plain space, at which a line could break.
        Assert.Matches("Rare.x8.*Epic.x4", holds);
        Assert.DoesNotContain(" x", holds);
    }

    /// <summary>The remote configuration can make the game ask a second question.</summary>
    [Fact]
    public void TheSecondQuestionBeforeABoxIsBoughtNamesThePrice()
    {
        RemoteConfig.SetDefaults(new Dictionary<string, object> { ["cardConfirmationOn"] = true });
        // An earlier question is answered with no first. If its action stayed in the shared popup,
        // the later click on YesNoYes would run it and fail the test.
        GUIController.instance.yesNoPopup.Ask("Something else?", static () => Assert.Fail("This was answered with no."));
        Click("YesNoNo");
        Click("BuySteel");
        Click("BuyBoxYes");
        // The yes to the first question has only led to the second one: the price is shown, and no
        // card has come yet.
        Assert.Contains($"{Steel.collectCost.GetValue()}", GUIController.instance.yesNoPopup.question.Text);
        Assert.Equal(0, Album.GetAllCardsCount());
        Click("YesNoYes");
        Assert.Equal((10.0, Steel.cardCount), (PlayerAmountController.Instance.CollectAmount.GetValue(), Album.GetAllCardsCount()));
    }

    [Fact]
    public void ACardIsUpgradedInTheAlbumAndItsSpareCopiesAreSold()
    {
        // Of the 10 copies, the first gives level 1 by itself, and the upgrade below leads to
        // level 2. Selling 4 leaves a count of 6, because copies that went into levels still
        // count.
        Album.AddNormalCard(BasicUpgradeType.SteeringWheel, 10);
        Click("OpenAlbum");
        CardItem first = CardAlbumController.instance.GetNormalCardViewer(0);

        first.upgradeBtn.Click();
        Headless.Run(1);
        first.exchangeBtn.Click();
        Headless.Run(1);
        for (int i = 0; i < 4; i++)
            CardAlbumController.instance.exchangeController.Add();
        // The tickets are read before the sale, so that the check below sees only what the sale
        // brought.
        BigNumber tickets = PlayerAmountController.Instance.CollectAmount;
        BigNumber price = 4 * CardTiersContainer.Instance.GetPrice(CardType.Normal);
        Assert.EndsWith("<icon=ticket> " + price.GetAmount(), World.All<Label>(includeInactive: false).Find(static label => label.Object.Name == "Price")!.Text);
        Click("ExchangeSell");

        Assert.Equal((2, 6), (Album.GetLevel(CardType.Normal, 0), Album.GetCardsCount(CardType.Normal, 0)));
        Assert.Equal(tickets + price, PlayerAmountController.Instance.CollectAmount);
        Assert.False(CardManager.CanShowNotification());
        GUIController.instance.CloseAllWindows();
        Headless.Run(1);
        // Closing the windows must bring this count back to 0; a window that left its hold behind
        // would show here.
        Assert.Equal(0, GUIController.instance.EffectHolds);
    }

    [Fact]
    public void AnOpenedPageHasNoBadgeUntilAnotherCardComes()
    {
        Album.AddRareCard(BasicUpgradeType.SteeringWheel, 50);
        Click("OpenAlbum");
        Assert.Equal(1, Badge());
        Click("TabRare");
        Assert.Equal(0, Badge());
        Click("UpgradeCard");
        // The upgrade must not bring the badge back while the page is open.
        Assert.Equal((2, 0), (Album.GetLevel(CardType.Rare, 0), Badge()));
        // The new card is a Normal one, yet the badge of the Rare tab counts again. A new card of
        // another rarity is enough.
        Album.AddNormalCard(BasicUpgradeType.SteeringWheel, 1);
        Assert.Equal(1, Badge());

        static int Badge() => Button.Find("TabRare")!.Object.Need<RarityTab>().Badge.Count;
    }

    [Fact]
    public void TheAlbumsButtonHasNoNumberAfterALookIntoTheAlbumUntilAnotherCardComes()
    {
        FirebaseRemoteHelper.stageToUnlockSets = 50;
        Album.AddRareCard(BasicUpgradeType.SteeringWheel, 50);
        Assert.Equal(1, Number());
        Click("OpenAlbum");
        // Nothing was upgraded in the album. The look alone must clear the number.
        GUIController.instance.BackAction();
        Headless.Run(1);
        Assert.Equal(0, Number());
        Album.AddNormalCard(BasicUpgradeType.SteeringWheel, 1);
        Assert.Equal(1, Number());

        // Inactive objects are searched too, so a badge that is hidden at 0 can still be read.
        static int Number() => Button.Find("OpenAlbum")!.Object.GetInChildren<Badge>(includeInactive: true)!.Count;
    }

    [Fact]
    public void SetsOpenWithTheirStageInEachRun()
    {
        FirebaseRemoteHelper.stageToUnlockSets = 50;
        // The best race of 80 lies beyond the 50 that sets need, and still they are locked. Only
        // the stage of the current run opens them.
        PlayerDataController.maxRace.Value = 80;
        Assert.False(CardSetsController.SetsUnlocked());
        StagesDataController.SaveCurrentStageNumber(50);
        Assert.True(CardSetsController.SetsUnlocked());
    }

    [Fact]
    public void AFullSetReachesItsNextLevel()
    {
        CardsSet set = CardSetsData.GetSets()[1];
        // Of three copies, the first goes into the card's own level, and two are spare for the
        // set.
        Album.AddCards(set.cardsInSet.SelectMany(static place => Copies(place, 3)));
        CardSetsController.instance.Show();
        Headless.Run(1);
        // The screen has chosen this set by itself, because it can take cards.
        Click("AddAll");
        Click("UpgradeSet");
        Click("UpgradeSet");

        // The second click on UpgradeSet must do nothing, since the first level has used the cards
        // in the set.
        Assert.Equal(1, set.level);
        Assert.Equal(set.rewardPerLvlMultiplier, CardSetsData.GetSetBonus(SetReward.offline_cash));
        GUIController.instance.BackAction();
        Assert.False(CardSetsController.instance.isActive);
    }

    [Fact]
    public void TheScreenChoosesASetThatCanTakeACardEvenIfAnotherIsFuller()
    {
        CardsSet near = CardSetsData.GetSets()[1];
        // The first card of the set is left out. After AddAll this set is the fuller one, but it
        // has no spare copy left to take.
        Album.AddCards(near.cardsInSet.Skip(1).SelectMany(static place => Copies(place, 3)));
        CardSetsController.instance.Show();
        Headless.Run(1);
        Click("AddAll");
        CardSetsController.instance.Close();
        // Two copies are one for the card's level and one spare, so the set at index 2 can take a
        // card. Its title counts from one, hence "Set III" below.
        Album.AddCards(Copies(CardSetsData.GetSets()[2].cardsInSet[0], 2));
        CardSetsController.instance.Show();
        Headless.Run(1);
        Assert.Equal("Set III", CardSetsController.instance.popup.Transform.Find("Name")!.Object.Need<Label>().Text);
    }

    /// <summary>The buttons that lead to the sets are still there behind the open sets.</summary>
    [Fact]
    public void TheDotsForNewsInTheSetsGoAsSoonAsThePlayerSeesThem()
    {
        StagesDataController.SaveCurrentStageNumber(FirebaseRemoteHelper.stageToUnlockSets);
        Album.AddCards(Copies(CardSetsData.GetSets()[1].cardsInSet[0], 2));
        Click("OpenAlbum");
        // Badge.Dot is a special value of Count that stands for news without a number, so it can
        // be compared like a count.
        Assert.Equal((Badge.Dot, Badge.Dot), Dots());
        Click("OpenSets");
        // Both badges are read while the sets are still open, so they must be cleared on opening
        // and not on closing.
        Assert.Equal((0, 0), Dots());

        static (int Album, int Sets) Dots() => (Count("OpenAlbum"), Count("OpenSets"));

        static int Count(string button) => Button.Find(button)!.Object.GetInChildren<Badge>(includeInactive: true)!.Count;
    }

    private static IEnumerable<CardInformations> Copies(CardInSet place, int count) =>
        Enumerable.Repeat(new CardInformations(place.card.cardType, place.card.cardNumber), count);

    private static void Click(string name)
    {
        // A name that no button has ends the test here with an exception.
        Button.Find(name)!.Click();
        Headless.Run(0.5);
    }
}
